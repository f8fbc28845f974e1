import { toExtensions } from './fhir';
import { familyMemberName } from './relationships';

jest.mock('@/base/texts/text', () => ({ getLocalizedText: (key: string) => key.replace(/^.*\./, '') }));

const createMember = (id: string, text: string, relationShip?: string, birthDate?: string) => ({
  resource: {
    resourceType: 'Patient' as const,
    id,
    name: [{ text }],
    birthDate,
    extension: toExtensions({ relationShip }),
  },
});

test('a family member who shares a name with another one gets a distinguishing addition, and others do not', () => {
  const family = [
    createMember('holder', 'Mona Salem'),
    createMember('father', 'SAIF Salem', 'Father', '1951-02-03'),
    createMember('elder', 'Saif Salem', 'Son', '2015-02-03'),
    createMember('younger', 'Saif Salem', 'Son', '2019-02-03'),
  ];
  const names = family.map(({ resource: { id, name } }) =>
    familyMemberName(family, { id, name: name[0]!.text }),
  );
  expect(names).toEqual(['Mona Salem', 'SAIF Salem (father)', 'Saif Salem (2015)', 'Saif Salem (2019)']);
  // An appointment's patient may have left the family.
  expect(familyMemberName(family, { id: 'cousin', name: 'Saif Salem' })).toBe('Saif Salem');
});
