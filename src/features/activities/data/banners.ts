import type { RootState } from '@/base/store/state';
import { recordAt, wholeQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, type TokenRecord } from '@/server/network/send';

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

interface BannerPage {
  data?: { template?: Record<string, unknown>[] };
}

const at = (path: string) => EndpointConst.BASE_URL + path;
const read =
  <Answer = Record<string, unknown>>(path: () => string) =>
  (_: void, token: TokenRecord): Promise<Answer> =>
    get(at(path()), token);
const homeScreen = (wanted: object | undefined, token: TokenRecord): Promise<BannerPage> =>
  get(at(EndpointConst.HOME_SCREEN_BANNER) + wholeQuery(wanted), token);

/** Banners of the homes, and what is next for somebody. */
export const banners = requests('teleconsultant', {
  getBanners: {
    command: 'GET_BANNERS',
    signal: 'GET_BANNERS_API',
    slot: 'getBanners',
    send: read(() => EndpointConst.HOME_BANNER),
  },
  getBannersTop: {
    command: 'GET_BANNERS_TOP',
    signal: 'GET_BANNERS_TOP_API',
    slot: 'getBannersTop',
    send: read(() => EndpointConst.HOME_BANNER_TOP),
  },
  getBannersMiddle: {
    command: 'GET_BANNERS_MIDDLE',
    signal: 'GET_BANNERS_MIDDLE_API',
    slot: 'getBannersMiddle',
    send: read(() => EndpointConst.HOME_BANNER_MIDDLE),
  },
  getBannersBottom: {
    command: 'GET_BANNERS_BOTTOM',
    signal: 'GET_BANNERS_BOTTOM_API',
    slot: 'getBannersBottom',
    send: read(() => EndpointConst.HOME_BANNER_BOTTOM),
  },
  getBannersQuickBooking: {
    command: 'GET_BANNERS_QUICK_BOOKING',
    signal: 'GET_BANNERS_QUICK_BOOKING_API',
    slot: 'getBannersQuickBooking',
    send: read(() => EndpointConst.HOME_BANNER_QUICKBOOKING),
  },
  getBannersWeb: {
    command: 'GET_BANNERS_WEB',
    signal: 'GET_BANNERS_WEB_API',
    slot: 'getBannersWeb',
    send: ({ bannerId }: { bannerId: string }, token): Promise<Record<string, unknown>> =>
      get(at(recordAt(EndpointConst.HOME_BANNER_WEB, bannerId)), token),
  },
  /** Medicines that are ordered as soon as they are prescribed. */
  getRxPreorder: {
    command: 'GET_RX_PRE_ORDER',
    signal: 'GET_RX_PRE_ORDER_API',
    slot: 'getRxPreOrder',
    send: read(() => 'user-common-service/rxpreorder'),
  },
  getOrderAppointmentList: {
    command: 'GET_ORDER_APPOINTMENT_CARD',
    signal: 'GET_ORDER_APPOINTMENT_CARD_API',
    slot: 'getOrderAppointmentList',
    keepsLast: true,
    send: (
      wanted: { allProfiles: string; pageSize: number } | undefined,
      token,
    ): Promise<{ data?: ActivityItem[] }> =>
      get(at(EndpointConst.VELMO_APPOINTMENT_ORDER) + wholeQuery(wanted), token),
  },
  getHomeScreenBanner: {
    command: 'GET_HOME_SCREEN_BANNER',
    signal: 'GET_HOME_SCREEN_BANNER_API',
    slot: 'getHomeScreenBanner',
    serve: 'every',
    send: homeScreen,
  },
  getPharmacyHomeScreenBanner: {
    command: 'GET_PHARMACY_HOME_SCREEN_BANNER',
    signal: 'GET_PHARMACY_HOME_SCREEN_BANNER_API',
    slot: 'getPharmacyHomeScreenBanner',
    serve: 'every',
    send: homeScreen,
  },
});

export const {
  getBanners,
  getBannersTop,
  getBannersMiddle,
  getBannersBottom,
  getBannersQuickBooking,
  getBannersWeb,
  getRxPreorder,
  getOrderAppointmentList,
  getHomeScreenBanner,
  getPharmacyHomeScreenBanner,
} = banners.commands;

// One list for all, or a screen that reads it would draw again at every change of the store.
const none: never[] = [];

export const areActivitiesKnown = (state: RootState) => !!banners.slots.getOrderAppointmentList(state).data;

export const appointmentOrderDataSelector = () => (state: RootState) =>
  banners.slots.getOrderAppointmentList(state).data?.data ?? none;

export const getPharmacyHomeScreenBannerSelector = () => (state: RootState) =>
  banners.slots.getPharmacyHomeScreenBanner(state).data?.data?.template ?? none;
