/*
 * Checks how `CustomFieldsService` combines fields, values and groups into one sorted list. The
 * API is replaced by fixed answers whose entries each stand for one rule, and the table compares
 * the outcome for one's own profile, for somebody else's and for filled fields only.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { CustomFieldsApiService } from './custom-fields-api.service';
import { CustomFieldsService } from './custom-fields.service';

describe('CustomFieldsService', () => {
  const field = (uuid: string, order: number, display = 'everyone') => ({ uuid, order, display });
  const value = (custom_field: string, object_id: string | number, text: string) => ({
    custom_field,
    object_id,
    value: text,
  });

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        { provide: AppCoreFacadeService, useValue: { getAppName: () => of('demo') } },
        {
          provide: CustomFieldsApiService,
          useValue: {
            // `late` comes first here but has the highest order, so it must move to the end. `own`
            // may appear only in one's own profile, and `hidden` in none.
            getCustomFields: () =>
              of([
                field('late', 9),
                field('same order', 2),
                field('in two groups', 1),
                field('own', 1, 'person'),
                field('hidden', 0, 'hidden'),
              ]),
            // The numeric id 1 has to match the string '1' that the test passes in. Of the two
            // values for it the first one counts.
            getCustomFieldValues: () =>
              of([
                value('late', 2, 'of somebody else'),
                value('late', 1, 'first'),
                value('late', 1, 'second'),
              ]),
            // `in two groups` is expected in `group` alone, which is listed first although its
            // order is higher. That leaves the other group with just a hidden field, so it
            // disappears.
            getCustomFieldGroups: () =>
              of([
                { key: 'group', order: 2, custom_fields: ['own', 'in two groups'] },
                { key: 'left empty', order: 0, custom_fields: ['in two groups', 'hidden'] },
              ]),
          },
        },
      ],
    }),
  );

  // `group` and `same order` both have order 2, and the group is expected first. Inside it the
  // fields follow the field list, not `custom_fields`.
  it.each([
    ['own profile', true, true, ['group: in two groups, own', 'same order', 'late = first']],
    ['profile of others', false, true, ['group: in two groups', 'same order', 'late = first']],
    ['filled in only', true, false, ['late = first']],
  ])('%s', (_, isOwnProfile, allowEmpty, expected) => {
    let shown: string[] = [];
    TestBed.inject(CustomFieldsService)
      .getById('1', 'people', isOwnProfile, allowEmpty)
      .subscribe((entries) => {
        // Writes a group as its key with the ids of its fields, and a single field as its id,
        // followed by its value if there is one.
        shown = entries.map((entry) =>
          'childFields' in entry
            ? `${entry.key}: ${entry.childFields.map(({ uuid }) => uuid).join(', ')}`
            : [entry.uuid, entry.childValue?.value].filter(Boolean).join(' = '),
        );
      });
    // The stubs use `of`, which emits synchronously, so `shown` is already filled here.
    expect(shown).toEqual(expected);
  });
});
