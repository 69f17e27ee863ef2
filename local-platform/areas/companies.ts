/*
 * Serves companies with their groups, representatives and custom values, along with the lists and
 * module settings that go with them. The routes here only read the data.
 */
import { find, shape } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { Company } from '../seed/companies.ts';
import { expandedCustomValues, publicProfile } from './people.ts';

export function companies({ app, data }: Platform): void {
  // A company stores ids of its groups and representatives; the functions given to shape turn them
  // into full records. Groups come in the order of data.companyGroups, representatives in the
  // company's own order.
  const read = (call: Call, company: Company) =>
    shape(call, company, {
      groups: () => data.companyGroups.filter(({ uuid }) => company.groups.includes(uuid)),
      representatives: () => company.representatives.map((id) => publicProfile(data, find(data.people, id))),
      custom_values: () => expandedCustomValues(data, 'company', company.id),
    });

  app.get('/companies/', (call) => data.companies.map((company) => read(call, company)));
  app.get('/companies/:id/', (call) => read(call, find(data.companies, call.params['id'])));
  app.get('/companygroups/', () => data.companyGroups);
  app.get('/companyvisibility/', () => data.companyVisibility);
  // The id in the address is that of the module, so the lookup uses the module field and not the
  // record's own id.
  app.get('/modules/:id/companies/', ({ params }) => find(data.companiesModules, params['id'], 'module'));
}
