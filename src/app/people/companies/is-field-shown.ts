import { CompanyFieldVisibility } from './companies.models';

/** Whether the app shows the field, and the company has something in it. */
export function isFieldShown<T>(
  company: T,
  visibility: CompanyFieldVisibility,
  field: keyof T & string,
): boolean {
  const value = company[field];
  return !!visibility[field] && (Array.isArray(value) ? value.length > 0 : !!value);
}
