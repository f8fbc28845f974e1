import { hasLists } from '@/base/helpers/json';
import type { RootState } from '@/base/store/state';
import { recordUrl, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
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
  /** What its patient pays where it takes place, in the currency. */
  dueThere?: string;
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

type Place = '' | '_TOP' | '_MIDDLE' | '_BOTTOM' | '_QUICKBOOKING';
const bannersAt = (place: Place) => (_: void, token: TokenRecord) =>
  get(at(EndpointConst[`HOME_BANNER${place}`]), token);
const homeScreen = (wanted: object | undefined, token: TokenRecord): Promise<BannerPage> =>
  get(at(EndpointConst.HOME_SCREEN_BANNER) + queryWithEmptyValues(wanted), token);

/** What is next for somebody, and banners of the homes. */
export const banners = defineRequests('teleconsultant', {
  getBanners: { command: 'GET_BANNERS', slot: 'getBanners', send: bannersAt('') },
  getBannersTop: { command: 'GET_BANNERS_TOP', slot: 'getBannersTop', send: bannersAt('_TOP') },
  getBannersMiddle: { command: 'GET_BANNERS_MIDDLE', slot: 'getBannersMiddle', send: bannersAt('_MIDDLE') },
  getBannersBottom: { command: 'GET_BANNERS_BOTTOM', slot: 'getBannersBottom', send: bannersAt('_BOTTOM') },
  getBannersQuickBooking: {
    command: 'GET_BANNERS_QUICK_BOOKING',
    slot: 'getBannersQuickBooking',
    send: bannersAt('_QUICKBOOKING'),
  },
  getBannersWeb: {
    command: 'GET_BANNERS_WEB',
    slot: 'getBannersWeb',
    send: ({ bannerId }: { bannerId: string }, token) =>
      get(at(recordUrl(EndpointConst.HOME_BANNER_WEB, bannerId)), token),
  },
  getHomeScreenBanner: {
    command: 'GET_HOME_SCREEN_BANNER',
    slot: 'getHomeScreenBanner',
    take: 'every',
    send: homeScreen,
  },
  getPharmacyHomeScreenBanner: {
    command: 'GET_PHARMACY_HOME_SCREEN_BANNER',
    slot: 'getPharmacyHomeScreenBanner',
    take: 'every',
    send: homeScreen,
  },
  /** Medicines that are ordered as soon as they are prescribed. */
  getRxPreorder: {
    command: 'GET_RX_PRE_ORDER',
    slot: 'getRxPreOrder',
    send: (_: void, token) => get(at('user-common-service/rxpreorder'), token),
  },
  getOrderAppointmentList: {
    command: 'GET_ORDER_APPOINTMENT_CARD',
    slot: 'getOrderAppointmentList',
    keepsDataOnFailure: true,
    isValid: hasLists('data', 'data.itemNames', 'data.listOfProducts'),
    send: (
      wanted: { allProfiles: string; pageSize: number } | undefined,
      token,
    ): Promise<{ data?: ActivityItem[] }> =>
      get(at(EndpointConst.VELMO_APPOINTMENT_ORDER) + queryWithEmptyValues(wanted), token),
  },
});

export const { getOrderAppointmentList } = banners.commands;

/** What the home shows. The answer to anything else would take its place there. */
export const ofWholeFamily = { allProfiles: 'true', pageSize: 100 };

// One list for all, or a screen that reads it would draw again at every change of the store.
const none: never[] = [];

export const areActivitiesKnown = (state: RootState) => !!banners.slots.getOrderAppointmentList(state).data;

export const appointmentOrderDataSelector = () => (state: RootState) =>
  banners.slots.getOrderAppointmentList(state).data?.data ?? none;

/** @public */
export const getPharmacyHomeScreenBannerSelector = () => (state: RootState) =>
  banners.slots.getPharmacyHomeScreenBanner(state).data?.data?.template ?? none;
