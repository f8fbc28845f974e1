import { isFixedName } from './fixedNames';
import { serviceOf } from './serviceOf';

/** Gives what may leave of a value, or undefined. */
type Form = (value: unknown) => unknown;

const whole: Form = value => value;
const fixed: Form = value => (isFixedName(value) ? value : undefined);
const status: Form = code => (/^\d{3}$/.test(String(code)) ? code : undefined);

/** Lets only these fields of a record leave. */
const record =
  (forms: Record<string, Form>): Form =>
  value => {
    if (typeof value !== 'object' || value === null) return undefined;
    const left: Record<string, unknown> = {};
    for (const [name, held] of Object.entries(value)) {
      const kept = Object.hasOwn(forms, name) ? forms[name]!(held) : undefined;
      if (kept !== undefined) left[name] = kept;
    }
    return left;
  };

const service: Form = address => serviceOf(String(address));

/** Lets only those parameters of a link leave that the campaign has written for this service. */
const campaign: Form = link => {
  const [start = ''] = /^https?:\/\/[^/?#]*|^\w+:\/\//.exec(String(link)) ?? [];
  const pairs = String(link).split(/[?&#]/).slice(1);
  return `${start}?${pairs.filter(pair => pair.startsWith('adj')).join('&')}`;
};

const event = record({
  screen_name: fixed,
  screen_class: fixed,
  page_type: fixed,
  pellio_category: fixed,
  referrer_page: fixed,
  initiation_source: fixed,
  selected_country: fixed,
  content_language: fixed,
  err_status: status,
  err_path: service,
});

/**
 * All that may leave the device: the operations of each service, with what goes along of each thing that they are given.
 * Whoever connects a service decides here first what it may learn. As it stands that is how the application is used,
 * neither by whom nor for what.
 */
const operations: Record<string, Record<string, readonly Form[] | undefined> | undefined> = {
  appAnalytics: { setCollectionEnabled: [whole], logEvent: [whole, event] },
  marketing: {
    trackEvent: [whole, record({ attributes: event, dateAttributes: record({}), nonInteractive: whole })],
    logout: [],
  },
  attribution: {
    trackEvent: [record({ token: whole, callbackParameters: event, partnerParameters: event })],
    processDeeplink: [campaign],
    // This one only gets short links of its own.
    resolveDeepLink: [whole],
  },
  sessionRecording: { trackEvent: [whole, event], openNewSession: [whole], showScreen: [whole] },
  // What somebody has spent stays here.
  socialEvents: { logEvent: [whole, record({}), () => 0] },
};

/** What an operation may be called with of what it was given; nothing when it mustn't be called. */
export const whatLeaves = (of: string, operation: string, given: readonly unknown[]) =>
  operations[of]?.[operation]?.map((form, index) => form(given[index]));
