/*
 * Drives the handler with JSON texts, as the advisor's page does, and checks what comes out:
 * analytics events and calls to the app's actions. The order of the messages within a test counts,
 * because the handler remembers the page, the answers and the summary between them.
 */
import { captureEvents } from '../../../../../testing/events';
import { createAdvisorHandler } from './advisorMessages';

const actions = {
  addToCart: jest.fn(),
  navigateToCheckout: jest.fn(),
  postSummaryData: jest.fn(),
  close: jest.fn(),
};
let handleMessage: ReturnType<typeof createAdvisorHandler>;
// The mocks are shared by the tests, so their calls are cleared. A new handler starts at the first
// page again, without answers.
beforeEach(() => {
  jest.clearAllMocks();
  handleMessage = createAdvisorHandler(actions);
});

const sendMessage = (type: string, data?: object) => handleMessage(JSON.stringify({ type, data }));
const sendLog = (name: string, payload: object = {}) => sendMessage('Console', { name, payload });
const openPage = (destination_name: string) => sendLog('page_navigation', { destination_name });
const sendAnswer = (action: string, text_value = '', label = '') =>
  sendLog('USER_INPUT_DATA', { action, text_value, label });

test('each page is reported with its answer and the previous page', () => {
  const events = captureEvents(() => {
    openPage('skinType');
    sendAnswer('Set skin_type', 'WIZARD');
    openPage('skinConcerns');
    // The list grows to acne, redness, acne. Unsetting acne removes both of its entries, and the
    // unknown key changes nothing, so redness is left.
    for (const action of ['Set acne_ui', 'Set redness_ui', 'Set acne_ui', 'Unset acne_ui', 'Set unknown'])
      sendAnswer(action);
    openPage('gender');
    sendAnswer('Set gender_ui', 'female');
    openPage('age');
    // The age is sent as a number here, which sendAnswer doesn't allow, and is expected as the
    // text '34'.
    sendLog('USER_INPUT_DATA', { action: 'Set age_ui', text_value: 34 });
    // Leaving the age page reports its answer. The page opened here is never left, so it has no
    // event.
    openPage('recommendedProducts');
  });
  expect(
    events.map(([name, fields]) => {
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

test('the findings are stored with each recommended product, once', () => {
  const findings = [{ name: 'overall', value: 70 }];
  const products = {
    basic: { am: [{ id: 's1' }, { id: 's2' }], pm: { id: 's1' } },
    more: { all: [{ id: 7 }, {}] },
  };
  // The products are in the message's data field and not in a payload, so sendLog can't build this
  // message.
  const sendProducts = () => sendMessage('Console', { name: 'advisor_data', data: { products } });
  const suggestedItems = [{ item_id: 's1' }, { item_id: 's2' }, { item_id: 7 }];
  sendProducts();
  sendMessage('SKIN_ANALYSIS', { findings });
  sendProducts();
  // After a restart without a selfie, the findings of the first one aren't stored again.
  sendLog('re_start');
  sendProducts();
  expect(actions.postSummaryData.mock.calls).toEqual([
    [{ suggestedItems }],
    [{ findings, suggestedItems }],
    [{ suggestedItems }],
  ]);
});

test('invalid messages are ignored', () => {
  for (const text of [
    '',
    'null',
    '[]',
    '{"type":"Console"}',
    '{"type":"Console","data":{"name":"toString"}}',
  ])
    handleMessage(text);
  // JSON.stringify drops the undefined id, so that message arrives without the field.
  for (const item_id of ['', null, { sku: 1 }, undefined]) sendLog('add_to_cart', { item_id });
  expect(Object.values(actions).flatMap(({ mock }) => mock.calls)).toEqual([]);
  sendLog('add_to_cart', { item_id: 21311 });
  expect(actions.addToCart).toHaveBeenCalledWith('21311', expect.anything());
});
