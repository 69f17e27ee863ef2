/**
 * Word lists from which createPeople puts its people together by index. Each is one long text cut
 * at its separator, so every line but the last must end with that separator, or two entries merge:
 * Quentin and Rosa would become one name. Adding or removing an entry gives most generated people
 * other values.
 */
export const FIRST_NAMES = (
  'Amara Ben Chloé Dmitri Elena Farid Grace Hiro Ines Jonas Karima Liam Mei Nils Olivia Pablo Quentin ' +
  'Rosa Samir Tara Uma Viktor Wanda Xavier Yuki Zoe Anton Beatriz Carlos Dalia Emil Fatima Gabriel ' +
  'Hannah Ivan Julia Kofi Leila Marco Nadia Oscar Priya Ravi Sofia Tomas Valentina William Yara'
).split(' ');

/**
 * With 53 last names against 48 first names, a pair of both comes back only after 2544 people.
 */
export const LAST_NAMES = (
  'Adeyemi Bauer Carter Diaz Eklund Ferrari Grant Haddad Ito Jensen Kowalski Lambert Moreau Nakamura ' +
  'Okafor Petrov Quinn Rossi Schneider Tanaka Ueda Vargas Weber Xu Yilmaz Zimmermann Ali Blanc Costa ' +
  'Doyle Evans Fischer Garcia Hughes Ivanova Jovanovic Khan Larsen Mendes Nguyen O’Brien Patel Reyes ' +
  'Silva Turner Usman Virtanen Walker Young Zhang Berg Clark Duarte'
).split(' ');

/**
 * Cut at comma and space, because the names themselves contain spaces.
 */
export const COMPANY_NAMES = (
  'Aldermoor Labs, Brightwater Health, Cobalt & Finch, Dunes Energy, Eastgate Robotics, ' +
  'Fernhill Foods, Gullwing Mobility, Heron Maritime, Ironbark Timber, Juniper Street Bank, ' +
  'Kestrel Optics, Lumen Grove, Marlow Textiles, Nightjar Audio, Oakline Logistics, Pebble Learning, ' +
  'Quayside Insurance, Redfern Water, Saltmarsh Studio, Tidewater Steel, Umber Ceramics, ' +
  'Vale Genomics, Wrenfield Farms, Yellowbridge Travel'
).split(', ');

export const JOB_TITLES = (
  'Product Manager, Software Engineer, Head of Research, Buyer, Data Analyst, Founder, Designer, ' +
  'Plant Manager, Investor, Communications Lead, Lab Technician, Sales Director, Editor, ' +
  'Operations Manager, Architect, Policy Adviser, Quality Engineer'
).split(', ');

export const PLACES = 'Boston Lisbon Nairobi Osaka Toronto Vienna Cairo Lima Oslo'.split(' ');
