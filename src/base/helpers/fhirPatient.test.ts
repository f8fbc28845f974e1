/*
 * Checks how names are taken apart and when a profile counts as incomplete. The second part
 * depends on the visa status, which decides whether the front of the passport or of the identity
 * card is required.
 */
import type { Extension } from 'fhir/r4';
import { extractFirstName, getFullNameOfUser, shouldFetchUserProfile } from './fhirPatient';

test('names are split into first name, last name and prefix', () => {
  const name = { text: 'Dr. Sara Noor Ali', given: ['Sara', 'Noor'], family: 'Ali', prefix: ['Dr.'] };
  expect(getFullNameOfUser([name])).toEqual({ firstName: 'Sara,Noor', lastName: 'Ali', prefix: 'Dr.' });
  // Without given names the whole text becomes the first name; it isn't split to obtain a last
  // name.
  expect(getFullNameOfUser([{ text: 'Sara Ali' }])).toEqual({
    firstName: 'Sara Ali',
    lastName: '',
    prefix: '',
  });
  expect(getFullNameOfUser([])).toEqual({});
  // The text is trimmed before it is split, otherwise the leading space would make the first part
  // empty.
  expect([' Sara  Ali', '', undefined].map(extractFirstName)).toEqual(['Sara', '', '']);
});

const front = { url: 'frontSide', valueAttachment: { url: 'x' } };
/**
 * With an undefined visa status the person is treated as a resident, so the identity card is the
 * document that counts.
 */
const entry = (visa: string | undefined, documents: Extension[]) => ({
  resource: {
    resourceType: 'Patient' as const,
    extension: [
      { url: 'visaStatus', valueString: visa },
      { url: 'documentList', extension: documents },
    ],
  },
});

test.each([
  ['a tourist with a passport', entry('Tourist', [{ url: 'passport', extension: [front] }]), false],
  [
    'a tourist with an identity card alone',
    entry('Tourist', [{ url: 'emiratesId', extension: [front] }]),
    true,
  ],
  [
    'a resident with an identity card',
    entry('Residence', [{ url: 'emiratesId', extension: [front] }]),
    false,
  ],
  ['an identity card without its front', entry(undefined, [{ url: 'emiratesId', extension: [] }]), true],
  ['nobody', undefined, true],
])('the profile of %s is fetched again: %s', (_, profile, expected) =>
  expect(shouldFetchUserProfile(profile)).toBe(expected),
);
