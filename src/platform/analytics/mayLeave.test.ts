import { createAnalyticsService, recordedEvents } from './createAnalyticsService';
import { fixedNames } from './fixedNames';

fixedNames({ SCREEN: 'product details', PAGE: 'product details page' });

/** The arguments with which the SDK is called; undefined if it isn't called. */
function getSentArguments(name: string, operation: string, ...given: unknown[]) {
  const sdkCalls: unknown[][] = [];
  createAnalyticsService(name, { [operation]: (...all: unknown[]) => void sdkCalls.push(all) })[operation]!(
    ...given,
  );
  return sdkCalls[0];
}

const screen = { screen_name: 'product details', page_type: 'product details page' };
const person = {
  height: 172,
  weight: 68,
  blood_group: 'A+',
  reading: { systolic: 120 },
  user_id: '9715010000000',
  value: 45,
  items: [{ item_name: 'Paracetamol', index: 1 }],
  something_new: 'whatever it is',
};
const patient = 'https://api.example/ae/api/patient-service/Patient/9715010000000/records?mobile=5';

test.each<[string, string, unknown[], unknown[] | undefined]>([
  ['appAnalytics', 'logEvent', ['view_item', { ...screen, ...person }], ['view_item', screen]],
  [
    'appAnalytics',
    'logEvent',
    ['view_item', { ...screen, screen_name: 'Paracetamol' }],
    ['view_item', { page_type: screen.page_type }],
  ],
  [
    'appAnalytics',
    'logEvent',
    ['global_error', { err_status: 404, err_path: patient }],
    ['global_error', { err_status: 404, err_path: 'ae/api/patient-service' }],
  ],
  ['appAnalytics', 'setUserProperties', [{ user_state: 'logged in' }], undefined],
  [
    'marketing',
    'trackEvent',
    [
      'view_item',
      { attributes: { ...screen, ...person }, dateAttributes: { born: new Date() }, nonInteractive: true },
    ],
    ['view_item', { attributes: screen, dateAttributes: {}, nonInteractive: true }],
  ],
  ['marketing', 'setUserAttribute', ['age', 41], undefined],
  [
    'attribution',
    'trackEvent',
    [{ token: 'abc', callbackParameters: person, partnerParameters: screen, revenue: { amount: 45 } }],
    [{ token: 'abc', callbackParameters: {}, partnerParameters: screen }],
  ],
  [
    'attribution',
    'processDeeplink',
    ['https://go.example/orders/700102?adjust_t=x1&mobile=5'],
    ['https://go.example?adjust_t=x1'],
  ],
  ['attribution', 'processDeeplink', ['pellio://orders/700102?id=1&adj_t=x1#2'], ['pellio://?adj_t=x1']],
  [
    'attribution',
    'resolveDeepLink',
    ['https://go.example/a1?mobile=5&adjust_t=x1#Mariam'],
    ['https://go.example/a1?adjust_t=x1'],
  ],
  ['sessionRecording', 'setEmail', ['mariam@example.com'], undefined],
  [
    'sessionRecording',
    'trackEvent',
    ['view_item', { ...screen, items: '[{"item_name":"Paracetamol"}]' }],
    ['view_item', screen],
  ],
  ['socialEvents', 'logEvent', ['purchase', { EVENT_PARAM_DOCTOR_NAME: 'Amal' }, 45], ['purchase', {}, 0]],
  ['another', 'track', ['view_item'], undefined],
])('%s.%s sends only data that may leave the device: %#', (name, operation, args, expected) => {
  expect(getSentArguments(name, operation, ...args)).toEqual(expected);
  // Developers can still inspect the complete call.
  expect(recordedEvents(name).at(-1)).toEqual({ service: name, operation, args });
});
