import { received, recordedEvents } from './received';

test('a service gets no field about a person that the table doesn’t allow it', () => {
  const got: unknown[][] = [];
  const note = (...given: unknown[]) => void got.push(given);
  const service = received('marketing', { track: note, setUserAttribute: note, setUserGender: note });
  service.track('search', { search_term: 'cardiology', page: { doctor_name: 'Amal', position: 2 } });
  service.setUserAttribute('Mobile_Number', '501000000');
  service.setUserAttribute('language', 'ar');
  service.setUserGender('female');
  expect(got).toEqual([
    ['search', { page: { position: 2 } }],
    ['language', 'ar'],
  ]);
  // What the application has reported can still be looked at while one develops.
  expect(recordedEvents('marketing')).toHaveLength(4);
});

test.each([
  ['sessionRecording', 'setName', ['Mariam']],
  ['sessionRecording', 'setEmail', ['mariam@example.com']],
  ['appAnalytics', 'setUserProperties', [{ customer_id: '9715010000000' }]],
  ['appAnalytics', 'logEvent', [{ item_name: 'Amal', item_category2: 'Cardiology' }]],
  ['socialEvents', 'logEvent', [{ FBSDKAppEventParameterNameSpeciality: 'Cardiology' }]],
  ['socialEvents', 'logEvent', [{ EVENT_PARAM_DOCTOR_NAME: 'Amal' }]],
])('%s learns nothing of a person from %s', (name, operation, given) => {
  const got: unknown[] = [];
  const service = received(name, { [operation]: (...all: unknown[]) => void got.push(...all) });
  service[operation]!(...given);
  expect(got.filter(value => JSON.stringify(value) !== '{}')).toEqual([]);
});
