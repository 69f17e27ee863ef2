/*
 * The choices for showing and ordering companies, each as constant and type.
 */
import { EnumValue } from './enum';

/**
 * One company is singular here, 'company', whereas ViewByEnum has the plural 'companies'; only
 * 'groups' is common to both.
 */
export const CompanyDisplayEnum = {
  All: 'all',
  Groups: 'groups',
  Company: 'company',
} as const;
export type CompanyDisplayEnum = EnumValue<typeof CompanyDisplayEnum>;

export const ViewByEnum = {
  Companies: 'companies',
  Groups: 'groups',
} as const;
export type ViewByEnum = EnumValue<typeof ViewByEnum>;

export const OrderToggleEnum = {
  Alpha: 'alpha',
  ManualCompanygroups: 'manual_companygroups',
  ManualCompany: 'manual_company',
} as const;
export type OrderToggleEnum = EnumValue<typeof OrderToggleEnum>;
