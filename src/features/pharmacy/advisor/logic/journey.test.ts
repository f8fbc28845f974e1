/*
 * Plays the advisor's page by sending JSON texts to the function from followJourney. The outcome
 * is read in two places: the captured analytics events, and the mocks that stand for the app.
 * Messages build on the ones before them, so their order is part of each test.
 */
import { captureEvents } from '../../../../../testing/events';
import { followJourney } from './journey';

const outside = {
  addToCart: jest.fn(),
  navigateToCheckout: jest.fn(),
  postSummaryData: jest.fn(),
  close: jest.fn(),
};
let hear: ReturnType<typeof followJourney>;
// Each test gets a journey of its own, since pages, answers and findings are remembered inside it.
// The mocks live longer than that and have to be emptied.
beforeEach(() => {
  jest.clearAllMocks();
  hear = followJourney(outside);
});

const tell = (type: string, data?: object) => hear(JSON.stringify({ type, data }));
const log = (name: string, payload: object = {}) => tell('Console', { name, payload });
const go = (destination_name: string) => log('page_navigation', { destination_name });
const answer = (action: string, text_value = '', label = '') =>
  log('USER_INPUT_DATA', { action, text_value, label });

test('each page is told with what was answered there, and the page before it', () => {
  const events = captureEvents(() => {
    go('skinType');
    answer('Set skin_type', 'WIZARD');
    go('skinConcerns');
    // Acne is set twice and unset once, yet only redness is expected afterwards: one removal takes
    // away both entries. The unknown key must leave the list as it is.
    for (const action of ['Set acne_ui', 'Set redness_ui', 'Set acne_ui', 'Unset acne_ui', 'Set unknown'])
      answer(action);
    go('gender');
    answer('Set gender_ui', 'female');
    go('age');
    log('USER_INPUT_DATA', { action: 'Set age_ui', text_value: 34 });
    go('recommendedProducts');
  });
  expect(
    events.map(([name, fields]) => {
      // The fields come as pairs of name and value, and become an object here so that three of
      // them can be picked.
      const { screen_name, referrer_page, option } = Object.fromEntries(fields);
      return [name, screen_name, referrer_page, option];
    }),
  ).toEqual([
    ['skincare_advisor_start', 'skincare intro', '', ''],
    ['skin_type_selection', 'skin type selection', 'skincare intro', "I don't know"],
    ['skin_concerns_selection', 'skin concerns', 'skin type selection', 'redness'],
    ['gender_selection', 'gender selection', 'skin concerns', 'female'],
    ['age_selection', 'age selection', 'gender selection', '34'],
  ]);
});

test('what was found is kept with each product that was named, once', () => {
  const findings = [{ name: 'overall', value: 70 }];
  const products = {
    basic: { am: [{ id: 's1' }, { id: 's2' }], pm: { id: 's1' } },
    more: { all: [{ id: 7 }, {}] },
  };
  const advise = () => tell('Console', { name: 'advisor_data', data: { products } });
  const suggestedItems = [{ item_id: 's1' }, { item_id: 's2' }, { item_id: 7 }];
  advise();
  // From here on the findings are expected with the products, until the restart clears them.
  tell('SKIN_ANALYSIS', { findings });
  advise();
  // After a restart without a selfie, the findings of the first one aren't sent again.
  log('re_start');
  advise();
  expect(outside.postSummaryData.mock.calls).toEqual([
    [{ suggestedItems }],
    [{ findings, suggestedItems }],
    [{ suggestedItems }],
  ]);
});

test('a page that says nonsense makes nothing happen', () => {
  for (const text of [
    '',
    'null',
    '[]',
    '{"type":"Console"}',
    '{"type":"Console","data":{"name":"toString"}}',
  ])
    hear(text);
  // None of these is a usable id, so the cart must stay untouched.
  for (const item_id of ['', null, { sku: 1 }, undefined]) log('add_to_cart', { item_id });
  expect(Object.values(outside).flatMap(({ mock }) => mock.calls)).toEqual([]);
  // A numeric id is accepted, but reaches the cart as text.
  log('add_to_cart', { item_id: 21311 });
  expect(outside.addToCart).toHaveBeenCalledWith('21311', expect.anything());
});
