import { safeDecodeURIComponent } from '@/base/helpers/links';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { accountHolderId, nextBookingPatientId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { checkEligibility, getCmsClinicDetails } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { deeplinkNavigationTypeFunction, unlessUserLeft } from '../navigator';
import {
  asText,
  getTabScreenOpener,
  navigateWithTabBarAndIntermediate,
  getScreenOpener,
  pickParams,
  type Redirection,
  type RedirectionTable,
} from '../opener';
import { withoutQuery } from '../routeString';
import { navigateAppointmentDetails, navigateAppointmentListing } from './appointments';
import { isSafeId } from './ids';
import { getRecordDetailAndNavigate, navigateRecordsScreen } from './records';

const navigatePackageList = getTabScreenOpener('Home', 'PackageList', ({ category, name }) =>
  category || name
    ? { isCategory: true, categoryParam: category, categoryName: safeDecodeURIComponent(asText(name)) }
    : {},
);

/** Opens the doctors of a clinic. The list needs the clinic's name, so the clinic is loaded first. */
const navigateDoctorFacilityList: Redirection = async ({ facilityId }) => {
  if (!isSafeId(facilityId)) return;
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  const params = { facilityId, lat, long, pageSize: 1 };
  const { data } = await unlessUserLeft(
    sendRequest(getCmsClinicDetails, { params, timeoutMs: SHORT_TIMEOUT_MS }),
  );
  const clinic = data?.facilityDetails?.facilityAttributes;
  if (!clinic?.facilityName && !clinic?.facilityId) return;
  navigateWithTabBarAndIntermediate('Home', 'DoctorListing', {
    facilityid: clinic.facilityName,
    localizedFacilityName: clinic.localizedFacilityName,
    isFromFacility: true,
    from: 'clinicDetail',
    apiFacilityID: clinic.facilityId,
    isFromDeeplink: true,
  });
};

/** Opens the roadmap of the care programme, if the member can book its consultations. */
const checkCDMAppointmentEligibility: Redirection = async () => {
  // The member is always the account holder, even if another patient is active.
  const userId = accountHolderId(store.getState());
  const answer = await unlessUserLeft(
    sendRequest(checkEligibility, { params: { userId }, timeoutMs: SHORT_TIMEOUT_MS }),
  );
  if (!answer.bookAppointmentEligibility) return;
  const { newCdmPatient: isNewUser, diagnoses: condition } = answer;
  deeplinkNavigationTypeFunction('CDMWellnessRoadMap', { isNewUser, condition });
};

const homeParams = { lp: 'teleconsultation' };
const clinicList = getScreenOpener('ClinicListing', pickParams('facilityType'));

export const TeleconsultantRedirection: RedirectionTable = {
  HOME_VIEW: getTabScreenOpener('Home', 'DynamicLandingPageContainer', () => homeParams),
  AT_DOCTOR_DETAIL: getScreenOpener('DoctorBookAppointment', ({ doctor_name }) => ({
    id: withoutQuery(asText(doctor_name) ?? ''),
    profileId: nextBookingPatientId(store.getState()),
  })),
  AT_DOCTOR_LISTING: getTabScreenOpener('Home', 'DoctorListing', ({ speciality, facilitytype }) => ({
    // The link contains an Arabic name in encoded form.
    title: safeDecodeURIComponent(asText(speciality)),
    facilitytype,
    isFromSpeciality: true,
  })),
  DOCTOR_FACILITY_LISTING: navigateDoctorFacilityList,
  FACILITY_DETAIL: getScreenOpener('ClinicDetails', ({ facilityId }) => ({ id: facilityId })),
  FACILITY_LIST: clinicList,
  FACILITY_LIST_TYPE: clinicList,
  APPOINTMENT_DETAIL: navigateAppointmentDetails,
  APPOINTMENT_LISTING: navigateAppointmentListing,
  QUICK_BOOK_LANDING_PAGE: getScreenOpener('QuickBooking'),
  AT_DYNAMIC_LANDING_PAGE: getTabScreenOpener('Home', 'DynamicLandingPageContainer', ({ lp }) =>
    lp ? { lp } : homeParams,
  ),
  INSTANT_GP_DETAILS_LANDING_PAGE: getScreenOpener('InformationView'),
  ALL_PACKAGELIST: navigatePackageList,
  CATEGORY_PACKAGE_LIST: navigatePackageList,
  ALL_PACKAGEDETAILS: getScreenOpener('PackageDetails', pickParams('packageId')),
  MyRecords: navigateRecordsScreen,
  RECORD_DETAIL: getRecordDetailAndNavigate,
  ALL_SPECIALITIES: getScreenOpener('Specialities', pickParams('mode')),
  CDM_WELLNESS_ROADMAP_DASHBOARD: checkCDMAppointmentEligibility,
};
