import { hasLists } from '@/base/helpers/json';
import type { RootState } from '@/base/store/state';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, type TokenRecord } from '@/server/network/send';
import { recordUrl, queryWithEmptyValues } from '@/server/network/url';

/** An activity: an order, a visit, a prescription or a lab report that the user is waiting for. */
export interface ActivityItem {
  id: string;
  type: string;
  status?: string;
  displayStatus?: string;
  formattedDate?: string;
  formattedTime?: string;
  /** The time of the visit. */
  date?: string;
  userName?: string;
  /** From here on: for visits and lab results. */
  appointmentType?: string;
  /** The amount that the patient pays at the visit itself, in the main unit of the currency. */
  dueThere?: string;
  doctorName?: string;
  displayDoctorName?: string;
  specialization?: string;
  displaySpecialization?: string;
  doctorProfileURLMobile?: string;
  /** From here on: for orders. */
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
  listOfProducts?: (string | { name?: string })[];
  rxOrder?: boolean;
  erxId?: string;
  /** From here on: for care at home. */
  bookingId?: string;
  imageIcon?: string;
  /** The part of the day: its name in the user's language, or a code such as "MORNING". */
  schedule?: string;
  /** For lab reports: the number of expected results, and of available ones. */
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

const getUrl = (path: string) => EndpointConst.BASE_URL + path;

type BannerPosition = '' | '_TOP' | '_MIDDLE' | '_BOTTOM' | '_QUICKBOOKING';
const createBannerSender = (position: BannerPosition) => (_: void, token: TokenRecord) =>
  get(getUrl(EndpointConst[`HOME_BANNER${position}`]), token);
const sendHomeScreenBanner = (params: object | undefined, token: TokenRecord): Promise<BannerPage> =>
  get(getUrl(EndpointConst.HOME_SCREEN_BANNER) + queryWithEmptyValues(params), token);

/** The requests for activities, and for the banners of the home screens. */
export const banners = defineRequests('teleconsultant', {
  getBanners: { command: 'GET_BANNERS', slot: 'getBanners', send: createBannerSender('') },
  getBannersTop: { command: 'GET_BANNERS_TOP', slot: 'getBannersTop', send: createBannerSender('_TOP') },
  getBannersMiddle: {
    command: 'GET_BANNERS_MIDDLE',
    slot: 'getBannersMiddle',
    send: createBannerSender('_MIDDLE'),
  },
  getBannersBottom: {
    command: 'GET_BANNERS_BOTTOM',
    slot: 'getBannersBottom',
    send: createBannerSender('_BOTTOM'),
  },
  getBannersQuickBooking: {
    command: 'GET_BANNERS_QUICK_BOOKING',
    slot: 'getBannersQuickBooking',
    send: createBannerSender('_QUICKBOOKING'),
  },
  getBannersWeb: {
    command: 'GET_BANNERS_WEB',
    slot: 'getBannersWeb',
    send: ({ bannerId }: { bannerId: string }, token) =>
      get(getUrl(recordUrl(EndpointConst.HOME_BANNER_WEB, bannerId)), token),
  },
  getHomeScreenBanner: {
    command: 'GET_HOME_SCREEN_BANNER',
    slot: 'getHomeScreenBanner',
    take: 'every',
    send: sendHomeScreenBanner,
  },
  getPharmacyHomeScreenBanner: {
    command: 'GET_PHARMACY_HOME_SCREEN_BANNER',
    slot: 'getPharmacyHomeScreenBanner',
    take: 'every',
    send: sendHomeScreenBanner,
  },
  /** Medicines that are ordered as soon as they are prescribed. */
  getRxPreorder: {
    command: 'GET_RX_PRE_ORDER',
    slot: 'getRxPreOrder',
    send: (_: void, token) => get(getUrl('user-common-service/rxpreorder'), token),
  },
  getOrderAppointmentList: {
    command: 'GET_ORDER_APPOINTMENT_CARD',
    slot: 'getOrderAppointmentList',
    keepsDataOnFailure: true,
    isValid: hasLists('data', 'data.itemNames', 'data.listOfProducts'),
    send: (
      params: { allProfiles: string; pageSize: number } | undefined,
      token,
    ): Promise<{ data?: ActivityItem[] }> =>
      get(getUrl(EndpointConst.VELMO_APPOINTMENT_ORDER) + queryWithEmptyValues(params), token),
  },
});

export const { getOrderAppointmentList } = banners.commands;

/** The home screen always requests the whole family: another request would replace these activities in the store. */
export const wholeFamilyParams = { allProfiles: 'true', pageSize: 100 };

// A shared constant: with a new array each time, screens would render again at every change of the store.
const noItems: never[] = [];

export const areActivitiesLoaded = (state: RootState) => !!banners.slots.getOrderAppointmentList(state).data;

export const appointmentOrderDataSelector = () => (state: RootState) =>
  banners.slots.getOrderAppointmentList(state).data?.data ?? noItems;

/** @public */
export const getPharmacyHomeScreenBannerSelector = () => (state: RootState) =>
  banners.slots.getPharmacyHomeScreenBanner(state).data?.data?.template ?? noItems;
