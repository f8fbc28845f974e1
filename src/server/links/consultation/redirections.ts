import { sendRequest } from '@/server/network/wrapper';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { accountHolderId, nextBookingPatientId } from '@/base/store/patient';
import { store } from '@/base/store/handle';
import { safeDecodeURIComponent } from '@/base/helpers/links';
import { checkEligibility, getCmsClinicDetails } from '@/server/network/featureCommands';
import { deeplinkNavigationTypeFunction, whileThere } from '../navigator';
import {
  asText,
  inTab,
  navigateWithTabBarAndIntermediate,
  onTop,
  take,
  type Redirection,
  type RedirectionTable,
} from '../opener';
import { withoutQuery } from '../routeString';
import { navigateAppointmentDetails, navigateAppointmentListing } from './appointments';
import { isId } from './ids';
import { getRecordDetailAndNavigate, navigateRecordsScreen } from './records';

const navigatePackageList = inTab('Home', 'PackageList', ({ category, name }) =>
  category || name
    ? { isCategory: true, categoryParam: category, categoryName: safeDecodeURIComponent(asText(name)) }
    : {},
);

/** The doctors of a clinic, which are listed by its name. */
const navigateDoctorFacilityList: Redirection = async ({ facilityId }) => {
  if (!isId(facilityId)) return;
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  const params = { facilityId, lat, long, pageSize: 1 };
  const { data } = await whileThere(
    sendRequest(getCmsClinicDetails, { params, timeoutMs: SHORT_TIMEOUT_MS }),
  );
  const clinic = data?.facilityDetails?.facilityAttributes;
  if (!clinic?.facilityName && !clinic?.facilityId) return;
  navigateWithTabBarAndIntermediate('Home', 'DoctorListing', {
    facilityid: clinic.facilityName,
    isFromFacility: true,
    from: 'clinicDetail',
    apiFacilityID: clinic.facilityId,
    isFromDeeplink: true,
  });
};

/** The care programme's roadmap, for members who may book its consultations. */
const checkCDMAppointmentEligibility: Redirection = async () => {
  // The account holder is the member, whoever's profile is in use.
  const userId = accountHolderId(store.getState());
  const answer = await whileThere(
    sendRequest(checkEligibility, { params: { userId }, timeoutMs: SHORT_TIMEOUT_MS }),
  );
  if (!answer.bookAppointmentEligibility) return;
  const { newCdmPatient: isNewUser, diagnoses: condition } = answer;
  deeplinkNavigationTypeFunction('CDMWellnessRoadMap', { isNewUser, condition });
};

const home = { lp: 'teleconsultation' };
const clinicList = onTop('ClinicListing', take('facilityType'));

export const TeleconsultantRedirection: RedirectionTable = {
  HOME_VIEW: inTab('Home', 'DynamicLandingPageContainer', () => home),
  AT_DOCTOR_DETAIL: onTop('DoctorBookAppointment', ({ doctor_name }) => ({
    id: withoutQuery(asText(doctor_name) ?? ''),
    profileId: nextBookingPatientId(store.getState()),
  })),
  AT_DOCTOR_LISTING: inTab('Home', 'DoctorListing', ({ speciality, facilitytype }) => ({
    // An Arabic name stands encoded in the link itself.
    title: safeDecodeURIComponent(asText(speciality)),
    facilitytype,
    isFromSpeciality: true,
  })),
  DOCTOR_FACILITY_LISTING: navigateDoctorFacilityList,
  FACILITY_DETAIL: onTop('ClinicDetails', ({ facilityId }) => ({ id: facilityId })),
  FACILITY_LIST: clinicList,
  FACILITY_LIST_TYPE: clinicList,
  APPOINTMENT_DETAIL: navigateAppointmentDetails,
  APPOINTMENT_LISTING: navigateAppointmentListing,
  QUICK_BOOK_LANDING_PAGE: onTop('QuickBooking'),
  AT_DYNAMIC_LANDING_PAGE: inTab('Home', 'DynamicLandingPageContainer', ({ lp }) => (lp ? { lp } : home)),
  INSTANT_GP_DETAILS_LANDING_PAGE: onTop('InformationView'),
  ALL_PACKAGELIST: navigatePackageList,
  CATEGORY_PACKAGE_LIST: navigatePackageList,
  ALL_PACKAGEDETAILS: onTop('PackageDetails', take('packageId')),
  MyRecords: navigateRecordsScreen,
  RECORD_DETAIL: getRecordDetailAndNavigate,
  ALL_SPECIALITIES: onTop('Specialities', take('mode')),
  CDM_WELLNESS_ROADMAP_DASHBOARD: checkCDMAppointmentEligibility,
};
