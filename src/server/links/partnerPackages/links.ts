import { asText, inTab, onTop, take, type DeepLinkParams, type RedirectionTable } from '../opener';
import { lastMatch, queryPart, withLastSegment, withoutQuery, type Pattern } from '../routeString';

const HOME = 'CAREVIA_HOME_PAGE';

const patterns: Pattern[] = [
  ['carevia/packages', link => `CAREVIA_PACKAGE_LIST?${queryPart(link)}`],
  ['carevia/packages/p/', withLastSegment('CAREVIA_PACKAGE_DETAIL?id=', HOME)],
  ['carevia/appointments/detail/', withLastSegment('CAREVIA_APPOINTMENT_DETAIL?id=', HOME)],
];

/** Of the partner clinics' packages. Empty for a link that only mentions them. */
export const parseCareviaDeepLinks = (link: string) =>
  lastMatch(patterns, link, /carevia\/?$/.test(withoutQuery(link)) ? HOME : '');

const withId = ({ id }: DeepLinkParams) => ({ id: withoutQuery(asText(id) ?? '') });

export const CareviaRedirections: RedirectionTable = {
  [HOME]: inTab('Home', 'DynamicLandingPageContainer', () => ({ lp: 'carevia' })),
  CAREVIA_PACKAGE_LIST: onTop('PackageListing', take('search', 'id', 'category')),
  CAREVIA_PACKAGE_DETAIL: onTop('PackageDetail', withId),
  CAREVIA_APPOINTMENT_DETAIL: onTop('PackageAppointmentDetails', withId),
};
