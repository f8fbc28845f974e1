import { hasLists } from '@/base/helpers/json';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, getContent, post, put } from '@/server/network/send';
import { buildUrl, recordUrl } from '@/server/network/url';
import { toUserId, type UserIdParam } from './userIdParam';

/** An option to choose. `text` is what is stored. Fields whose names end in "Ar" contain the Arabic texts. */
export interface HealthOption {
  text: string;
  textAr?: string;
  imageURL?: string;
  /** The options of a category, or the sign of a rhesus factor. */
  subValues?: string | string[];
  subValuesAr?: string[];
}
/** A question, or the texts and the picture of a page. */
export interface HealthQuestion {
  name: string;
  key?: string;
  title?: string;
  description?: string;
  ctaText?: string;
  url?: string;
  values?: HealthOption[] | null;
  [arabicField: `${string}Ar`]: string | undefined;
}

/** Which cards of the dashboard an account sees, by the keys of the cards. */
export type ViewConfig = Record<string, boolean>;

export interface LatestBodyMeasurement {
  height?: number | null;
  weight?: number | null;
}

const getV1Url = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_CONST + path;
const getV2Url = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_V2_CONST + path;
const getViewConfig = ({ body }: { body?: { viewConfig?: ViewConfig } }) => body?.viewConfig ?? {};

export const healthOnboarding = defineRequests('velmocore', {
  /** The questions are the same for everybody. */
  getHPOnboardingData: {
    command: 'GET_HP_ONBOARDING_DATA',
    slot: 'getHPOnboardingData',
    owner: 'everyone',
    take: 'every',
    send: (_: void, token): Promise<{ body?: { data?: HealthQuestion[] } }> =>
      getContent(EndpointConst.HP_URL + EndpointConst.GET_HEALTH_PROFILE_ONBOARDING_DATA, token),
    select: ({ body }: { body?: { data?: HealthQuestion[] } }) => body?.data ?? [],
    isValid: hasLists('body.data', 'body.data.values'),
    // Pages outside this repository read the questions from the preferences.
    onStored: (_: unknown, _command: object, { body }: { body?: { data?: HealthQuestion[] } }) =>
      body?.data && void store.dispatch(userPreferencesCreators.setHealthProfileConfig(body.data)),
  },
  /** Whether a person has begun a health profile. */
  getFirstTimeAccess: {
    command: 'GET_FIRST_TIME_ACCESS',
    slot: 'getFirstTimeAccess',
    send: (params: { userId: string }, token): Promise<{ body?: unknown }> =>
      get(buildUrl(getV1Url(EndpointConst.GET_FIRST_TIME_ACCESS_ENDPOINT), { ...params }), token),
  },
  /** The latest height and weight, as far as they are known. */
  getOnboardingSync: {
    command: 'GET_ONBOARDING_SYNC',
    slot: 'getOnboardingSync',
    send: (user: UserIdParam, token): Promise<{ body?: { bodyMeasurement?: LatestBodyMeasurement[] } }> =>
      get(recordUrl(getV2Url(EndpointConst.GET_ONBOARDING_SYNC), toUserId(user)), token),
    select: ({ body }: { body?: { bodyMeasurement?: LatestBodyMeasurement[] } }) =>
      body?.bodyMeasurement?.[0] ?? {},
  },
  getHPViewConfig: {
    command: 'GET_HP_VIEW_CONFIG',
    slot: 'getHpViewConfig',
    send: ({ userId }: { userId: string }, token): Promise<{ body?: { viewConfig?: ViewConfig } }> =>
      get(recordUrl(`${getV1Url(EndpointConst.GET_HP_VIEW_CONFIG)}/`, userId), token),
    select: getViewConfig,
  },
  /** Expects only the cards that change, and returns all cards. */
  postHPViewConfig: {
    command: 'POST_HP_VIEW_CONFIG',
    slot: 'postHpViewConfig',
    send: (
      params: { userId: string; viewConfig: ViewConfig },
      token,
    ): Promise<{ body?: { viewConfig?: ViewConfig } }> =>
      post(getV1Url(`update/${EndpointConst.GET_HP_VIEW_CONFIG}`), token, params),
    select: getViewConfig,
  },
  postSkinAISummary: {
    command: 'POST_SKIN_AI_SUMMARY',
    slot: 'postSkinAISummary',
    send: (params: object, token): Promise<unknown> =>
      put(EndpointConst.HP_URL + EndpointConst.POST_SKIN_AI_SUMMARY, token, params),
  },
});

export const {
  getHPOnboardingData,
  getFirstTimeAccess,
  getOnboardingSync,
  getHPViewConfig,
  postHPViewConfig,
} = healthOnboarding.commands;
