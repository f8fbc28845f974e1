/*
 * Turns the text messages of the advisor's page into analytics events and calls to the app's
 * actions. Each text is parsed and sorted by its type, and a Console message goes on to the
 * handler with its name in lower case. The handlers share the variables of createAdvisorHandler,
 * so one message can depend on earlier ones. An answer or a location must arrive before the
 * navigation that leaves its page, and an analysis before the products with which it is stored.
 */
import {
  analyticsRevieveScreenView as report,
  analyticsReviveAddToWishList,
  analyticsReviveSelectItem,
  analyticsReviveViewItem,
  analyticsReviveViewItemList,
  analyticsSwapProduct,
} from '@/base/analytics/events/skinAdvisor';
import { GA_LOG_EVENT_SKIN_ADVISOR as EVENT } from '@/base/analytics/names/skinAdvisorEvents';
import { isRecord, parseJSON } from '@/base/helpers/json';
import { getOptionsValue, addAnswer, type Answers } from './answers';
import { getEventName, FIRST_PAGE, mapScreenName, POST_SELFIE } from './pages';
import { findOverall, type SkinSummary } from './summary';

type Payload = Record<string, unknown>;

/** The actions of the app that the advisor's page can request. */
export interface AdvisorActions {
  addToCart: (sku: string, product: object) => void;
  navigateToCheckout: () => void;
  postSummaryData: (summary: SkinSummary) => void;
  close: () => void;
}

/**
 * The number 0 counts as an id, but an empty string doesn't.
 */
const isId = (id: unknown): id is string | number =>
  typeof id === 'number' || (typeof id === 'string' && !!id);

/** The ids of all recommended products, without duplicates. */
function getSuggestedItems(products: unknown): { item_id: string | number }[] {
  const groups = Object.values(isRecord(products) ? products : {}).filter(isRecord);
  // An entry of a group may be one product or a list, and flat() accepts both. With am: [s1, s2]
  // and pm: s1, this gives s1, s2, s1.
  const recommended = groups.flatMap(group => Object.values(group).flat());
  // Entries that aren't records become false here, and isId then drops them together with missing
  // ids.
  const ids = recommended.map(product => isRecord(product) && product.id).filter(isId);
  // A Set keeps the order of first appearance, so s1, s2, s1 becomes s1, s2. The number 7 and the
  // text '7' would stay two ids.
  return [...new Set(ids)].map(item_id => ({ item_id }));
}

/** Returns a function that handles the messages of the advisor's page, and reports them. */
export function createAdvisorHandler(actions: AdvisorActions) {
  // This state lasts as long as the returned function, so one visit to the advisor needs one
  // handler.
  let page = 'start';
  let previousPage = '';
  let answers: Answers = {};
  let location: Payload = {};
  let summary: SkinSummary | undefined;

  // It reads the pages at the time of the call, so the result depends on whether page has already
  // changed.
  const getScreens = () => ({ screen_name: mapScreenName(page), referrer_page: mapScreenName(previousPage) });
  const describe = (data: Payload) => ({
    ...getScreens(),
    page_type: 'product listing page',
    data,
    currency: data.currency,
  });

  /** Reports the user's answer on the page that the user leaves. */
  function reportAnswer(payload: Payload) {
    // Pages without an event, such as the selfie page, are left without a report.
    const event = getEventName(page);
    if (!event) return;
    if (page === 'location')
      return report(event, { ...getScreens(), country: location.country, city: location.city });
    if (page !== 'recommendedProducts')
      return report(event, { ...getScreens(), option: getOptionsValue(answers, page) });
    // The product page has no stored answer. Its report is built from the payload of the
    // navigation instead.
    const isPopup = payload.source === 'expandedProductCard';
    report(event, {
      screen_name: isPopup ? 'product information popup' : 'recommended products',
      page_type: isPopup ? 'product information popup page' : 'product listing page',
      referrer_page: mapScreenName(previousPage),
      product_type: payload.item_category,
      skincare_routine: payload.routine,
    });
  }

  const handlers: Record<string, (payload: Payload, data: Payload) => void> = {
    re_start() {
      // The right side is read in full before anything is assigned, so previousPage gets the page
      // that was open before the restart.
      [previousPage, page, answers, summary] = [page, FIRST_PAGE, {}, undefined];
    },
    add_to_cart(product) {
      if (isId(product.item_id)) actions.addToCart(String(product.item_id), describe(product));
    },
    checkout: () => actions.navigateToCheckout(),
    view_item_list: payload => void analyticsReviveViewItemList(describe(payload)),
    page_navigation(payload) {
      const next = payload.destination_name;
      if (typeof next !== 'string') return;
      if (next === 'imageAnalysis')
        report(EVENT.POST_SELFIE_SELECTION, { ...getScreens(), option: 'continue' });
      // This must come before the pages change, because reportAnswer takes the page that is being
      // left from the shared state.
      reportAnswer(payload);
      [previousPage, page] = [page, next];
    },
    user_input_data(payload) {
      answers = addAnswer(answers, page, payload);
    },
    analysis_metric_more_info() {
      // Before an analysis, or after a restart, there is no summary: the list is then empty and
      // the score is 0.
      const others = summary?.findings?.filter(({ name }) => name && name !== 'overall') ?? [];
      report(EVENT.SKIN_ANALYSIS_METRIC_DETAILS, {
        screen_name: 'skin analysis metric details',
        // The details open above the current page.
        referrer_page: mapScreenName(page),
        overall_score: (summary && findOverall(summary)?.value) ?? 0,
        value: others.map(({ name }) => name).join(','),
      });
    },
    set_location(payload) {
      location = payload;
    },
    retake_selfie: () => report(EVENT.POST_SELFIE_SELECTION, { ...getScreens(), option: 'retake' }),
    swap_product: payload => void analyticsSwapProduct(describe(payload)),
    open_product_details(payload) {
      void analyticsReviveSelectItem(describe(payload));
      void analyticsReviveViewItem(describe(payload));
    },
    add_favourites: payload => void analyticsReviveAddToWishList(describe(payload)),
    // This message carries its content in data.data, so the payload is ignored. Without a summary
    // the spread adds nothing, and just the products are passed on.
    advisor_data: (_, data) =>
      actions.postSummaryData({
        ...summary,
        suggestedItems: getSuggestedItems(isRecord(data.data) && data.data.products),
      }),
  };

  return (text: string) => {
    const message = parseJSON(text);
    if (!isRecord(message)) return;
    const data = isRecord(message.data) ? message.data : {};
    if (message.type === 'Console') {
      const name = String(data.name).toLowerCase();
      // The check for own keys keeps a name such as 'constructor' from reaching a function that
      // the object inherits. A missing payload becomes an empty record, so handlers can read its
      // fields directly.
      if (Object.hasOwn(handlers, name)) handlers[name]!(isRecord(data.payload) ? data.payload : {}, data);
    } else if (message.type === 'SKIN_ANALYSIS') {
      report(EVENT.SCREEN_VIEW, { screen_name: POST_SELFIE });
      // A new analysis replaces the earlier summary as a whole.
      summary = data;
    } else if (message.type === 'CLOSE') {
      report(EVENT.MODAL_DISMISS, getScreens());
      actions.close();
    }
  };
}
