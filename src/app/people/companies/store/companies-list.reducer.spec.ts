/*
 * Checks which companies and groups the list selectors return for each display setting, and in
 * which order. The projectors are called directly with prepared data, so no store is needed.
 */
import { CompaniesListData, CompaniesModuleSettings, CompanySummary } from '../companies.models';
import { companiesListFeature as list } from './companies-list.reducer';

const groups = ['a', 'b', 'c'].map((uuid) => ({ uuid, label: uuid }));
/**
 * Company 1 is in group a, 2 in b, 3 in b and c, and 4 in none.
 */
const companies = [[groups[0]], [groups[1]], [groups[1], groups[2]], []].map(
  (own, index) => ({ id: index + 1, groups: own }) as CompanySummary,
);

// For 'groups', c and a are chosen: company 3 matches through c and 1 through a. Only 1 has a
// place in the order [2, 1], so 3 comes first.
describe("a module's companies and groups", () => {
  it.each<[CompaniesModuleSettings['company_display'], number[], string[]]>([
    ['all', [3, 4, 2, 1], ['b', 'c', 'a']],
    ['company', [2, 1], ['b', 'a']],
    ['groups', [3, 1], ['c', 'a']],
  ])('are chosen by "%s", those without a place in the order first', (company_display, ids, uuids) => {
    const data: CompaniesListData = {
      companies,
      companyGroups: groups,
      companyFieldVisibility: {},
      companiesModule: {
        company_display,
        companies: [2, 1],
        company_groups: ['c', 'a'],
        company_ordering: { order_by: 'custom' },
        companygroup_ordering: { order_by: 'custom' },
        view_by: 'companies',
      },
    };
    expect(list.selectCompanies.projector(data, '', undefined).map(({ id }) => id)).toEqual(ids);
    expect(list.selectCompanyGroups.projector(data, '').map(({ uuid }) => uuid)).toEqual(uuids);
  });
});
