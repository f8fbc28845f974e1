/*
 * Answers like a flag service, from the flags in the shared state. Traits sent for an identifier
 * are stored first, and the `country` among them then selects the flags' values.
 */
import { toRecordList } from '../../refusals.ts';
import { getBody, type Call, type Service } from '../../routers.ts';

/** The flags in the format of the flag service's client, with the values for one country. */
const flagsFor = ({ state, url }: Call, country: unknown) =>
  Object.entries(state.flags).map(([name, { enabled, value, byCountry }], index) => {
    // The country's own value wins over the general one. Because of `??`, values such as false, 0
    // and an empty text count as set; only null and undefined fall through.
    const countryValue = byCountry?.[String(country)] ?? value ?? null;
    return {
      feature: { id: index + 1, name, type: 'STANDARD' },
      enabled,
      feature_state_value:
        countryValue && typeof countryValue === 'object'
          ? JSON.stringify(countryValue).replaceAll('{origin}', url.origin)
          : countryValue,
    };
  });

const getIdentityAnswer = (call: Call, identifier: string) => {
  // An unknown identifier has no traits and so no country: it gets the general values.
  const traits = call.state.flagTraits[identifier] ?? {};
  return {
    identifier,
    flags: flagsFor(call, traits.country),
    traits: Object.entries(traits).map(([trait_key, trait_value]) => ({ trait_key, trait_value })),
  };
};

/** The flag service. Use `PUT /dev/flags/NAME` to change a flag by hand. */
export const featureFlags: Service = ({ anyone }) => {
  anyone.get('/flags/api/v1/flags', call => flagsFor(call, undefined));
  anyone.get('/flags/api/v1/identities', call => getIdentityAnswer(call, call.query.identifier ?? ''));
  anyone.post('/flags/api/v1/identities', call => {
    const { identifier, traits } = getBody<{ identifier: string; traits: unknown }>(call);
    const newTraits = toRecordList(traits).map(({ trait_key, trait_value }) => [trait_key, trait_value]);
    // New traits replace those with the same key, and the others stay. This has to happen before
    // the answer is built, so that a new country already counts in it.
    call.state.flagTraits[identifier] = {
      ...call.state.flagTraits[identifier],
      ...Object.fromEntries(newTraits),
    };
    return getIdentityAnswer(call, identifier);
  });
};
