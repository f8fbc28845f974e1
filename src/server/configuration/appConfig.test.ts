import { createAppStore } from '@/base/store/create';
import { userPreferencesCreators, userPreferencesPart } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { startApplication } from '../../../testing/application';
import * as config from './appConfig';

const storeConfig = (data: object[] | null) =>
  store.dispatch(config.appConfig.signals.getAppConfig.success({ data }));
const selectNow = <Value>(select: (state: ReturnType<typeof store.getState>) => Value) =>
  select(store.getState());

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
});
beforeEach(() => {
  store.dispatch(config.appConfig.signals.getAppConfig.clear());
  store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
});

test('without a configuration all values have their defaults', () => {
  expect(selectNow(config.appConfigSelector)).toBeNull();
  expect(selectNow(config.availablePaymentOptionsSelector)).toEqual([]);
  expect(selectNow(config.cartRecommendationSelector)).toBeNull();
  expect(selectNow(config.checkoutPromotionBreakdownSelector)).toBe(true);
  expect(selectNow(config.appConfigCurrencySelector)).toBe('AED');
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  expect(selectNow(config.appConfigCurrencySelector)).toBe('SAR');
});

test('an inactive entry counts as a reason, but not as a recommendation', () => {
  const reason = { name: 'reason_return', active: 'false', value: 'Damaged' };
  storeConfig([
    reason,
    { name: 'cart_recommendation_data', active: 'false', value: 'carousel' },
    { name: 'product_not_found_recommendation_data', active: 'false', value: 'carousel' },
    { name: 'checkout_promotion_breakdown_flag', active: 'false', value: 'no' },
  ]);
  expect(selectNow(config.returnOrderReason)).toEqual([reason]);
  expect(selectNow(config.returnOrderReason)).toBe(selectNow(config.returnOrderReason));
  expect(selectNow(config.cartRecommendationSelector)).toBeNull();
  expect(selectNow(config.productNotFoundRecommendationSelector)).toBe('carousel');
  expect(selectNow(config.checkoutPromotionBreakdownSelector)).toBe(false);
  expect(selectNow(config.appConfigCurrencySelector)).toBeUndefined();
});

test('a request for one entry doesn’t change the stored list', async () => {
  await sendRequest(config.getAppConfig);
  const storedList = selectNow(config.appConfigSelector)!;
  const { data } = await sendRequest(config.getSpecificAppConfig, { params: { name: 'secure_points' } });
  expect(data).toHaveLength(1);
  expect(selectNow(config.appConfigSelector)).toBe(storedList);
});

test.each([[[]], [null]])('an answer with %j succeeds, but the stored list stays', async data => {
  const good = [{ name: 'currency', value: 'SAR' }];
  for (const storedList of [null, good]) {
    if (storedList) storeConfig(storedList);
    jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(Response.json({ data }));
    await expect(sendRequest(config.getAppConfig)).resolves.toBeDefined();
    expect(selectNow(config.appConfigSelector)).toEqual(storedList);
  }
});

test.each([
  ['a list with a number instead of an entry', [7]],
  ['entries without a name', [{ value: '1' }]],
  ['an object', { name: 'currency' }],
])(
  '%s doesn’t replace the configuration, and is ignored if an earlier run has stored it',
  async (_, data) => {
    const validList = [{ name: 'currency', value: 'SAR' }];
    storeConfig(validList);
    jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(Response.json({ data }));
    await expect(sendRequest(config.getAppConfig)).rejects.toThrow('another shape');
    expect(selectNow(config.appConfigSelector)).toEqual(validList);

    const storage = new Map([['velmocore.AppConfig', JSON.stringify({ finished: true, data: { data } })]]);
    const file = {
      keys: () => [...storage.keys()],
      get: (name: string) => storage.get(name),
      set() {},
      remove() {},
    };
    const nextRun = createAppStore({
      slices: [userPreferencesPart],
      storedSlots: [...storage.keys()],
      openStorage: async () => file as never,
    });
    await new Promise<void>(opened => nextRun.persistor.subscribe(opened));
    expect(config.appConfigSelector(nextRun.store.getState())).toBeNull();
  },
);
