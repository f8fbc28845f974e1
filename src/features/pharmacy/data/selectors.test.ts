import { openSession, startApplication } from '../../../../testing/application';
import { store } from '@/base/store/handle';
import { ask } from '@/server/network/wrapper';
import { aroundCart } from './aroundCart';
import { categories } from './categories';
import { landing } from './landing';
import { pharmacySelectors } from './selectors';
import { trackNow } from './tracking';

beforeAll(async () => {
  await startApplication();
  await openSession('501000007');
});

type Case = [name: keyof typeof pharmacySelectors, missing: unknown, asked: () => Promise<unknown>];

test.each<Case>([
  ['getTopDealsSelector', [], () => ask(landing.commands.getTopDeals)],
  [
    'getVendureCategoryTreeSelector',
    [],
    () => ask(categories.commands.getVendureCategoryTree, { params: { languageCode: 'en' } }),
  ],
  ['cartMarketBannerSelector', [], () => ask(aroundCart.commands.getCartMarketingBanner)],
  ['getCartDataSelector', null, () => ask(aroundCart.commands.getCartInfo)],
  [
    'trackPackageSelector',
    {},
    () => ask(trackNow, { params: { orderNumbers: [{ orderNo: 'T700101', qmxOrderId: '700101' }] } }),
  ],
])('%s reads what was answered last', async (name, missing, asked) => {
  const read = () => pharmacySelectors[name]()(store.getState());
  expect(read()).toEqual(missing);
  await asked();
  expect(read()).not.toEqual(missing);
  expect(read()).toBe(read());
});
