import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { replaceStore } from '../../../testing/replaceStore';
import { setMoeUserAttributes, setUserIdentifier, setUserProprtyFunc } from './user';

beforeEach(() => {
  const state = {
    userReducer: { epharmacyUserAddress: { cityName: 'Dubai' } },
    epharmacy: { updateUserZone: { data: { data: [4] } } },
  };
  replaceStore(state);
  forgetRecordedEvents();
});

const guest = { id: ' ', customer_id: ' ', user_state: 'guest' };

it.each<[string, Parameters<typeof setUserProprtyFunc>[0], object]>([
  ['a guest', undefined, guest],
  ['a user with an empty id', { userId: '' }, guest],
  ['a guest with a country', { selectedCountry: 'ae' }, { ...guest, user_selected_country: 'uae' }],
  ['a signed-in user', { userId: 'u1' }, { id: 'u1', customer_id: 'u1', user_state: 'logged in' }],
])('app analytics gets the properties of %s', (_, user, expected) => {
  setUserProprtyFunc(user);
  const properties = recordedEvents('appAnalytics').map(({ operation, args }) =>
    operation === 'setUserId' ? { id: args[0] } : args[0],
  );
  expect(Object.assign({}, ...properties)).toEqual({
    ...expected,
    user_area: 'Dubai',
    user_pharmacy_zone: '4',
  });
});

it('session recording gets a complete identity or none', () => {
  const identity = { userId: 'u1', name: 'Noor', email: 'noor@example.com', telephone: '5', type: 'Patient' };
  setUserIdentifier({ ...identity, email: '' });
  expect(recordedEvents()).toEqual([]);
  setUserIdentifier(identity);
  expect(recordedEvents('sessionRecording').flatMap(({ args }) => args)).toEqual(
    expect.arrayContaining(Object.values(identity)),
  );
});

it('marketing gets the id, age, gender, nationality and market of the user', () => {
  setMoeUserAttributes({ userId: 'u1', age: 41, gender: 'female', nationality: 'AE', countryCode: 'SA' });
  expect(recordedEvents('marketing').map(({ args }) => args)).toEqual([
    ['u1'],
    ['female'],
    ['age', 41],
    ['user_id', 'u1'],
    ['nationality', 'AE'],
    ['selected_country', 'ksa'],
  ]);
});
