import { connectStore, type Persistor, type Store } from '@/base/store/store';
import { isRTL, setUpLanguages, updateLocaleCheck } from './language';
import { getLocalizedText, currentLanguage, type TextKey } from './text';

const steps: string[] = [];
let flush: () => Promise<void>;

jest.mock('@/platform/restart', () => ({ restartApplication: async () => void mockSteps().push('restart') }));
jest.mock('@/platform/layoutDirection', () => ({
  setLayoutDirection: (rightToLeft: boolean) =>
    mockSteps().push(rightToLeft ? 'right to left' : 'left to right'),
}));
const mockSteps = () => steps;

const tables = {
  en: {
    'Cart.items_zero': 'nothing',
    'Cart.items_one': '{{count}} item',
    'Cart.items_other': '{{count}} items',
    'Cart.of': 'Cart of {{name}}',
  },
  ar: {
    'Cart.items_zero': 'لا منتجات',
    'Cart.items_one': 'منتج واحد',
    'Cart.items_two': 'منتجان',
    'Cart.items_few': '{{count}} منتجات',
    'Cart.items_many': '{{count}} منتجًا',
    'Cart.items_other': '{{count}} منتج',
    'Cart.of': 'سلة {{name}}',
  },
};
const text = (key: string, params?: object) => getLocalizedText(key as TextKey, { ...params });

beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  flush = async () => void steps.push('flush');
  connectStore({} as Store, { flush: () => flush() } as Persistor);
  setUpLanguages({
    texts: { en: async () => ({ default: tables.en }), ar: async () => ({ default: tables.ar }) },
    preloadData: async () => void steps.push('preloadData'),
  });
  await updateLocaleCheck(undefined, false);
  steps.length = 0;
});

test.each([
  [undefined, 'en', false],
  ['en', 'en', false],
  ['ar', 'ar', true],
  ['fr', 'en', false],
])(
  'the stored language %s leads to %s texts, with a right-to-left layout: %s',
  async (storedLanguage, language, rightToLeft) => {
    await updateLocaleCheck(storedLanguage, false);
    expect(currentLanguage()).toBe(language);
    expect(isRTL()).toBe(rightToLeft);
    expect(text('Cart.of', { name: 'Mona' })).toBe(language === 'ar' ? 'سلة Mona' : 'Cart of Mona');
    expect(steps).toEqual([rightToLeft ? 'right to left' : 'left to right']);
  },
);

test('a new language is stored, and there is a second to report the change, before the app restarts', async () => {
  const change = updateLocaleCheck('ar', true);
  await jest.advanceTimersByTimeAsync(999);
  expect(currentLanguage()).toBe('en');
  expect(steps).toEqual(['right to left', 'flush', 'preloadData']);
  await jest.advanceTimersByTimeAsync(1);
  await change;
  expect(steps.at(-1)).toBe('restart');
});

test('if the new language can’t be stored, the app does not restart, and the caller gets no error', async () => {
  flush = () => Promise.reject(new Error('No room left'));
  await updateLocaleCheck('ar', true);
  expect(steps).toEqual(['right to left']);
  expect(text('Cart.of', { name: 'Mona' })).toBe('سلة Mona');
});

test('texts with numbers use the plural forms of the language', async () => {
  expect([0, 1, 2].map(count => text('Cart.items', { count }))).toEqual(['nothing', '1 item', '2 items']);
  await updateLocaleCheck('ar', false);
  expect([0, 1, 2, 3, 11, 100].map(count => text('Cart.items', { count }))).toEqual([
    'لا منتجات',
    'منتج واحد',
    'منتجان',
    '3 منتجات',
    '11 منتجًا',
    '100 منتج',
  ]);
});

test('a text that the user has typed is inserted unchanged', () => {
  expect(text('Cart.of', { name: '<b>{{count}}</b> $t(Cart.items)' })).toBe(
    'Cart of <b>{{count}}</b> $t(Cart.items)',
  );
});
