import type { Bases } from '../src/server/network/endpoints/bases';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { createGateway } from './gateway';

const at = buildEndpoints(environmentDocument('http://gateway').SA!.prod as Bases);
const gateway = createGateway();

test.each([
  ['the health profile begins', at.HP_URL + at.GET_HEALTH_PROFILE_ONBOARDING_DATA, 'title', 'صحتك في لمحة'],
  [
    'a survey asks',
    `${at.BASE_URL}${at.USER_COMMON_SERVICE_CONFIGURATION}?name=feeback_questionnaire`,
    'descriptionAr',
    expect.stringMatching(/^[^a-z]+$/i),
  ],
])('%s in Arabic', async (_, address, field, words) => {
  const read = async (url: string, headers = {}) =>
    (await gateway.fetch(new Request(url, { headers }))).json();
  const { body } = await read(at.BASE_URL + at.AUTH_GUEST_TOKEN);
  const answer = await read(address, {
    'accept-language': 'ar',
    authorization: `Guest ${body.guestToken}`,
  });
  expect((answer.body ?? answer).data[0][field]).toEqual(words);
});
