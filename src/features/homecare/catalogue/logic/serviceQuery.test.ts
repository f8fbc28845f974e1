import { serviceQuery } from './serviceQuery';

const both = 'services,packages';

test.each([
  // Tiles have a name, but no id.
  [{ title: 'Blood tests' }, false, { dataType: both, category: 'Blood tests' }],
  [{ title: 'Blood tests', categoryId: 'blood' }, true, { dataType: 'packages', category: 'blood' }],
  [{ title: 'Blood tests', search: ' iron ' }, false, { dataType: both, search: 'iron' }],
  [{ title: 'all packages' }, false, { dataType: 'packages' }],
  [{ title: 'All services' }, false, { dataType: 'services' }],
  [{ title: 'Nursing', type: 'Packages' }, false, { dataType: both, category: 'Nursing' }],
])('the query for %j, packages only: %s', (params, isPackagesOnly, query) =>
  expect(serviceQuery(params, isPackagesOnly)).toEqual(query),
);
