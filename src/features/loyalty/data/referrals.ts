import type { RootState } from '@/base/store/state';
import { deviceEvents } from '@/platform/events';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post } from '@/server/network/send';
import { recordUrl, queryWithEmptyValues } from '@/server/network/url';

/** A new user who has signed up with a friend's code. */
interface ReferredUser {
  userId: string;
  email: string;
  mobile: string;
  referralCode: string;
}

/** A friend who has used the account holder's code, and the reward for this. */
export interface Referral {
  name?: string;
  /** Most digits are hidden. */
  mobile?: string;
  imageUrl?: string;
  status?: string;
  couponCode?: string;
  expiryDate?: string;
}

export interface Referrals {
  referralCode?: string;
  /** The account holder's reward for each friend. */
  referrerAmount?: number;
  totalEarn?: number;
  successfulReferral?: number;
  /** The friend's discount. */
  referredAmount?: number;
  /** The code can't be used any more, because the maximum number of friends has used it. */
  limitReached?: boolean;
}

const getUrl = (path: string) => EndpointConst.NPS_URL + path;

/** The requests for inviting friends. */
export const referrals = defineRequests('epharmacy', {
  getReferralCount: {
    command: 'GET_REFERRAL_COUNT',
    send: ({ userId }: { userId: string }, token): Promise<{ body?: Referrals }> =>
      get(getUrl(recordUrl(EndpointConst.GET_REFERRAL_COUNT, userId)), token),
  },
  getAllReferrals: {
    command: 'GET_ALL_REFERRALS',
    slot: 'getAllReferrals',
    send: (
      { userId, ...params }: { userId: string; page: number; pageSize: number; showUserData: boolean },
      token,
    ): Promise<{ body?: Referrals & { userData?: Referral[] } }> =>
      get(getUrl(recordUrl(EndpointConst.GET_REFERRAL_COUNT, userId)) + queryWithEmptyValues(params), token),
  },
  getReferralCode: {
    command: 'GET_REFERRAL_CODE',
    slot: 'getReferralCode',
    // Guests have no id. The service then returns the general terms.
    send: ({ userId }: { userId: string }, token): Promise<{ body?: Referrals }> =>
      get(getUrl(EndpointConst.GET_REFERRAL_CODE + encodeURIComponent(userId)), token),
  },
  generateReferralCode: {
    command: 'GENERATE_REFERRAL_CODE',
    send: (
      user: { userId: string; email: string; mobile: string },
      token,
    ): Promise<{ body?: { referralCode?: string } }> =>
      post(getUrl(EndpointConst.GENERATE_REFERRAL_CODE), token, user),
  },
  createReferredUser: {
    command: 'CREATE_REFERRED_USER',
    send: (user: ReferredUser, token) => post(getUrl(EndpointConst.CREATE_REFERRED_USER), token, user),
    // The friend gets coupons, so the lists of coupons have to be read again.
    onStored: () => deviceEvents.emit('ReferralKnown'),
  },
});

export const {
  getReferralCount,
  getAllReferrals,
  getReferralCode,
  generateReferralCode,
  createReferredUser,
} = referrals.commands;

/** Whether the account holder may invite friends. Undefined until the profiles have been read. */
export const referralEligibilitySelector = () => (state: RootState) =>
  state.velmocore.referralEligibility?.data?.referralEligibility;
