import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { getQueryParamValueFromUrl, isValidUrl } from '@/base/helpers/links';
import {
  encode,
  lastMatch,
  lastSegment,
  queryPart,
  withLastSegment,
  withoutQuery,
  type Pattern,
} from '../routeString';

const HOME = 'HOME_VIEW';

/** Capitalizes each word, removes the query, and encodes the text. */
function titleCase(text: string): string {
  const words = text.toLowerCase().split(' ');
  const title = words.map(word => word.slice(0, 1).toUpperCase() + word.slice(1)).join(' ');
  return encode(withoutQuery(title));
}

const replaceDashes = (segment: string) => segment.replaceAll('-', ' ');
const withIdSegment = (route: string) => withLastSegment(route, HOME, titleCase);

function generateDoctorListingDeepLink(link: string) {
  const speciality = lastSegment(link);
  if (!speciality) return HOME;
  const facilityType = getQueryParamValueFromUrl({ param: 'facilitytype', urlLink: link });
  const filter = facilityType && `&facilitytype=${facilityType}`;
  return `AT_DOCTOR_LISTING?speciality=${titleCase(replaceDashes(speciality))}${filter}`;
}

function generateDoctorFacilityListingDeepLink(link: string) {
  const segment = lastSegment(link);
  if (!segment.includes('list?type')) return `FACILITY_DETAIL?facilityId=${titleCase(segment)}`;
  const [name = '', id = ''] = link.split('/').slice(-3, -1);
  return `DOCTOR_FACILITY_LISTING?facilityName=${replaceDashes(name)}&facilityId=${id}`;
}

/** The website's page of a video call opens the visit. The weight programme has such a page without an appointment. */
function redirectToVisit(link: string) {
  const [, id] = /\/appointments\/([^/?]+)\/waitingroom/.exec(link) ?? [];
  return id ? `APPOINTMENT_DETAIL?appointmentId=${encode(id)}` : HOME;
}

const appointmentModes = ['All', 'In-Person', 'Video+Consultation', 'HOME'];

function redirectToAppointmentListing(link: string) {
  const [first = '', second = 'type=Upcoming'] = queryPart(link).split('&');
  const isKnown = appointmentModes.some(mode => first === `screen=${mode}`);
  return isKnown ? `APPOINTMENT_LISTING?${first}&${second}` : HOME;
}

const recordTabs = ['prescription', 'lab', 'scan'];

function redirectToRecordsScreen(link: string) {
  const query = queryPart(link);
  if (!query.includes('screen')) return HOME;
  const [tab = '', key] = ['screen', 'lnk'].map(param => getQueryParamValueFromUrl({ param, urlLink: link }));
  // A guest can open a lab report with the key that was sent in the link.
  if (key && App_Common_Configs.APP_CONFIG_FLAGS?.app_common.isGuestLabEnabled)
    return `RECORD_DETAIL?key=${key}`;
  return recordTabs.includes(tab) ? `MyRecords?${query}` : HOME;
}

const withQuery = (route: string, param: string, fallback: string) => (link: string) =>
  queryPart(link).includes(param) ? `${route}?${queryPart(link)}` : fallback;

const patterns: Pattern[] = [
  ['/d/', withLastSegment('AT_DOCTOR_DETAIL?doctor_name=', HOME)],
  ['/s/', generateDoctorListingDeepLink],
  ['/f/', generateDoctorFacilityListingDeepLink],
  ['/clinic-list', 'FACILITY_LIST'],
  ['/appointments/detail/', withIdSegment('APPOINTMENT_DETAIL?appointmentId=')],
  ['/waitingroom', redirectToVisit],
  ['/quickbooking', 'QUICK_BOOK_LANDING_PAGE'],
  ['/lp/', withLastSegment('AT_DYNAMIC_LANDING_PAGE?lp=', 'AT_DYNAMIC_LANDING_PAGE', encode)],
  ['instantgp/details', 'INSTANT_GP_DETAILS_LANDING_PAGE'],
  ['/packages', 'ALL_PACKAGELIST'],
  ['/packages/details/', withIdSegment('ALL_PACKAGEDETAILS?packageId=')],
  ['/appointments/list?screen=', redirectToAppointmentListing],
  ['/records?', redirectToRecordsScreen],
  ['/records/', withIdSegment('RECORD_DETAIL?encounterId=')],
  ['/speciality-list', 'ALL_SPECIALITIES'],
  ['/packages?category=', withQuery('CATEGORY_PACKAGE_LIST', 'category', HOME)],
  ['/clinic-list?facilityType=', withQuery('FACILITY_LIST_TYPE', 'facilityType', '')],
  ['wellness_roadmap', 'CDM_WELLNESS_ROADMAP_DASHBOARD'],
];

/** The route string of a link; "" if the link is a complete web URL without a match, which other families may know. */
export const parseATDeepLinks = (link: string) => lastMatch(patterns, link, isValidUrl(link) ? '' : HOME);
