import { analyticsLabReportsDetailsClick } from '@/base/analytics/events/labReports';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { FOR_HOMECARE, LAB_REPORTS, WEIGHT_VISIT } from '@/base/helpers/activityTypes';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { familyMemberById } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { endedVisit } from '@/features/pharmacy/data/endedVisit';
import { sendRequest } from '@/server/network/sendRequest';
import { updateLabsOnHomeMarkReport } from '../data/activities';
import type { ActivityItem } from '../data/banners';

const { UPCOMING } = APPOINTMENT_TYPE;

function openLabResults({ completedCount = 0, count, extraLabData }: ActivityItem) {
  const { patientId = '', encounterId = '', doctorId, doctorName, speciality } = extraLabData ?? {};
  const isComplete = completedCount === count;
  const remainingReports = (count ?? 0) - completedCount;
  analyticsLabReportsDetailsClick({ remainingReports, totalLabTestsLength: count, doctorName });
  if (!isRoute('ReportsView') || !(completedCount > 0 || isComplete)) return;
  if (isComplete)
    sendRequest(updateLabsOnHomeMarkReport, { params: { patientId, userRecordId: encounterId } }).catch(
      () => {},
    );
  const patient = familyMemberById(patientId)(store.getState());
  navigationRef.navigate('ReportsView', {
    data: 'Lab Results',
    encounterId,
    participantId: doctorId,
    userProfile: patient && { resource: patient },
    Doctor_Name: doctorName,
    Speciality: speciality,
    referrerPage: GA_VELMO_HOME.ZEKO_HOMEPAGE,
  });
}

const openScreenByType: Record<string, (item: ActivityItem) => void> = {
  Appointment: ({ id }) =>
    navigationRef.navigate('MyAppointmentsDetails', {
      id,
      selectedAppoinmentType: UPCOMING,
      referrerPage: GA_TABBAR_EVENT.PAGE_VELMO_HOME,
    }),
  [FOR_HOMECARE]: ({ id: consignmentId, bookingId: id = '', orderDetails }) =>
    isRoute('HomecareAppointmentDetails') &&
    navigationRef.navigate('HomecareAppointmentDetails', {
      id,
      // The card is about one visit of the booking.
      consignmentId,
      serviceName: orderDetails?.title,
      selectedAppoinmentType: UPCOMING,
      orderType: UPCOMING,
    }),
  [LAB_REPORTS]: openLabResults,
  [WEIGHT_VISIT]() {
    const visit = endedVisit(store.getState());
    if (visit) navigationRef.navigate('MounjaroAppointmentSummary', visit);
  },
};

/** Opens the screen of an activity. Orders have none: they open a sheet. */
export const openActivity = (item: ActivityItem) =>
  Object.hasOwn(openScreenByType, item.type) && openScreenByType[item.type]!(item);
