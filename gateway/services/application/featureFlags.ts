import { getBody, type Call, type Service } from '../../routers.ts';
import { toRecordList } from '../../refusals.ts';

/** The flags as the flag service's own client reads them, with the values of one country. */
const flagsFor = ({ state, url }: Call, country: unknown) =>
  Object.entries(state.flags).map(([name, { enabled, value, byCountry }], index) => {
    const chosen = byCountry?.[String(country)] ?? value ?? null;
    return {
      feature: { id: index + 1, name, type: 'STANDARD' },
      enabled,
      feature_state_value:
        chosen && typeof chosen === 'object'
          ? JSON.stringify(chosen).replaceAll('{origin}', url.origin)
          : chosen,
    };
  });

const answer = (call: Call, identifier: string) => {
  const traits = call.state.flagTraits[identifier] ?? {};
  return {
    identifier,
    flags: flagsFor(call, traits.country),
    traits: Object.entries(traits).map(([trait_key, trait_value]) => ({ trait_key, trait_value })),
  };
};

/** The flag service. What it answers is changed by hand with PUT /dev/flags/NAME. */
export const featureFlags: Service = ({ anyone }) => {
  anyone.get('/flags/api/v1/flags', call => flagsFor(call, undefined));
  anyone.get('/flags/api/v1/identities', call => answer(call, call.query.identifier ?? ''));
  anyone.post('/flags/api/v1/identities', call => {
    const { identifier, traits } = getBody<{ identifier: string; traits: unknown }>(call);
    const sent = toRecordList(traits).map(({ trait_key, trait_value }) => [trait_key, trait_value]);
    call.state.flagTraits[identifier] = { ...call.state.flagTraits[identifier], ...Object.fromEntries(sent) };
    return answer(call, identifier);
  });
};
