import {
  asText,
  getTabScreenOpener,
  getScreenOpener,
  pickParams,
  type DeepLinkParams,
  type RedirectionTable,
} from '../opener';
import { lastMatch, queryPart, withLastSegment, withoutQuery, type Pattern } from '../routeString';

const HOME = 'CAREVIA_HOME_PAGE';

const patterns: Pattern[] = [
  ['carevia/packages', link => `CAREVIA_PACKAGE_LIST?${queryPart(link)}`],
  ['carevia/packages/p/', withLastSegment('CAREVIA_PACKAGE_DETAIL?id=', HOME)],
  ['carevia/appointments/detail/', withLastSegment('CAREVIA_APPOINTMENT_DETAIL?id=', HOME)],
];

/** The route string of a link to the partner clinics' packages; "" for a link that only mentions them. */
export const parseCareviaDeepLinks = (link: string) =>
  lastMatch(patterns, link, /carevia\/?$/.test(withoutQuery(link)) ? HOME : '');

const getIdParam = ({ id }: DeepLinkParams) => ({ id: withoutQuery(asText(id) ?? '') });

export const CareviaRedirections: RedirectionTable = {
  [HOME]: getTabScreenOpener('Home', 'DynamicLandingPageContainer', () => ({ lp: 'carevia' })),
  CAREVIA_PACKAGE_LIST: getScreenOpener('PackageListing', pickParams('search', 'id', 'category')),
  CAREVIA_PACKAGE_DETAIL: getScreenOpener('PackageDetail', getIdParam),
  CAREVIA_APPOINTMENT_DETAIL: getScreenOpener('PackageAppointmentDetails', getIdParam),
};
