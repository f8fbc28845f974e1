import { GA_LOG_EVENT_SKIN_ADVISOR as EVENT } from '@/base/analytics/names/skinAdvisorEvents';

/** A page of the advisor: its name in reports, and the event that reports its answer. */
interface Page {
  screen: string;
  event?: string;
}

const intro: Page = { screen: 'skincare intro', event: EVENT.SKINCARE_ADVISOR_START };

/** The pages by their names in lower case. */
const pages: Record<string, Page | undefined> = {
  start: intro,
  [intro.screen]: intro,
  skintype: { screen: 'skin type selection', event: EVENT.SKIN_TYPE_SELECTION },
  skinconcerns: { screen: 'skin concerns', event: EVENT.SKIN_CONCERNS_SELECTION },
  gender: { screen: 'gender selection', event: EVENT.GENDER_SELECTION },
  age: { screen: 'age selection', event: EVENT.AGE_SELECTION },
  location: { screen: 'location input', event: EVENT.LOCATION_SELECTION },
  selfieornot: { screen: 'pre selfie', event: EVENT.PRE_SELFIE_SELECTION },
  selfie: { screen: 'post selfie' },
  imageanalysis: { screen: 'skin analysis score' },
  conditions: { screen: 'skin pick matching condition', event: EVENT.SKIN_PICK_MATCHING_CONDITION },
  recommendedproducts: { screen: 'recommended products', event: EVENT.ADD_TO_CART },
};

export const FIRST_PAGE = intro.screen;
export const POST_SELFIE = 'post selfie';

/** Unknown pages keep their names. */
export const mapScreenName = (page: string) => pages[page.toLowerCase()]?.screen ?? page;
export const getEventName = (page: string) => pages[page.toLowerCase()]?.event;
