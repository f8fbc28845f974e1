import { hasLists } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { buildUrl, recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, getContent, post, put } from '@/server/network/send';
import { idOf, type Whose } from './whose';

/** What can be chosen. It is stored by `text`; a field with "Ar" behind its name is its twin in Arabic. */
export interface HealthOption {
  text: string;
  textAr?: string;
  imageURL?: string;
  /** For a category its options, for a rhesus factor its sign. */
  subValues?: string | string[];
  subValuesAr?: string[];
}
/** A question, or the words and the picture of a page. */
export interface HealthQuestion {
  name: string;
  key?: string;
  title?: string;
  description?: string;
  ctaText?: string;
  url?: string;
  values?: HealthOption[] | null;
  [twin: `${string}Ar`]: string | undefined;
}

/** Which cards of the dashboard an account sees, by the key of each. */
export type ViewConfig = Record<string, boolean>;

export interface BodyNow {
  height?: number | null;
  weight?: number | null;
}

const firstAt = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_CONST + path;
const secondAt = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_V2_CONST + path;
const viewOf = ({ body }: { body?: { viewConfig?: ViewConfig } }) => body?.viewConfig ?? {};

export const firstQuestions = defineRequests('velmocore', {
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
    // Pages outside this repository read the questions there.
    onStored: (_: unknown, _command: object, { body }: { body?: { data?: HealthQuestion[] } }) =>
      body?.data && void store.dispatch(userPreferencesCreators.setHealthProfileConfig(body.data)),
  },
  /** Whether somebody has begun a health profile. */
  getFirstTimeAccess: {
    command: 'GET_FIRST_TIME_ACCESS',
    slot: 'getFirstTimeAccess',
    send: (whose: { userId: string }, token): Promise<{ body?: unknown }> =>
      get(buildUrl(firstAt(EndpointConst.GET_FIRST_TIME_ACCESS_ENDPOINT), { ...whose }), token),
  },
  /** The latest height and weight, as far as they are known. */
  getOnboardingSync: {
    command: 'GET_ONBOARDING_SYNC',
    slot: 'getOnboardingSync',
    send: (whose: Whose, token): Promise<{ body?: { bodyMeasurement?: BodyNow[] } }> =>
      get(recordUrl(secondAt(EndpointConst.GET_ONBOARDING_SYNC), idOf(whose)), token),
    select: ({ body }: { body?: { bodyMeasurement?: BodyNow[] } }) => body?.bodyMeasurement?.[0] ?? {},
  },
  getHPViewConfig: {
    command: 'GET_HP_VIEW_CONFIG',
    slot: 'getHpViewConfig',
    send: ({ userId }: { userId: string }, token): Promise<{ body?: { viewConfig?: ViewConfig } }> =>
      get(recordUrl(`${firstAt(EndpointConst.GET_HP_VIEW_CONFIG)}/`, userId), token),
    select: viewOf,
  },
  /** Takes the cards that change, and gives all of them. */
  postHPViewConfig: {
    command: 'POST_HP_VIEW_CONFIG',
    slot: 'postHpViewConfig',
    send: (
      changed: { userId: string; viewConfig: ViewConfig },
      token,
    ): Promise<{ body?: { viewConfig?: ViewConfig } }> =>
      post(firstAt(`update/${EndpointConst.GET_HP_VIEW_CONFIG}`), token, changed),
    select: viewOf,
  },
  postSkinAISummary: {
    command: 'POST_SKIN_AI_SUMMARY',
    slot: 'postSkinAISummary',
    send: (advice: object, token): Promise<unknown> =>
      put(EndpointConst.HP_URL + EndpointConst.POST_SKIN_AI_SUMMARY, token, advice),
  },
});

export const {
  getHPOnboardingData,
  getFirstTimeAccess,
  getOnboardingSync,
  getHPViewConfig,
  postHPViewConfig,
} = firstQuestions.commands;
