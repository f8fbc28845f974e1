import type { RootState } from '@/base/store/state';
import { getQuery, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, type TokenRecord } from '@/server/network/send';

/** The points of a patient, as the programme keeps them. */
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

/** An offer for members. */
export interface Coupon {
  campaignName?: string;
  campaignDesc?: string;
  imageUrl?: string;
  validTo?: string;
}

/** What the programme offers to somebody, and whether they have secured their points. */
export interface ProgrammeTerms {
  bannerImageNative?: string;
  extraPointBanner?: string;
  onboarded?: boolean;
  defaultTitle?: string;
  templates?: string[];
  message?: string;
}

interface Coupons {
  /** "200", or the code that says why not: `data` is a text then. */
  statusCode?: string;
  data?: (PointsRecord & { couponList?: Coupon[]; cardNumber?: string; cdid?: string }) | string;
}

export interface Question {
  question: string;
  /** "radio" takes one option, any other several. */
  type: string;
  message?: string;
  options: string[];
  validationText?: string;
}

const at = (path: string) => EndpointConst.BASE_URL + path;
const ofPatient = (path: string, patientId: string) =>
  at(path) + queryWithEmptyValues({ patientId: encodeURIComponent(patientId) });

/** Reads somebody's points. There are none until the account is linked. */
export const readPoints = (
  { patientId }: { patientId: string },
  token: TokenRecord,
): Promise<{ data?: PointsRecord | null }> =>
  get(ofPatient(EndpointConst.CHECK_REWARDIX_CUSTOMER, patientId), token);

/** The points programme. Mobile numbers stand without their "+". */
export const loyalty = defineRequests('velmocore', {
  getLoyaltyCustomer: {
    command: 'GET_LOTALTY_CUSTOMER',
    slot: 'getLoyaltyData',
    owner: 'patient',
    send: readPoints,
    select: ({ data }: { data?: PointsRecord | null }): PointsRecord => data ?? {},
  },
  getLinkLoyalty: {
    command: 'GET_LINK_LOYALTY_ACCOUNT',
    slot: 'getLinkAccountStatus',
    owner: 'patient',
    // "409" and "6000" mean that it isn't linked.
    send: (
      account: { patientId: string; emailId?: string },
      token,
    ): Promise<{ statusCode?: string; data?: PointsRecord | string }> =>
      post(at(EndpointConst.LINK_REWARDIX_ACCOUNT), token, account),
  },
  getRequestSupportHelp: {
    command: 'GET_REQUEST_HELP',
    slot: 'genrateSupportTicket',
    send: (ticket: Record<string, string>, token): Promise<unknown> =>
      post(at(EndpointConst.LOYALTY_REQUEST_HELP_API), token, ticket),
  },
  getLoyaltyOffers: {
    command: 'GET_LOYALTY_OFFERS',
    slot: 'getLoyaltyOffers',
    owner: 'patient',
    send: ({ patientId }: { patientId: string }, token): Promise<Coupons> =>
      get(ofPatient(EndpointConst.GET_COUPON_DETAILS, patientId), token),
  },
  getNewRewardix: {
    command: 'GET_NEW_REWARDIX',
    slot: 'getNewRewardix',
    send: (
      person: { userId: string; mobile: string; checkUserEligibility: 'TRUE' },
      token,
    ): Promise<{
      body?: {
        userEligibility?: boolean;
        secureRewardsResponse?: ProgrammeTerms;
      };
    }> => get(at(EndpointConst.NEW_REWARDIX_CUSTOMER) + getQuery(person), token),
  },
  getSecureQuestioner: {
    command: 'GET_SECURE_QUESTIONER',
    slot: 'getSecureQuestiner',
    owner: 'everyone',
    send: (_: void, token): Promise<{ body?: { bannerImage?: string; data?: Question[] } }> =>
      get(at(EndpointConst.GET_SECURE_QUESTIONER), token),
    requiredFields: 'body.data[].options',
  },
  getSecureAnswers: {
    command: 'GET_SECURE_ANSWERS',
    send: (
      given: { questionAnswers: { question: string; answers: string[] }[]; userId: string; mobile: string },
      token,
    ): Promise<{ success?: boolean }> => post(at(EndpointConst.POST_SECURE_ANSWERS), token, given),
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
 * What the programme has last said of a patient, or null.
 * @public
 */
export const loyaltyDataReducerDataSelector = () => (state: RootState) =>
  loyalty.slots.getLoyaltyCustomer(state).data ?? null;
