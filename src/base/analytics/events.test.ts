import { replaceStore } from '../../../testing/replaceStore';
import { processValues } from '@/base/store/singletons/processValues';
import { marketing } from '@/platform/analytics/marketing';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { createEvent } from './events';

const everyEvent = { selected_country: 'ksa', content_language: 'arabic' };

const state = {
  userReducer: { epharmacyUserAddress: { cityName: 'Riyadh' } },
  epharmacy: { getUserZone: { data: { data: [12, 15] } } },
};

/** What each service has got: the event's fields, or "bare" when it came without any. */
function arrivals(name: string) {
  const of = (service: string) =>
    recordedEvents(service).find(({ operation, given }) => operation.endsWith('Event') && given[0] === name)
      ?.given;
  const fromMarketing = of('marketing') as [string, { attributes?: object }?] | undefined;
  return {
    marketing: fromMarketing && (fromMarketing[1]?.attributes ?? 'bare'),
    recording: of('sessionRecording')?.[1],
    analytics: of('appAnalytics')?.[1],
  };
}

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  replaceStore(state);
  Object.assign(processValues, { countryCode: 'SA', languageCode: 'ar' });
  forgetRecordedEvents();
});

afterEach(() => jest.restoreAllMocks());

describe('each service gets its own view of an event', () => {
  const fields = { product: 'x' };
  const cases: [
    string,
    string,
    Parameters<typeof createEvent> extends [string, ...infer Given] ? Given : never,
    ReturnType<typeof arrivals>,
  ][] = [
    [
      'one that marketing has no use for',
      'breath_select',
      [fields],
      { marketing: undefined, recording: fields, analytics: { ...fields, ...everyEvent } },
    ],
    [
      'one that marketing takes too',
      'view_cart',
      [fields],
      {
        marketing: { ...fields, ...everyEvent },
        recording: { ...fields, ...everyEvent },
        analytics: { ...fields, ...everyEvent },
      },
    ],
    ['one without fields', 'view_cart', [], { marketing: 'bare', recording: {}, analytics: everyEvent }],
    [
      'one with fields for marketing alone',
      'view_cart',
      [fields, { forMarketing: { sku: ['a', 'b'] } }],
      {
        marketing: { sku: ['a', 'b'], ...everyEvent },
        recording: fields,
        analytics: { ...fields, ...everyEvent },
      },
    ],
    [
      'the same from a page outside this repository',
      'view_cart',
      [fields, { sku: ['a', 'b'] }],
      {
        marketing: { sku: ['a', 'b'], ...everyEvent },
        recording: fields,
        analytics: { ...fields, ...everyEvent },
      },
    ],
    [
      'one whose texts hold marks that nobody sees',
      'view_cart',
      [
        { pressure: '\u2066118/76\u2069', packs: [{ name: 'Pack of\u00a03' }] },
        { forMarketing: { name: '\u200fVitamin C\u200f' } },
      ],
      {
        marketing: { name: 'Vitamin C', ...everyEvent },
        recording: { pressure: '118/76', packs: '[{"name":"Pack of 3"}]' },
        analytics: { pressure: '118/76', packs: [{ name: 'Pack of 3' }], ...everyEvent },
      },
    ],
    [
      'one for app analytics alone',
      'view_cart',
      [fields, { to: ['appAnalytics'] }],
      { marketing: undefined, recording: undefined, analytics: { ...fields, ...everyEvent } },
    ],
    [
      'one that asks for area and zone',
      'breath_select',
      [{ send_area_and_zone: true }],
      {
        marketing: undefined,
        recording: { send_area_and_zone: 'true' },
        analytics: { ...everyEvent, user_area: 'Riyadh', user_pharmacy_zone: '12,15' },
      },
    ],
    [
      'one with prices',
      'breath_select',
      [{ currency: 'AED', items: [{ price: 5, currency: 'AED' }] }],
      {
        marketing: undefined,
        recording: { currency: 'AED', items: '[{"price":5,"currency":"AED"}]' },
        analytics: { ...everyEvent, currency: 'SAR', items: [{ price: 5, currency: 'SAR' }] },
      },
    ],
  ];

  it.each(cases)('%s', (_, name, given, expected) => {
    void createEvent(name, ...given);
    expect(arrivals(name)).toEqual(expected);
  });
});

it('leaves the record it is given as it was', () => {
  const item = Object.freeze({ sku: '1', currency: 'AED' });
  const params = Object.freeze({ items: Object.freeze([item]), currency: 'AED', send_area_and_zone: true });
  void createEvent('add_to_cart', params);
  expect(params).toEqual({
    items: [{ sku: '1', currency: 'AED' }],
    currency: 'AED',
    send_area_and_zone: true,
  });
  expect(arrivals('add_to_cart').marketing).toMatchObject({ items: [{ sku: '1', currency: 'SAR' }] });
});

it('tells marketing what it knows of the user before the event itself', () => {
  void createEvent('confirm_appointment', { doctor_id: 1 });
  void createEvent('search', { search_term: 'zinc' });
  expect(recordedEvents('marketing').map(({ operation, given }) => [operation, given[0]])).toEqual([
    ['setUserAttribute', 'appointment_booking'],
    ['trackEvent', 'confirm_appointment'],
    ['setUserAttribute', 'search_query'],
    ['trackEvent', 'search'],
  ]);
});

it('hands dates to marketing as dates, if they are any', () => {
  const day = new Date('2026-03-05');
  void createEvent('purchase', { day, never: new Date('nonsense') });
  const [, properties] = recordedEvents('marketing')[0]!.given;
  expect(properties).toMatchObject({
    nonInteractive: true,
    dateAttributes: { day },
    attributes: { never: expect.anything() },
  });
});

it('begins a new recording after the event of a logout', () => {
  void createEvent('logout');
  expect(recordedEvents().map(({ service, operation }) => `${service} ${operation}`)).toEqual([
    'sessionRecording trackEvent',
    'appAnalytics logEvent',
    'sessionRecording openNewSession',
  ]);
});

it('never fails, and reaches the other services when one does', async () => {
  jest.spyOn(marketing, 'trackEvent').mockImplementation(() => {
    throw new Error('no service');
  });
  await expect(createEvent('view_cart', { value: 5 })).resolves.toBeUndefined();
  expect(arrivals('view_cart')).toMatchObject({ recording: { value: '5' }, analytics: { value: 5 } });
});
