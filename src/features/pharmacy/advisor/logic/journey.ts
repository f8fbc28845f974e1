/*
 * Follows a visit to the advisor through the messages of its page, and answers them with analytics
 * events and calls to Outside. The function that followJourney returns parses a text and either
 * handles it by its type or, for Console, looks up a step by name. The steps read and replace the
 * same few variables, which is how an answer given earlier gets into the report of a page left
 * later. Nothing is reported for an answer when it arrives, only on navigation.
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
import { getOptionsValue, withInput, type Answers } from './answers';
import { getEventName, FIRST_PAGE, mapScreenName, POST_SELFIE } from './pages';
import { overallOf, type SkinSummary } from './summary';

type Payload = Record<string, unknown>;

/** What the advisor's page can ask the application to do. */
export interface Outside {
  addToCart: (sku: string, told: object) => void;
  navigateToCheckout: () => void;
  postSummaryData: (summary: SkinSummary) => void;
  close: () => void;
}

/**
 * Narrows unknown input to a usable id: any number, including 0, or a text that isn't empty.
 */
const isId = (id: unknown): id is string | number =>
  typeof id === 'number' || (typeof id === 'string' && !!id);

/** The ids of all products that were named, each once. */
function suggestedIn(products: unknown): { item_id: string | number }[] {
  // Anything but a record is treated as having no groups, so the result is an empty list and not
  // an error.
  const groups = Object.values(isRecord(products) ? products : {}).filter(isRecord);
  // Object.values gives the entries of a group, each a product or a list of them, and flat()
  // brings both to one level.
  const named = groups.flatMap(group => Object.values(group).flat());
  const ids = named.map(product => isRecord(product) && product.id).filter(isId);
  // Duplicates are dropped by value and type, and the first appearance sets the order: s1, s2, s1,
  // 7 gives s1, s2, 7.
  return [...new Set(ids)].map(item_id => ({ item_id }));
}

/** Returns a function for the messages of the advisor's page. It acts on them and reports them. */
export function followJourney(outside: Outside) {
  let page = 'start';
  // Empty until the first navigation or restart, so the first report has an empty referrer.
  let before = '';
  let answers: Answers = {};
  let place: Payload = {};
  let summary: SkinSummary | undefined;

  // A function and not a constant, because page and before change during the visit.
  const here = () => ({ screen_name: mapScreenName(page), referrer_page: mapScreenName(before) });
  const about = (data: Payload) => ({
    ...here(),
    page_type: 'product listing page',
    data,
    currency: data.currency,
  });

  /** What somebody has answered on the page that they leave. */
  function reportPage(payload: Payload) {
    const event = getEventName(page);
    if (!event) return;
    // The place comes from an earlier set_location message, not from the answers. Without one,
    // both fields are undefined.
    if (page === 'location') return report(event, { ...here(), country: place.country, city: place.city });
    if (page !== 'recommendedProducts')
      return report(event, { ...here(), option: getOptionsValue(answers, page) });
    // The same event serves the product list and the popup of a product, and the source in the
    // payload tells them apart.
    const isPopup = payload.source === 'expandedProductCard';
    report(event, {
      screen_name: isPopup ? 'product information popup' : 'recommended products',
      page_type: isPopup ? 'product information popup page' : 'product listing page',
      referrer_page: mapScreenName(before),
      product_type: payload.item_category,
      skincare_routine: payload.routine,
    });
  }

  const steps: Record<string, (payload: Payload, data: Payload) => void> = {
    re_start() {
      // Clearing the summary keeps old findings away from products that are advised after the
      // restart. The place is kept.
      [before, page, answers, summary] = [page, FIRST_PAGE, {}, undefined];
    },
    add_to_cart(product) {
      if (isId(product.item_id)) outside.addToCart(String(product.item_id), about(product));
    },
    checkout: () => outside.navigateToCheckout(),
    view_item_list: payload => void analyticsReviveViewItemList(about(payload)),
    page_navigation(payload) {
      const next = payload.destination_name;
      if (typeof next !== 'string') return;
      // Going to the analysis also means that the selfie was accepted, so this step can send two
      // events: this one, and the report of the page if it has one.
      if (next === 'imageAnalysis') report(EVENT.POST_SELFIE_SELECTION, { ...here(), option: 'continue' });
      reportPage(payload);
      // Both values change together and last, since the reports above still need the old ones.
      [before, page] = [page, next];
    },
    user_input_data(payload) {
      answers = withInput(answers, page, payload);
    },
    analysis_metric_more_info() {
      // The overall finding is left out of the names, as its value is reported separately as the
      // score.
      const others = summary?.findings?.filter(({ name }) => name && name !== 'overall') ?? [];
      report(EVENT.SKIN_ANALYSIS_METRIC_DETAILS, {
        screen_name: 'skin analysis metric details',
        // The details open over the current page.
        referrer_page: mapScreenName(page),
        overall_score: (summary && overallOf(summary)?.value) ?? 0,
        value: others.map(({ name }) => name).join(','),
      });
    },
    set_location(payload) {
      place = payload;
    },
    retake_selfie: () => report(EVENT.POST_SELFIE_SELECTION, { ...here(), option: 'retake' }),
    swap_product: payload => void analyticsSwapProduct(about(payload)),
    open_product_details(payload) {
      void analyticsReviveSelectItem(about(payload));
      void analyticsReviveViewItem(about(payload));
    },
    add_favourites: payload => void analyticsReviveAddToWishList(about(payload)),
    // The products are advised apart from the analysis, so the remembered summary is joined to
    // them here.
    advisor_data: (_, data) =>
      outside.postSummaryData({
        ...summary,
        suggestedItems: suggestedIn(isRecord(data.data) && data.data.products),
      }),
  };

  return (text: string) => {
    const message = parseJSON(text);
    if (!isRecord(message)) return;
    // Data that isn't a record counts as empty. A Console message then gets the name 'undefined',
    // which matches no step.
    const data = isRecord(message.data) ? message.data : {};
    if (message.type === 'Console') {
      const name = String(data.name).toLowerCase();
      if (Object.hasOwn(steps, name)) steps[name]!(isRecord(data.payload) ? data.payload : {}, data);
    } else if (message.type === 'SKIN_ANALYSIS') {
      report(EVENT.SCREEN_VIEW, { screen_name: POST_SELFIE });
      summary = data;
    } else if (message.type === 'CLOSE') {
      // The report is made before the app is asked to close the page.
      report(EVENT.MODAL_DISMISS, here());
      outside.close();
    }
  };
}
