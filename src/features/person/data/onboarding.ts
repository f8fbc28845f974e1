import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, getContent, post, type TokenRecord } from '@/server/network/send';

const readOnboarding = (_: unknown, token: TokenRecord) =>
  get(EndpointConst.BASE_URL + EndpointConst.GET_ONBOARDING_DATA, token);

/** A block of the content service. What has been read once is there at once. */
export const readBlock = (block: string) =>
  getContent<{ data?: unknown }>(EndpointConst.CMS_ONBOARDING_API + block);

/** What a person sees first, and the time at which somebody signed in. */
export const onboarding = requests('velmocore', {
  getOnboadingCountriesList: {
    command: 'GET_ONBOADING_COUNTRIES_LIST',
    signal: 'GET_ONBOADING_COUNTRIES_LIST_API',
    slot: 'setOnboardingCountries',
    owner: 'everyone',
    send: readOnboarding,
  },
  getOnboadingData: {
    command: 'GET_ONBOADING_DATA',
    signal: 'GET_ONBOADING_DATA_API',
    slot: 'getOnboardingData',
    owner: 'everyone',
    send: readOnboarding,
  },
  getOnboadingDataCMS: {
    command: 'GET_ONBOADING_DATA_CMS',
    signal: 'GET_ONBOADING_DATA_CMS_API',
    slot: 'getOnboardingDataCMS',
    owner: 'everyone',
    serve: 'every',
    token: 'none',
    send: readBlock,
  },
  updateLoginTimeStamp: {
    command: 'GET_LOGIN_TIMESTAMP',
    signal: 'GET_LOGIN_TIMESTAMP_API',
    send: (_, token) => post(EndpointConst.BASE_URL + EndpointConst.GET_LOGIN_TIME_STAMP, token),
  },
});

export const { getOnboadingCountriesList, getOnboadingData, getOnboadingDataCMS, updateLoginTimeStamp } =
  onboarding.commands;
