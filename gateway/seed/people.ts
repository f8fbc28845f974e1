import { providerNames } from '../../src/server/network/endpoints/loginService.ts';
import { hashPassword } from '../passwords.ts';
import { patientRecord, setExtension, type Person } from '../patientRecord.ts';
import type { Account, HospitalProfile, Household } from '../records.ts';
import { hospitalRecords } from './hospitalRecords.ts';
import { careMembers } from './programme.ts';

/** The password of the accounts that have one from the start. */
export const SEED_PASSWORD = 'Pellio#2026';

/** Households by the last digit of the phone number, which determines how the account holder signs in. */
type Market = Record<string, Household>;

const emirates: Market = {
  0: {
    holder: ['Mariam', 'Al Mazrouei', 'female', '1988-03-14', 'AE', 'Abu Dhabi', 'Al Reem Island'],
    family: [['Saif', 'male', '2016-09-02', 'Son']],
  },
  2: {
    holder: ['Omar', 'Haddad', 'male', '1985-11-02', 'LB', 'Dubai', 'Jumeirah'],
    family: [['Rania', 'female', '1987-04-19', 'Wife']],
  },
  3: { holder: ['Priya', 'Nair', 'female', '1992-07-21', 'IN', 'Dubai', 'Al Barsha'] },
  4: { holder: ['Daniel', 'Reyes', 'male', '1990-01-30', 'PH', 'Sharjah', 'Al Majaz'] },
  6: { holder: ['Fatima', 'Al Suwaidi', 'female', '1990-01-01', 'AE', 'Al Ain', 'Al Jimi'] },
  7: {
    lacks: 'state',
    holder: ['Khalid', 'Al Marri', 'male', '1979-05-08', 'AE', 'Dubai', 'Nad Al Sheba'],
    family: [
      ['Noura', 'female', '1982-12-25', 'Wife', '2024-03-31'],
      ['Rashid', 'male', '2009-02-11', 'Son'],
      ['Latifa', 'female', '2013-10-30', 'Daughter'],
    ],
  },
};

const saudiArabia: Market = {
  0: {
    holder: ['Abdullah', 'Al Qahtani', 'male', '1983-08-17', 'SA', 'Riyadh', 'Al Olaya'],
    family: [['Lama', 'female', '2014-06-05', 'Daughter']],
  },
  2: { holder: ['Noura', 'Al Harbi', 'female', '1991-02-28', 'SA', 'Jeddah', 'Al Hamra'] },
  3: { holder: ['Yousef', 'Al Ghamdi', 'male', '1987-10-09', 'SA', 'Dammam', 'Al Shati'] },
  4: { holder: ['Aisha', 'Khan', 'female', '1994-04-03', 'PK', 'Riyadh', 'Al Malaz'] },
  6: { holder: ['Sara', 'Al Otaibi', 'female', '1990-01-01', 'SA', 'Riyadh', 'Al Nakheel'] },
  7: {
    lacks: 'document',
    holder: ['Fahad', 'Al Dossari', 'male', '1976-07-12', 'SA', 'Khobar', 'Al Ulaya'],
    family: [
      ['Hind', 'female', '1980-03-23', 'Wife'],
      ['Turki', 'male', '2011-11-16', 'Son'],
    ],
  },
};

/** Families with several health profiles, by phone number. */
const families: Record<string, Household> = {
  '+971-501000040': {
    holder: ['Hamad', 'Al Zaabi', 'male', '1991-06-15', 'AE', 'Sharjah', 'Al Khan'],
    family: [
      ['Salma', 'female', '1954-02-20', 'Mother'],
      ['Yousef', 'male', '2018-10-05', 'Son'],
    ],
  },
  '+966-551000040': {
    holder: ['Majed', 'Al Subaie', 'male', '1991-06-15', 'SA', 'Riyadh', 'Al Malqa'],
    family: [
      ['Haya', 'female', '1954-02-20', 'Mother'],
      ['Bader', 'male', '2018-10-05', 'Son'],
    ],
  },
};

const getDigits = (mobile: string) => mobile.replace(/\D/g, '');
const getLastDigit = (mobile: string) => mobile.at(-1) ?? '';

function getHousehold(mobile: string): Household {
  const household = careMembers[mobile] ?? families[mobile];
  if (household) return household;
  const market = mobile.startsWith('+966') ? saudiArabia : emirates;
  return (market[getLastDigit(mobile)] ?? market[0])!;
}

/** The identity of a phone number's owner, as the sign-in providers know it. */
export function providerIdentity(mobile: string) {
  const [first, last, gender, born, nationality] = getHousehold(mobile).holder;
  const email = `${first.toLowerCase()}.${getDigits(mobile).slice(-7)}@example.com`;
  return { first, last, gender, born, nationality, email };
}

/** The identity document of a household's member, in the format of the country. */
function documentFor(mobile: string, { born, nationality }: Person, index: number): Person['document'] {
  const number = getDigits(mobile).slice(-7);
  if (mobile.startsWith('+971'))
    return { kind: 'emiratesId', number: `784-${born.slice(0, 4)}-${number}-${index}` };
  return nationality === 'SA'
    ? { kind: 'nationalId', number: `11${number}${index}` }
    : { kind: 'iqamaId', number: `21${number}${index}` };
}

/** Creates the account of a phone number, with the profiles of the household that belongs to the last digit. */
export function createAccount(mobile: string) {
  const number = getDigits(mobile);
  const digit = getLastDigit(mobile);
  const { holder, family = [], lacks } = getHousehold(mobile);
  const [first, last, gender, born, nationality, city, area] = holder;
  // In Saudi Arabia, the hospitals don't ask for the country.
  const country = mobile.startsWith('+971') ? 'United Arab Emirates' : undefined;
  const home = { last, nationality, city, area, country, lacksState: lacks === 'state' };
  const persons: Person[] = [
    { first, gender, born, ...home },
    ...family.map(([name, sex, birthday, relation, validUntil]) => ({
      first: name,
      gender: sex,
      born: birthday,
      relation,
      validUntil,
      ...home,
    })),
  ];

  // Numbers that end in 6 have another e-mail address than the provider knows. The user then has to confirm the birth
  // date.
  const providerEmail = providerIdentity(mobile).email;
  const email = digit === '6' ? `old.${providerEmail}` : providerEmail;
  const members = persons.map((person, index) => {
    const document = lacks === 'document' ? undefined : documentFor(mobile, person, index);
    return patientRecord(`${number}${index}`, { ...person, document }, mobile, email);
  });
  if (careMembers[mobile]) setExtension(members[0]!, 'isCDP', true);

  const account: Account = {
    id: `00000000-0000-4000-8000-${number.padStart(12, '0').slice(-12)}`,
    mobile,
    email,
    patientId: members[0]!.id!,
    familyIds: members.slice(1).map(({ id }) => id!),
    providers: digit === '3' || digit === '6' ? [providerNames.GOOGLE] : [],
    codeIsEnough: !'2346'.includes(digit),
    registered: false,
  };
  if (digit === '2') account.passwordHash = hashPassword(SEED_PASSWORD);
  return { account, members };
}

/**
 * The accounts of all households above. Their numbers are easy to type: 50 100 000x in the Emirates, 55 100 000x in
 * Saudi Arabia.
 */
export function people() {
  const accounts: Record<string, Account> = {};
  const patients = hospitalRecords();
  const numbers = [
    ...Object.keys(emirates).map(digit => `+971-50100000${digit}`),
    ...Object.keys(saudiArabia).map(digit => `+966-55100000${digit}`),
    ...Object.keys(careMembers),
    ...Object.keys(families),
  ];
  for (const { account, members } of numbers.map(createAccount)) {
    accounts[account.id] = account;
    for (const member of members) patients[member.id!] = member;
  }
  return { accounts, patients };
}

/** Relatives whom the hospitals know by the first phone number of each market. */
export const hospitalProfiles = (): Record<string, HospitalProfile[]> => ({
  '+971-501000000': [
    {
      hisSystemId: 'H-310077',
      firstName: 'Hessa',
      lastName: 'Al Mazrouei',
      nameInitials: 'HA',
      gender: 'female',
      dateOfBirth: '2019-04-12',
      nationality: 'AE',
    },
    {
      hisSystemId: 'H-310078',
      firstName: 'Rashid',
      lastName: 'Al Mazrouei',
      nameInitials: 'RA',
      gender: 'male',
      dateOfBirth: '1955-11-23',
      nationality: 'AE',
    },
  ],
  '+966-551000000': [
    {
      hisSystemId: 'H-420031',
      firstName: 'Saad',
      lastName: 'Al Qahtani',
      nameInitials: 'SA',
      gender: 'male',
      dateOfBirth: '1951-01-20',
      nationality: 'SA',
    },
  ],
});
