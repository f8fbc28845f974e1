import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, getContent, post, type TokenRecord } from '@/server/network/send';

/** Reads a block of the content service, or returns the block that was read within the last minutes. */
export const getContentBlock = (block: string) =>
  getContent<{ data?: unknown }>(EndpointConst.CMS_ONBOARDING_API + block);

const readOnboarding = (_: void, token: TokenRecord) =>
  get(EndpointConst.BASE_URL + EndpointConst.GET_ONBOARDING_DATA, token);

/** The slides of the first start, and the request that tells the server the time of a sign-in. */
export const onboarding = defineRequests('velmocore', {
  getOnboadingCountriesList: {
    command: 'GET_ONBOADING_COUNTRIES_LIST',
    slot: 'setOnboardingCountries',
    owner: 'everyone',
    send: readOnboarding,
  },
  getOnboadingData: {
    command: 'GET_ONBOADING_DATA',
    slot: 'getOnboardingData',
    owner: 'everyone',
    send: readOnboarding,
  },
  getOnboadingDataCMS: {
    command: 'GET_ONBOADING_DATA_CMS',
    slot: 'getOnboardingDataCMS',
    owner: 'everyone',
    take: 'every',
    token: 'none',
    send: getContentBlock,
  },
  updateLoginTimeStamp: {
    command: 'GET_LOGIN_TIMESTAMP',
    send: (_, token) => post(EndpointConst.BASE_URL + EndpointConst.GET_LOGIN_TIME_STAMP, token),
  },
});

export const { getOnboadingDataCMS, updateLoginTimeStamp } = onboarding.commands;
