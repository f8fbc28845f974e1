import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { asText, getTabScreenOpener, getScreenOpener, pickParams, type RedirectionTable } from '../opener';
import { encode, lastMatch, queryPart, withLastSegment, withoutQuery, type Pattern } from '../routeString';

const HOME = 'HOMECARE_HOME_PAGE';
const SERVICES = 'HOMECARE_SERVICES_PAGE';
const SEARCH = 'HOMECARE_SERVICE_SEARCH_PRODUCT_PAGE';
const { UPCOMING } = APPOINTMENT_TYPE;

/** Converts "blood-tests" to "Blood tests", the name in the catalogue. */
const toTitle = (segment = '') => encode(capitalizeFirstLetter(segment.replaceAll('-', ' ').trim()));

/** The segments of the path after "home-care/services/", or after another word instead of "services". */
const segmentsOf = (link: string) => withoutQuery(link).split('/').slice(2).filter(Boolean);

/** The route of a service, whose name and id are the last two segments. */
function getServiceRoute(segments: readonly string[]) {
  const [title, id] = segments.slice(-2);
  return title && id ? `HOMECARE_SERVICE_PRODUCT_DETAIL_PAGE?title=${toTitle(title)}&HISId=${id}` : SERVICES;
}

function getServicesRoute(link: string) {
  const segments = segmentsOf(link);
  if (segments.length > 1) return getServiceRoute(segments);
  if (!segments[0]) return SERVICES;
  if (queryPart(link)) return `${SEARCH}?title=${toTitle(segments[0])}&type=Packages&fromGlobalSearch=true`;
  return `HOMECARE_PRODUCT_CATEGORY_PAGE?category=${toTitle(segments[0])}`;
}

function getSearchRoute(link: string) {
  const segments = segmentsOf(link);
  if (segments.length === 2) return getServiceRoute(segments);
  const searchText = queryPart(link).split('=').at(-1);
  return searchText ? `${SEARCH}?query=${searchText}&fromGlobalSearch=true` : SERVICES;
}

const patterns: Pattern[] = [
  ['/services', getServicesRoute],
  ['/searchresult', getSearchRoute],
  ['/services/searchresult', link => getServiceRoute(segmentsOf(link).slice(1))],
  ['/my-cart', 'HOMECARE_SERVICE_CART_PRODUCT_PAGE'],
  ['/feedback', 'HOMECARE_FEEDBACK_PAGE'],
  ['/appointments/detail/', withLastSegment('HOMECARE_APPOINTMENT?id=', HOME)],
  ['/lp/', withLastSegment('HOME_DYNAMIC_LANDING_PAGE?lp=', HOME, encode)],
];

/** The route string of a home care link. Anything before "home-care", such as a language, is ignored. */
export const parseHomeCareDeepLinks = (link: string) =>
  lastMatch(patterns, link.slice(Math.max(0, link.indexOf('home-care'))), HOME);

const removeQuery = (text?: string) => text && withoutQuery(text);

export const HomeCareRedirection: RedirectionTable = {
  [HOME]: getTabScreenOpener('Home', 'HCLandingPage'),
  [SERVICES]: getScreenOpener('Explore'),
  HOMECARE_PRODUCT_CATEGORY_PAGE: getScreenOpener('ServiceAndPackageList', ({ category: categoryId }) => ({
    categoryId,
  })),
  HOMECARE_SERVICE_PRODUCT_DETAIL_PAGE: getScreenOpener('ServiceDetails', pickParams('title', 'HISId')),
  [SEARCH]: getScreenOpener('ServiceAndPackageList', link => ({
    ...pickParams('title', 'type', 'fromGlobalSearch')(link),
    search: link.query,
  })),
  HOMECARE_SERVICE_CART_PRODUCT_PAGE: getScreenOpener('HCCart'),
  HOMECARE_FEEDBACK_PAGE: getScreenOpener('CareFeedback'),
  HOMECARE_APPOINTMENT: getScreenOpener('HomecareAppointmentDetails', ({ id }) => ({
    id: removeQuery(asText(id)),
    selectedAppoinmentType: UPCOMING,
    orderType: UPCOMING,
  })),
  HOME_DYNAMIC_LANDING_PAGE: getTabScreenOpener('Home', 'DynamicLandingPageContainer', pickParams('lp')),
};
