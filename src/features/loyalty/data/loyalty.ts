import type { RootState } from '@/base/store/state';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, type TokenRecord } from '@/server/network/send';
import { getQuery, queryWithEmptyValues } from '@/server/network/url';

/** The points of a patient, as the points programme returns them. */
export interface PointsRecord {
  availablePoints?: number;
  currency?: string;
  amount?: number;
  email?: string;
  [field: string]: unknown;
}

declare module '@/server/network/commonService' {
  interface IdentityData {
    secureDetails?: PointsRecord & { cardNumber?: string; conversion?: number };
  }
}

/** An offer for members of the programme. */
export interface Coupon {
  campaignName?: string;
  campaignDesc?: string;
  imageUrl?: string;
  validTo?: string;
}

/** The programme's texts and pictures for a user, and whether the user has secured the points. */
export interface ProgrammeTerms {
  bannerImageNative?: string;
  extraPointBanner?: string;
  onboarded?: boolean;
  defaultTitle?: string;
  templates?: string[];
  message?: string;
}

interface OffersResponse {
  /** 200, or an error code: `data` is then an error message, or missing. */
  statusCode?: string | number;
  data?: (PointsRecord & { couponList?: Coupon[]; cardNumber?: string; cdid?: string }) | string;
}

export interface Question {
  question: string;
  /** The type "radio" allows one answer, all other types allow several. */
  type: string;
  message?: string;
  options: string[];
  validationText?: string;
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;
const getPatientUrl = (path: string, patientId: string) =>
  getUrl(path) + queryWithEmptyValues({ patientId: encodeURIComponent(patientId) });

/** Some answers contain the points directly, and not in `data`. */
type PointsAnswer = PointsRecord & { data?: PointsRecord | null };

/** Reads the points of a patient. There are none until the account is linked to the programme. */
export const readPoints = ({ patientId }: { patientId: string }, token: TokenRecord): Promise<PointsAnswer> =>
  get(getPatientUrl(EndpointConst.CHECK_REWARDIX_CUSTOMER, patientId), token);

/** The requests of the points programme. It expects mobile numbers without "+". */
export const loyalty = defineRequests('velmocore', {
  getLoyaltyCustomer: {
    command: 'GET_LOTALTY_CUSTOMER',
    slot: 'getLoyaltyData',
    owner: 'patient',
    send: readPoints,
    select: (answer: PointsAnswer): PointsRecord => answer.data ?? answer,
  },
  getLinkLoyalty: {
    command: 'GET_LINK_LOYALTY_ACCOUNT',
    slot: 'getLinkAccountStatus',
    owner: 'patient',
    // 409 and 6000 mean that the account isn't linked.
    send: (
      account: { patientId: string; emailId?: string },
      token,
    ): Promise<{ statusCode?: string | number; data?: PointsRecord | string }> =>
      post(getUrl(EndpointConst.LINK_REWARDIX_ACCOUNT), token, account),
  },
  getRequestSupportHelp: {
    command: 'GET_REQUEST_HELP',
    slot: 'genrateSupportTicket',
    send: (ticket: Record<string, string>, token): Promise<unknown> =>
      post(getUrl(EndpointConst.LOYALTY_REQUEST_HELP_API), token, ticket),
  },
  getLoyaltyOffers: {
    command: 'GET_LOYALTY_OFFERS',
    slot: 'getLoyaltyOffers',
    owner: 'patient',
    send: ({ patientId }: { patientId: string }, token): Promise<OffersResponse> =>
      get(getPatientUrl(EndpointConst.GET_COUPON_DETAILS, patientId), token),
  },
  getNewRewardix: {
    command: 'GET_NEW_REWARDIX',
    slot: 'getNewRewardix',
    send: (
      params: { userId: string; mobile: string; checkUserEligibility: 'TRUE' },
      token,
    ): Promise<{
      body?: {
        userEligibility?: boolean;
        secureRewardsResponse?: ProgrammeTerms;
      };
    }> => get(getUrl(EndpointConst.NEW_REWARDIX_CUSTOMER) + getQuery(params), token),
  },
  getSecureQuestioner: {
    command: 'GET_SECURE_QUESTIONER',
    slot: 'getSecureQuestiner',
    owner: 'everyone',
    send: (_: void, token): Promise<{ body?: { bannerImage?: string; data?: Question[] } }> =>
      get(getUrl(EndpointConst.GET_SECURE_QUESTIONER), token),
    requiredFields: 'body.data[].options',
  },
  getSecureAnswers: {
    command: 'GET_SECURE_ANSWERS',
    send: (
      params: { questionAnswers: { question: string; answers: string[] }[]; userId: string; mobile: string },
      token,
    ): Promise<{ success?: boolean }> => post(getUrl(EndpointConst.POST_SECURE_ANSWERS), token, params),
  },
});

export const {
  getLoyaltyCustomer,
  getLinkLoyalty,
  getRequestSupportHelp,
  getLoyaltyOffers,
  getNewRewardix,
  getSecureQuestioner,
  getSecureAnswers,
} = loyalty.commands;

/**
 * The latest answer of the points programme about a patient, or null.
 * @public
 */
export const loyaltyDataReducerDataSelector = () => (state: RootState) =>
  loyalty.slots.getLoyaltyCustomer(state).data ?? null;
