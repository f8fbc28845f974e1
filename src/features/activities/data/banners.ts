import type { RootState } from '@/base/store/state';
import { wholeQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get } from '@/server/network/send';

/** An order, visit, prescription or report that somebody waits for. */
export interface ActivityItem {
  id: string;
  type: string;
  status?: string;
  displayStatus?: string;
  formattedDate?: string;
  formattedTime?: string;
  /** When it is. */
  date?: string;
  userName?: string;
  /** Visits, and results of the laboratory. */
  appointmentType?: string;
  doctorName?: string;
  displayDoctorName?: string;
  specialization?: string;
  displaySpecialization?: string;
  doctorProfileURLMobile?: string;
  /** Orders. */
  orderDetails?: {
    id?: string;
    title?: string;
    shipment?: string;
    deliveryDetails?: { address?: string };
  };
  trackId?: string;
  deliveryTitle?: string;
  deliveryMethod?: string;
  itemNames?: string[];
  listOfProducts?: string[];
  rxOrder?: boolean;
  erxId?: string;
  /** Care at home. */
  bookingId?: string;
  imageIcon?: string;
  schedule?: string;
  /** How many results there will be, and are. */
  count?: number;
  completedCount?: number;
  extraLabData?: {
    encounterId?: string;
    patientId?: string;
    doctorId?: string;
    doctorName?: string;
    speciality?: string;
  };
}

const at = (path: string) => EndpointConst.BASE_URL + path;

/** What is next for somebody. */
export const banners = requests('teleconsultant', {
  getOrderAppointmentList: {
    command: 'GET_ORDER_APPOINTMENT_CARD',
    slot: 'getOrderAppointmentList',
    keepsLast: true,
    send: (
      wanted: { allProfiles: string; pageSize: number } | undefined,
      token,
    ): Promise<{ data?: ActivityItem[] }> =>
      get(at(EndpointConst.VELMO_APPOINTMENT_ORDER) + wholeQuery(wanted), token),
  },
});

export const { getOrderAppointmentList } = banners.commands;

// One list for all, or a screen that reads it would draw again at every change of the store.
const none: never[] = [];

export const areActivitiesKnown = (state: RootState) => !!banners.slots.getOrderAppointmentList(state).data;

export const appointmentOrderDataSelector = () => (state: RootState) =>
  banners.slots.getOrderAppointmentList(state).data?.data ?? none;
