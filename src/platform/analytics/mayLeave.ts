import { isFixedName } from './fixedNames';
import { getServicePath } from './getServicePath';

/** Returns the part of a value that may leave the device; undefined if there is none. */
type Filter = (value: unknown) => unknown;

const everything: Filter = value => value;
const onlyFixedName: Filter = value => (isFixedName(value) ? value : undefined);
const onlyHttpStatus: Filter = code => (/^\d{3}$/.test(String(code)) ? code : undefined);

/** Keeps only these fields of a record, and filters each of them. */
const onlyFields =
  (filters: Record<string, Filter>): Filter =>
  value => {
    if (typeof value !== 'object' || value === null) return undefined;
    const allowedFields: Record<string, unknown> = {};
    for (const [name, fieldValue] of Object.entries(value)) {
      const allowedValue = Object.hasOwn(filters, name) ? filters[name]!(fieldValue) : undefined;
      if (allowedValue !== undefined) allowedFields[name] = allowedValue;
    }
    return allowedFields;
  };

const onlyServicePath: Filter = address => getServicePath(String(address));

/** The parameters that the campaign has added to a link for the attribution service. */
function getCampaignQuery(link: string) {
  const pairs = link.split(/[?&#]/).slice(1);
  const campaignPairs = pairs.filter(pair => pair.startsWith('adj'));
  return campaignPairs.length ? `?${campaignPairs.join('&')}` : '';
}

/** Keeps only the host of a link, and the campaign's parameters. */
const onlyCampaignParameters: Filter = link => {
  const [start = ''] = /^https?:\/\/[^/?#]*|^\w+:\/\//.exec(String(link)) ?? [];
  return start + getCampaignQuery(String(link));
};

/** Also keeps the path, by which the attribution service knows its own short links. */
const onlyPathAndCampaignParameters: Filter = link =>
  String(link).split(/[?&#]/, 1)[0]! + getCampaignQuery(String(link));

const onlyEventFields = onlyFields({
  screen_name: onlyFixedName,
  screen_class: onlyFixedName,
  page_type: onlyFixedName,
  pellio_category: onlyFixedName,
  referrer_page: onlyFixedName,
  initiation_source: onlyFixedName,
  selected_country: onlyFixedName,
  content_language: onlyFixedName,
  err_status: onlyHttpStatus,
  err_path: onlyServicePath,
});

/**
 * All data that may leave the device: the allowed operations of each service, with a filter for each argument. Before
 * you connect a service, decide here what the service may learn. At present the services learn how the app is used, but
 * neither by whom nor for what.
 */
const operations: Record<string, Record<string, readonly Filter[] | undefined> | undefined> = {
  appAnalytics: { setCollectionEnabled: [everything], logEvent: [everything, onlyEventFields] },
  marketing: {
    trackEvent: [
      everything,
      onlyFields({ attributes: onlyEventFields, dateAttributes: onlyFields({}), nonInteractive: everything }),
    ],
    logout: [],
  },
  attribution: {
    // From its start on, Adjust reports when the app is used, the model and the language of the phone, and the link that
    // has led to the installation. It gets none of the phone's ids, but a random one, which an iPhone keeps even after the
    // app has been deleted.
    start: [],
    trackEvent: [
      onlyFields({
        token: everything,
        callbackParameters: onlyEventFields,
        partnerParameters: onlyEventFields,
      }),
    ],
    processDeeplink: [onlyCampaignParameters],
    resolveDeepLink: [onlyPathAndCampaignParameters],
  },
  sessionRecording: {
    trackEvent: [everything, onlyEventFields],
    openNewSession: [everything],
    showScreen: [everything],
  },
  // The amount that the buyer has spent stays on the device.
  socialEvents: { logEvent: [everything, onlyFields({}), () => 0] },
};

/** Filters the arguments of an operation. Returns undefined if the operation isn't allowed. */
export const getAllowedArguments = (service: string, operation: string, args: readonly unknown[]) =>
  operations[service]?.[operation]?.map((filter, index) => filter(args[index]));
