/*
 * Checks that two endpoints answer in Arabic when the request asks for that language. The cases
 * share one gateway and call its `fetch` directly, first for a guest token and then for the
 * address under test.
 */
import type { BaseUrls } from '../src/server/network/endpoints/baseUrls';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { createGateway } from './gateway';

const endpoints = buildEndpoints(environmentDocument('http://gateway').SA!.prod as BaseUrls);
const gateway = createGateway();

test.each([
  [
    'the health profile begins',
    endpoints.HP_URL + endpoints.GET_HEALTH_PROFILE_ONBOARDING_DATA,
    'title',
    'صحتك في لمحة',
  ],
  [
    'a survey asks its questions',
    `${endpoints.BASE_URL}${endpoints.USER_COMMON_SERVICE_CONFIGURATION}?name=feeback_questionnaire`,
    'descriptionAr',
    expect.stringMatching(/^[^a-z]+$/i),
  ],
])('%s in Arabic', async (_, address, field, expected) => {
  const read = async (url: string, headers = {}) =>
    (await gateway.fetch(new Request(url, { headers }))).json();
  const { body } = await read(endpoints.BASE_URL + endpoints.AUTH_GUEST_TOKEN);
  const answer = await read(address, {
    'accept-language': 'ar',
    authorization: `Guest ${body.guestToken}`,
  });
  // The data may sit under `body` or at the top level, so both shapes are accepted. Only the first
  // item is compared.
  expect((answer.body ?? answer).data[0][field]).toEqual(expected);
});
