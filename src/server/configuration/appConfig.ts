import { createSelector } from 'reselect';
import { getMarket } from '@/base/constants/markets';
import { configValue, type AppConfigEntry, type ConfigName } from '@/base/helpers/appConfig';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, type TokenRecord } from '@/server/network/send';
import { queryWithEmptyValues } from '@/server/network/url';

type Answer = { data?: AppConfigEntry[] | null };

const readEntries = (params: { name?: string } | undefined, token: TokenRecord): Promise<Answer> =>
  get(
    EndpointConst.BASE_URL +
      EndpointConst.USER_COMMON_SERVICE_CONFIGURATION +
      (params ? queryWithEmptyValues(params) : ''),
    token,
  );

/**
 * Whether the answer is a list in which every entry has a name. Selectors search by name, so others would crash them.
 */
const isConfiguration = (answer?: Answer | null) =>
  answer?.data == null ||
  (Array.isArray(answer.data) && answer.data.every(entry => typeof entry?.name === 'string'));

/** Returns the stored list in place of an empty answer, which would remove the terms, the reasons and the currency. */
const keepLastIfEmpty = (answer: Answer): Answer =>
  answer.data == null || answer.data.length === 0
    ? (appConfig.slots.getAppConfig(store.getState()).data ?? {})
    : answer;

/** The remote configuration. The store contains the whole list, and each answer of `getAppConfig` replaces it. */
export const appConfig = defineRequests('velmocore', {
  getAppConfig: {
    command: 'GET_APP_CONFIG',
    slot: 'AppConfig',
    owner: 'everyone',
    take: 'every',
    keepsDataOnFailure: true,
    send: readEntries,
    selectForStore: keepLastIfEmpty,
    isValid: isConfiguration,
  },
  /** Loads single entries for one caller. The stored list doesn't change. */
  getSpecificAppConfig: {
    command: 'GET_SPECIFIC_APP_CONFIG',
    slot: 'SpecificAppConfig',
    owner: 'everyone',
    showsLoader: true,
    send: readEntries,
    isValid: isConfiguration,
  },
  checkForAppUpdate: {
    command: 'CHECK_FOR_APP_UPDATE',
    slot: 'CheckForAppUpdate',
    owner: 'everyone',
    send: (_, token, { version }: { version: string }) =>
      get<{ data?: object }>(
        `${EndpointConst.BASE_URL}${EndpointConst.CHECK_FOR_APP_UPDATE_URL}?version=${version}&type=PATIENT`,
        token,
      ),
  },
});

export const { getAppConfig, getSpecificAppConfig, checkForAppUpdate } = appConfig.commands;

export const appConfigSelector = (state: RootState): AppConfigEntry[] | null =>
  appConfig.slots.getAppConfig(state).data?.data ?? null;

const selectEntries = (name: string) =>
  createSelector(appConfigSelector, entries => entries?.filter(entry => entry.name === name) ?? null);

export const feedbackQuestionnaireSelector = selectEntries('feeback_questionnaire');
/** @public */
export const supportNumberSelector = selectEntries('support_number');
export const returnOrderReason = selectEntries('reason_return');
/** @public */
export const cancelOrderReason = selectEntries('reason_cancellation');
export const returnPolicy = selectEntries('ru_order_return_policy');
export const cancelPolicy = selectEntries('ru_order_cancel_policy');

const noEntries: AppConfigEntry[] = [];
const paymentOptions = selectEntries('available_payment_option');
export const availablePaymentOptionsSelector = (state: RootState) => paymentOptions(state) ?? noEntries;

const selectValue = (name: ConfigName) => (state: RootState) =>
  configValue(appConfigSelector(state), name) || null;

/** @public */
export const productDetailRecommendationSelector = selectValue('product_recommendation_data');
export const cartRecommendationSelector = selectValue('cart_recommendation_data');
export const orderConfirmationRecommendationSelector = selectValue('order_confirmation_recommendation_data');

const findEntry = (state: RootState, name: string) =>
  appConfigSelector(state)?.find(entry => entry.name === name);

/** @public The value of this entry counts, even if the entry isn't active. */
export const productNotFoundRecommendationSelector = (state: RootState) =>
  findEntry(state, 'product_not_found_recommendation_data')?.value || null;

/** The currency of the prices. Until the configuration has arrived, this is the currency of the country. */
export const appConfigCurrencySelector = (state: RootState) =>
  appConfigSelector(state)
    ? findEntry(state, 'currency')?.value
    : getMarket(state.userReducer.storedCountryCode).currency;

export function checkoutPromotionBreakdownSelector(state: RootState) {
  const flag = findEntry(state, 'checkout_promotion_breakdown_flag');
  return !flag || flag.value === 'true';
}
