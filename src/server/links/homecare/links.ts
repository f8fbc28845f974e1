import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { asText, inTab, onTop, take, type RedirectionTable } from '../opener';
import { encode, lastMatch, queryPart, withLastSegment, withoutQuery, type Pattern } from '../routeString';

const HOME = 'HOMECARE_HOME_PAGE';
const SERVICES = 'HOMECARE_SERVICES_PAGE';
const SEARCH = 'HOMECARE_SERVICE_SEARCH_PRODUCT_PAGE';
const { UPCOMING } = APPOINTMENT_TYPE;

/** "blood-tests" as "Blood tests", which is also how the catalogue knows it. */
const named = (segment = '') => encode(capitalizeFirstLetter(segment.replaceAll('-', ' ').trim()));

/** What follows "home-care/services/", or another word in its place. */
const segmentsOf = (link: string) => withoutQuery(link).split('/').slice(2).filter(Boolean);

/** A service has its name and its id at the end. */
function service(segments: readonly string[]) {
  const [title, id] = segments.slice(-2);
  return title && id ? `HOMECARE_SERVICE_PRODUCT_DETAIL_PAGE?title=${named(title)}&HISId=${id}` : SERVICES;
}

function category(link: string) {
  const segments = segmentsOf(link);
  if (segments.length > 1) return service(segments);
  if (!segments[0]) return SERVICES;
  if (queryPart(link)) return `${SEARCH}?title=${named(segments[0])}&type=Packages&fromGlobalSearch=true`;
  return `HOMECARE_PRODUCT_CATEGORY_PAGE?category=${named(segments[0])}`;
}

function found(link: string) {
  const segments = segmentsOf(link);
  if (segments.length === 2) return service(segments);
  const words = queryPart(link).split('=').at(-1);
  return words ? `${SEARCH}?query=${words}&fromGlobalSearch=true` : SERVICES;
}

const patterns: Pattern[] = [
  ['/services', category],
  ['/searchresult', found],
  ['/services/searchresult', link => service(segmentsOf(link).slice(1))],
  ['/my-cart', 'HOMECARE_SERVICE_CART_PRODUCT_PAGE'],
  ['/feedback', 'HOMECARE_FEEDBACK_PAGE'],
  ['/appointments/detail/', withLastSegment('HOMECARE_APPOINTMENT?id=', HOME)],
  ['/lp/', withLastSegment('HOME_DYNAMIC_LANDING_PAGE?lp=', HOME, encode)],
];

/** Of care at home. What stands before the family's name, such as a language, says nothing. */
export const parseHomeCareDeepLinks = (link: string) =>
  lastMatch(patterns, link.slice(Math.max(0, link.indexOf('home-care'))), HOME);

const bare = (text?: string) => text && withoutQuery(text);

export const HomeCareRedirection: RedirectionTable = {
  [HOME]: inTab('Home', 'HCLandingPage'),
  [SERVICES]: onTop('Explore'),
  HOMECARE_PRODUCT_CATEGORY_PAGE: onTop('ServiceAndPackageList', ({ category: categoryId }) => ({
    categoryId,
  })),
  HOMECARE_SERVICE_PRODUCT_DETAIL_PAGE: onTop('ServiceDetails', take('title', 'HISId')),
  [SEARCH]: onTop('ServiceAndPackageList', link => ({
    ...take('title', 'type', 'fromGlobalSearch')(link),
    search: link.query,
  })),
  HOMECARE_SERVICE_CART_PRODUCT_PAGE: onTop('HCCart'),
  HOMECARE_FEEDBACK_PAGE: onTop('CareFeedback'),
  HOMECARE_APPOINTMENT: onTop('HomecareAppointmentDetails', ({ id }) => ({
    id: bare(asText(id)),
    selectedAppoinmentType: UPCOMING,
    orderType: UPCOMING,
  })),
  HOME_DYNAMIC_LANDING_PAGE: inTab('Home', 'DynamicLandingPageContainer', take('lp')),
};
