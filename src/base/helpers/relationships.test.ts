import { toExtensions } from './fhir';
import { familyMemberName } from './relationships';

jest.mock('@/base/texts/text', () => ({ getLocalizedText: (key: string) => key.replace(/^.*\./, '') }));

const member = (id: string, text: string, relationShip?: string, birthDate?: string) => ({
  resource: {
    resourceType: 'Patient' as const,
    id,
    name: [{ text }],
    birthDate,
    extension: toExtensions({ relationShip }),
  },
});

test('who has the name of a relative is told apart from them, and nobody else', () => {
  const family = [
    member('holder', 'Mona Salem'),
    member('father', 'SAIF Salem', 'Father', '1951-02-03'),
    member('elder', 'Saif Salem', 'Son', '2015-02-03'),
    member('younger', 'Saif Salem', 'Son', '2019-02-03'),
  ];
  const names = family.map(({ resource: { id, name } }) =>
    familyMemberName(family, { id, name: name[0]!.text }),
  );
  expect(names).toEqual(['Mona Salem', 'SAIF Salem (father)', 'Saif Salem (2015)', 'Saif Salem (2019)']);
  // A visit can be that of somebody who has left the family.
  expect(familyMemberName(family, { id: 'cousin', name: 'Saif Salem' })).toBe('Saif Salem');
});
