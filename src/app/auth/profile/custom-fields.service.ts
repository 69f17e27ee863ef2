/*
 * Joins the definitions, the values and the groups of one type of custom fields into a single
 * ordered list. The data takes a fixed way: the values of one object are picked by its id,
 * attached to their fields as `childValue`, the fields are narrowed by their `display`, and the
 * rest is sorted into groups. The service keeps no state of its own.
 */
import { inject, Injectable } from '@angular/core';
import { defer, forkJoin, map, Observable } from 'rxjs';
import { DisplayEnum } from '@core/api-model/person.enums';
import { CustomFieldValue } from '@core/login/auth.models';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { CustomFieldsApiService } from './custom-fields-api.service';
import { CustomField, CustomFieldEntry, CustomFieldGroup } from './user-profile.models';

/** The fields that an organiser adds to people and other things, with what was entered in them. */
@Injectable({ providedIn: 'root' })
export class CustomFieldsService {
  private readonly api = inject(CustomFieldsApiService);
  private readonly appCore = inject(AppCoreFacadeService);

  /** With `allowEmpty` also the fields in which nothing has been entered. */
  getById(
    id: string,
    type: string,
    isOwnProfile: boolean,
    allowEmpty: boolean,
  ): Observable<CustomFieldEntry[]> {
    // The app name is read on subscription, not on the call, and must be known by then. `forkJoin`
    // emits once, after the three requests have completed, and fails as soon as one of them does.
    return defer(() => {
      const appName = currentValue(this.appCore.getAppName())!;
      return forkJoin([
        this.api.getCustomFields(appName, { field_type: type }),
        this.api.getCustomFieldValues(appName, { content_type: type }),
        this.api.getCustomFieldGroups(appName, { field_type: type }),
      ]);
    }).pipe(
      map(([fields, values, groups]) => {
        const ownValues = this.getCustomFieldValuesById(id, values);
        const filled = this.filterCustomFieldsByCustomFieldValues(fields, ownValues, allowEmpty);
        return arrange(this.filterCustomFieldsByDisplay(filled, isOwnProfile), groups);
      }),
    );
  }

  /**
   * Compares as strings, so an `object_id` of 12 belongs to the id '12'.
   */
  getCustomFieldValuesById(id: string, values: CustomFieldValue[]): CustomFieldValue[] {
    return values.filter(({ object_id }) => String(object_id) === id);
  }

  filterCustomFieldsByCustomFieldValues(
    fields: CustomField[],
    values: CustomFieldValue[],
    allowEmpty: boolean,
  ): CustomField[] {
    // A value counts as soon as it exists, even if its text is empty, since the object is tested
    // and not the text.
    return fields
      .map((field) => ({
        ...field,
        childValue: values.find(({ custom_field }) => custom_field === field.uuid),
      }))
      .filter(({ childValue }) => allowEmpty || childValue);
  }

  filterCustomFieldsByDisplay(fields: CustomField[], isOwnProfile: boolean): CustomField[] {
    return fields.filter(
      ({ display }) => display === DisplayEnum.Everyone || (display === DisplayEnum.Person && isOwnProfile),
    );
  }
}

/** A field that two groups list belongs to the first of them. */
function arrange(fields: CustomField[], groups: Omit<CustomFieldGroup, 'childFields'>[]): CustomFieldEntry[] {
  let single = fields;
  // Each group takes its members out of `single`, so the order of the groups matters. With the
  // fields a, b, c and the groups [a, b] and [b, c], the first gets a and b, the second only c.
  const filledGroups = groups
    .map((group) => {
      const isMember = ({ uuid }: CustomField) => group.custom_fields.includes(uuid);
      const childFields = single.filter(isMember);
      single = single.filter((field) => !isMember(field));
      return { ...group, childFields };
    })
    .filter(({ childFields }) => childFields.length);
  return [...filledGroups, ...single].sort((a, b) => a.order - b.order);
}
