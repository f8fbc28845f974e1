/*
 * Checks which source fills a row, by reading it through an application that all tests share and
 * that records each request in `sent`. The number of requests shows whether the substitute was
 * read after the row's own source. Because the tests count requests, the cache and the record are
 * emptied before each one.
 */
import { clearCache } from '@/server/network/memoryCache';
import { openSession, startApplication } from '../../../../testing/application';
import { readCarousel, type CarouselRecord } from './readCarousel';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
  await openSession('501000000');
});
beforeEach(() => {
  clearCache();
  application.sent.length = 0;
});

/**
 * It has no `active` flag, so it is read only after the row's own source has yielded nothing.
 */
const substitute = { id: 'best-sellers', type: 'collection', title: { en: 'Best', ar: 'الأفضل' } };
const few = { id: '712', type: 'category', title: 'Few' };

// Each case ends with the expected title and the number of requests. Without any id nothing is
// sent, so the last case expects 0.
test.each<[string, CarouselRecord, string | undefined, number]>([
  [
    'the products of its own source',
    { source_id: '503', source_type: 'brand', fallBack: substitute },
    'Barakid',
    1,
  ],
  [
    'the products of the recommended source first',
    {
      source_id: '503',
      source_type: 'brand',
      velmoRecommendation: { id: '513', type: 'brandId', active: true },
    },
    'Lumeyra',
    1,
  ],
  [
    "the products of its own source if the recommendation isn't active",
    { source_id: '503', source_type: 'brand', velmoRecommendation: { id: '504', type: 'brand' } },
    'Barakid',
    1,
  ],
  [
    "the substitute if its own source doesn't exist",
    { title: 'Gone', source_id: '999', source_type: 'brand', fallBack: substitute },
    'Best',
    2,
  ],
  [
    'the substitute under its own title if the substitute has none',
    { title: 'Gone', source_id: '999', source_type: 'brand', fallBack: { ...substitute, title: undefined } },
    'Gone',
    2,
  ],
  [
    'nothing if the substitute has too few products',
    { source_id: '999', source_type: 'brand', fallBack: few },
    undefined,
    2,
  ],
  ['nothing without a source', {}, undefined, 0],
])('a row shows %s', async (_, record, title, requests) => {
  const row = await readCarousel(record, 'DXB');
  // An undefined title stands for an empty row, so title and products are checked together.
  expect([row.title, row.products.length > 0]).toEqual([title, title !== undefined]);
  expect(application.sent).toHaveLength(requests);
});

test('a row that was read a moment ago isn’t read again', async () => {
  const record = { id: '503', type: 'brand' };
  expect(await readCarousel(record, 'DXB')).toEqual(await readCarousel(record, 'DXB'));
  expect(application.sent).toHaveLength(1);
});

// With a substitute, its own failing read rejects. Without one, the error kept from the first read
// is thrown.
test.each([
  ['with a substitute', substitute],
  ['without one', undefined],
])('a row that can’t be read fails instead of being empty, %s', async (_, fallBack) => {
  application.setOnline(false);
  await expect(readCarousel({ id: '503', type: 'brand', fallBack }, 'DXB')).rejects.toBeTruthy();
  // The application is shared, so it has to be online again for whatever runs next.
  application.setOnline(true);
});
