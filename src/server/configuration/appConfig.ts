import { createSelector } from 'reselect';
import { store } from '@/base/store/handle';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, type TokenRecord } from '@/server/network/send';
import type { RootState } from '@/base/store/state';
import { CURRENCY, type CountryCode } from '@/base/constants/app';
import { configValue, type AppConfigEntry, type ConfigName } from '@/base/helpers/appConfig';
import { queryWithEmptyValues } from '@/server/network/address';

type Answer = { data?: AppConfigEntry[] | null };

const readEntries = (params: { name?: string } | undefined, token: TokenRecord): Promise<Answer> =>
  get(
    EndpointConst.BASE_URL +
      EndpointConst.USER_COMMON_SERVICE_CONFIGURATION +
      (params ? queryWithEmptyValues(params) : ''),
    token,
  );

/** Readers look for an entry by its name, so a list with a nameless one would break them all. */
const isConfiguration = (answer?: Answer | null) =>
  answer?.data == null ||
  (Array.isArray(answer.data) && answer.data.every(entry => typeof entry?.name === 'string'));

/** An earlier version may have stored a broken answer, or an empty one. */
const isWhole = (answer?: Answer | null) => isConfiguration(answer) && answer?.data?.length !== 0;

/** Without any entry an answer takes the place of none: terms, reasons and the currency would be gone. */
const orLast = (answer: Answer): Answer =>
  answer.data == null || answer.data.length === 0
    ? (appConfig.slots.getAppConfig(store.getState()).data ?? {})
    : answer;

/** The remote configuration. The whole list is kept, and each answer of `getAppConfig` takes its place. */
export const appConfig = defineRequests('velmocore', {
  getAppConfig: {
    command: 'GET_APP_CONFIG',
    slot: 'AppConfig',
    owner: 'everyone',
    take: 'every',
    keepsDataOnFailure: true,
    send: readEntries,
    selectForStore: orLast,
    isValid: isWhole,
  },
  /** Single entries for one caller; the kept list stays as it is. */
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

const entriesNamed = (name: string) =>
  createSelector(appConfigSelector, entries => entries?.filter(entry => entry.name === name) ?? null);

export const feedbackQuestionnaireSelector = entriesNamed('feeback_questionnaire');
/** @public */
export const supportNumberSelector = entriesNamed('support_number');
export const returnOrderReason = entriesNamed('reason_return');
/** @public */
export const cancelOrderReason = entriesNamed('reason_cancellation');
export const returnPolicy = entriesNamed('ru_order_return_policy');
export const cancelPolicy = entriesNamed('ru_order_cancel_policy');

const none: AppConfigEntry[] = [];
const paymentOptions = entriesNamed('available_payment_option');
export const availablePaymentOptionsSelector = (state: RootState) => paymentOptions(state) ?? none;

const valueNamed = (name: ConfigName) => (state: RootState) =>
  configValue(appConfigSelector(state), name) || null;

/** @public */
export const productDetailRecommendationSelector = valueNamed('product_recommendation_data');
export const cartRecommendationSelector = valueNamed('cart_recommendation_data');
export const orderConfirmationRecommendationSelector = valueNamed('order_confirmation_recommendation_data');

const first = (state: RootState, name: string) =>
  appConfigSelector(state)?.find(entry => entry.name === name);

/** @public It counts whether it is in force or not. */
export const productNotFoundRecommendationSelector = (state: RootState) =>
  first(state, 'product_not_found_recommendation_data')?.value || null;

/** Until the configuration has come, prices are in the money of the country. */
export const appConfigCurrencySelector = (state: RootState) =>
  appConfigSelector(state)
    ? first(state, 'currency')?.value
    : (CURRENCY[state.userReducer.storedCountryCode as CountryCode] ?? CURRENCY.AE);

export function checkoutPromotionBreakdownSelector(state: RootState) {
  const flag = first(state, 'checkout_promotion_breakdown_flag');
  return !flag || flag.value === 'true';
}
