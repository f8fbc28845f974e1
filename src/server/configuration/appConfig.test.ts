import { createAppStore } from '@/base/store/create';
import { store } from '@/base/store/handle';
import { userPreferencesCreators, userPreferencesPart } from '@/base/store/slices/userPreferences';
import { sendRequest } from '@/server/network/wrapper';
import { startApplication } from '../../../testing/application';
import * as config from './appConfig';

const keep = (data: object[] | null) =>
  store.dispatch(config.appConfig.signals.getAppConfig.success({ data }));
const now = <Value>(select: (state: ReturnType<typeof store.getState>) => Value) => select(store.getState());

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
});
beforeEach(() => {
  store.dispatch(config.appConfig.signals.getAppConfig.clear());
  store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
});

test('without a list everything has its default', () => {
  expect(now(config.appConfigSelector)).toBeNull();
  expect(now(config.availablePaymentOptionsSelector)).toEqual([]);
  expect(now(config.cartRecommendationSelector)).toBeNull();
  expect(now(config.checkoutPromotionBreakdownSelector)).toBe(true);
  expect(now(config.appConfigCurrencySelector)).toBe('AED');
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  expect(now(config.appConfigCurrencySelector)).toBe('SAR');
});

test('an entry out of force still counts as a reason, not as a recommendation', () => {
  const reason = { name: 'reason_return', active: 'false', value: 'Damaged' };
  keep([
    reason,
    { name: 'cart_recommendation_data', active: 'false', value: 'carousel' },
    { name: 'product_not_found_recommendation_data', active: 'false', value: 'carousel' },
    { name: 'checkout_promotion_breakdown_flag', active: 'false', value: 'no' },
  ]);
  expect(now(config.returnOrderReason)).toEqual([reason]);
  expect(now(config.returnOrderReason)).toBe(now(config.returnOrderReason));
  expect(now(config.cartRecommendationSelector)).toBeNull();
  expect(now(config.productNotFoundRecommendationSelector)).toBe('carousel');
  expect(now(config.checkoutPromotionBreakdownSelector)).toBe(false);
  expect(now(config.appConfigCurrencySelector)).toBeUndefined();
});

test('asking for one entry leaves the kept list whole', async () => {
  await sendRequest(config.getAppConfig);
  const kept = now(config.appConfigSelector)!;
  const { data } = await sendRequest(config.getSpecificAppConfig, { params: { name: 'secure_points' } });
  expect(data).toHaveLength(1);
  expect(now(config.appConfigSelector)).toBe(kept);
});

test.each([[[]], [null]])('an answer with %j is one, but the kept list stays', async data => {
  const good = [{ name: 'currency', value: 'SAR' }];
  for (const kept of [null, good]) {
    if (kept) keep(kept);
    jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(Response.json({ data }));
    await expect(sendRequest(config.getAppConfig)).resolves.toBeDefined();
    expect(now(config.appConfigSelector)).toEqual(kept);
  }
});

test.each([
  ['a list with something else where an entry belongs', [7]],
  ['entries without a name', [{ value: '1' }]],
  ['a record', { name: 'currency' }],
])(
  '%s takes the place of no configuration, and counts as none when an earlier run has kept it',
  async (_, data) => {
    const good = [{ name: 'currency', value: 'SAR' }];
    keep(good);
    jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(Response.json({ data }));
    await expect(sendRequest(config.getAppConfig)).rejects.toThrow('another shape');
    expect(now(config.appConfigSelector)).toEqual(good);

    const kept = new Map([['velmocore.AppConfig', JSON.stringify({ finished: true, data: { data } })]]);
    const file = {
      keys: () => [...kept.keys()],
      get: (name: string) => kept.get(name),
      set() {},
      remove() {},
    };
    const next = createAppStore({
      slices: [userPreferencesPart],
      answers: [...kept.keys()],
      open: async () => file as never,
    });
    await new Promise<void>(opened => next.persistor.subscribe(opened));
    expect(config.appConfigSelector(next.store.getState())).toBeNull();
  },
);
