/*
 * Checks which fields marketing, session recording and app analytics receive when `createEvent`
 * runs. Before each test, the store, the country and the language get fixed values and the
 * recorded calls are cleared. A test then sends an event and reads back what the services
 * recorded. Most checks follow the call directly without awaiting it, so they also need the
 * sending to happen within the call itself.
 */
import { processValues } from '@/base/store/singletons/processValues';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { marketing } from '@/platform/analytics/marketing';
import { replaceStore } from '../../../testing/replaceStore';
import { createEvent } from './events';

/**
 * The common parameters that follow from the country `SA` and the language `ar` set in
 * `beforeEach`. Change them together.
 */
const everyEvent = { selected_country: 'ksa', content_language: 'arabic' };

/**
 * The city and the zones appear only in an event with `send_area_and_zone: true`, as `user_area:
 * 'Riyadh'` and `user_pharmacy_zone: '12,15'`.
 */
const state = {
  userReducer: { epharmacyUserAddress: { cityName: 'Riyadh' } },
  epharmacy: { getUserZone: { data: { data: [12, 15] } } },
};

/** The fields that each service has received; "bare" if marketing got the event without any fields. */
function receivedFields(name: string) {
  // The suffix matches both `trackEvent` and `logEvent` but skips calls such as
  // `setUserAttribute`. A service that didn't get the event yields undefined.
  const argumentsOf = (service: string) =>
    recordedEvents(service).find(({ operation, args }) => operation.endsWith('Event') && args[0] === name)
      ?.args;
  // Marketing gets its fields wrapped in `attributes`. The word 'bare' tells an event that arrived
  // without them from one that never arrived, which stays undefined.
  const fromMarketing = argumentsOf('marketing') as [string, { attributes?: object }?] | undefined;
  return {
    marketing: fromMarketing && (fromMarketing[1]?.attributes ?? 'bare'),
    recording: argumentsOf('sessionRecording')?.[1],
    analytics: argumentsOf('appAnalytics')?.[1],
  };
}

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  replaceStore(state);
  Object.assign(processValues, { countryCode: 'SA', languageCode: 'ar' });
  // The recorded calls outlive a test. Several cases send `view_cart`, and `receivedFields` takes
  // the first match, so it would otherwise find the event of an earlier case.
  forgetRecordedEvents();
});

afterEach(() => jest.restoreAllMocks());

describe('each service gets its own fields of an event', () => {
  const fields = { product: 'x' };
  // Each case has a title, the event's name, the remaining arguments of `createEvent` and the
  // fields expected per service. Recording expects the common parameters only where marketing gets
  // the caller's own fields, because both then share one object. With `forMarketing`, or when
  // marketing is left out, recording gets the plain fields.
  const cases: [
    string,
    string,
    Parameters<typeof createEvent> extends [string, ...infer Rest] ? Rest : never,
    ReturnType<typeof receivedFields>,
  ][] = [
    [
      "an event that marketing doesn't get",
      'breath_select',
      [fields],
      { marketing: undefined, recording: fields, analytics: { ...fields, ...everyEvent } },
    ],
    [
      'an event that marketing gets',
      'view_cart',
      [fields],
      {
        marketing: { ...fields, ...everyEvent },
        recording: { ...fields, ...everyEvent },
        analytics: { ...fields, ...everyEvent },
      },
    ],
    ['an event without fields', 'view_cart', [], { marketing: 'bare', recording: {}, analytics: everyEvent }],
    [
      'an event with other fields for marketing',
      'view_cart',
      [fields, { forMarketing: { sku: ['a', 'b'] } }],
      {
        marketing: { sku: ['a', 'b'], ...everyEvent },
        recording: fields,
        analytics: { ...fields, ...everyEvent },
      },
    ],
    [
      'an event with other fields for marketing, from a page outside this repository',
      'view_cart',
      [fields, { sku: ['a', 'b'] }],
      {
        marketing: { sku: ['a', 'b'], ...everyEvent },
        recording: fields,
        analytics: { ...fields, ...everyEvent },
      },
    ],
    [
      'an event whose texts contain invisible characters',
      'view_cart',
      [
        { pressure: '\u2066118/76\u2069', packs: [{ name: 'Pack\u2003of\u00a03' }] },
        { forMarketing: { name: '\u200fVitamin C\u200f' } },
      ],
      {
        marketing: { name: 'Vitamin C', ...everyEvent },
        recording: { pressure: '118/76', packs: '[{"name":"Pack of 3"}]' },
        analytics: { pressure: '118/76', packs: [{ name: 'Pack of 3' }], ...everyEvent },
      },
    ],
    [
      'an event only for app analytics',
      'view_cart',
      [fields, { to: ['appAnalytics'] }],
      { marketing: undefined, recording: undefined, analytics: { ...fields, ...everyEvent } },
    ],
    [
      'an event with area and zone',
      'breath_select',
      [{ send_area_and_zone: true }],
      {
        marketing: undefined,
        recording: { send_area_and_zone: 'true' },
        analytics: { ...everyEvent, user_area: 'Riyadh', user_pharmacy_zone: '12,15' },
      },
    ],
    [
      'an event with prices',
      'breath_select',
      [{ currency: 'AED', items: [{ price: 5, currency: 'AED' }] }],
      {
        marketing: undefined,
        recording: { currency: 'AED', items: '[{"price":5,"currency":"AED"}]' },
        analytics: { ...everyEvent, currency: 'SAR', items: [{ price: 5, currency: 'SAR' }] },
      },
    ],
  ];

  it.each(cases)('%s', (_, name, args, expected) => {
    void createEvent(name, ...args);
    expect(receivedFields(name)).toEqual(expected);
  });
});

// Writing to a frozen object throws in a module, but `createEvent` catches errors, so an unchanged
// record alone would prove little. Freezing is shallow, hence the separate calls for the item, the
// list and the record.
it('the record of the caller stays unchanged', () => {
  const item = Object.freeze({ sku: '1', currency: 'AED' });
  const params = Object.freeze({ items: Object.freeze([item]), currency: 'AED', send_area_and_zone: true });
  void createEvent('add_to_cart', params);
  expect(params).toEqual({
    items: [{ sku: '1', currency: 'AED' }],
    currency: 'AED',
    send_area_and_zone: true,
  });
  // Shows that the conversion did take place, on a copy: marketing sees SAR while the caller's
  // item keeps AED.
  expect(receivedFields('add_to_cart').marketing).toMatchObject({ items: [{ sku: '1', currency: 'SAR' }] });
});

it('marketing gets the attributes of the user before the event itself', () => {
  void createEvent('confirm_appointment', { doctor_id: 1 });
  void createEvent('search', { search_term: 'zinc' });
  // Keeps only the operation and its first argument, so this checks the order of the calls and not
  // the values of the attributes.
  expect(recordedEvents('marketing').map(({ operation, args }) => [operation, args[0]])).toEqual([
    ['setUserAttribute', 'appointment_booking'],
    ['trackEvent', 'confirm_appointment'],
    ['setUserAttribute', 'search_query'],
    ['trackEvent', 'search'],
  ]);
});

// A valid date goes into `dateAttributes`, while an invalid one stays among the ordinary
// attributes. `expect.anything()` accepts whatever it becomes there, except null and undefined.
it('marketing gets valid dates as dates', () => {
  const day = new Date('2026-03-05');
  void createEvent('purchase', { day, never: new Date('nonsense') });
  const [, properties] = recordedEvents('marketing')[0]!.args;
  expect(properties).toMatchObject({
    nonInteractive: true,
    dateAttributes: { day },
    attributes: { never: expect.anything() },
  });
});

// If the new session opened first, the logout would be recorded in the wrong session. Without a
// service name, `recordedEvents` returns the calls of all services in one sequence.
it('a new recording begins after the event of a logout', () => {
  void createEvent('logout');
  expect(recordedEvents().map(({ service, operation }) => `${service} ${operation}`)).toEqual([
    'sessionRecording trackEvent',
    'appAnalytics logEvent',
    'sessionRecording openNewSession',
  ]);
});

it('if one service fails, the others still get the event', async () => {
  jest.spyOn(marketing, 'trackEvent').mockImplementation(() => {
    throw new Error('no service');
  });
  await expect(createEvent('view_cart', { value: 5 })).resolves.toBeUndefined();
  // Marketing is left out because the mock replaces the function that records its calls.
  // `toMatchObject` ignores the common parameters that are also present.
  expect(receivedFields('view_cart')).toMatchObject({ recording: { value: '5' }, analytics: { value: 5 } });
});
