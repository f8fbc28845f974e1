import type { RootState } from '@/base/store/state';
import { deviceEvents } from '@/platform/events';
import { recordUrl, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post } from '@/server/network/send';

/** Somebody who has come with the code of a friend. */
interface ReferredUser {
  userId: string;
  email: string;
  mobile: string;
  referralCode: string;
}

/** A friend who has come with somebody's code, and the reward that this has brought. */
export interface Referral {
  name?: string;
  /** With most digits hidden. */
  mobile?: string;
  imageUrl?: string;
  status?: string;
  couponCode?: string;
  expiryDate?: string;
}

export interface Referrals {
  referralCode?: string;
  /** What one referral brings. */
  referrerAmount?: number;
  totalEarn?: number;
  successfulReferral?: number;
  /** What the friend saves. */
  referredAmount?: number;
  /** The code has brought as many friends as it can. */
  limitReached?: boolean;
}

const at = (path: string) => EndpointConst.NPS_URL + path;

/** Inviting others. */
export const referrals = defineRequests('epharmacy', {
  getReferralCount: {
    command: 'GET_REFERRAL_COUNT',
    send: ({ userId }: { userId: string }, token): Promise<{ body?: Referrals }> =>
      get(at(recordUrl(EndpointConst.GET_REFERRAL_COUNT, userId)), token),
  },
  getAllReferrals: {
    command: 'GET_ALL_REFERRALS',
    slot: 'getAllReferrals',
    send: (
      { userId, ...wanted }: { userId: string; page: number; pageSize: number; showUserData: boolean },
      token,
    ): Promise<{ body?: Referrals & { userData?: Referral[] } }> =>
      get(at(recordUrl(EndpointConst.GET_REFERRAL_COUNT, userId)) + queryWithEmptyValues(wanted), token),
  },
  getReferralCode: {
    command: 'GET_REFERRAL_CODE',
    slot: 'getReferralCode',
    // A guest has no id: the service then answers for nobody.
    send: ({ userId }: { userId: string }, token): Promise<{ body?: Referrals }> =>
      get(at(EndpointConst.GET_REFERRAL_CODE + encodeURIComponent(userId)), token),
  },
  generateReferralCode: {
    command: 'GENERATE_REFERRAL_CODE',
    send: (
      person: { userId: string; email: string; mobile: string },
      token,
    ): Promise<{ body?: { referralCode?: string } }> =>
      post(at(EndpointConst.GENERATE_REFERRAL_CODE), token, person),
  },
  createReferredUser: {
    command: 'CREATE_REFERRED_USER',
    send: (person: ReferredUser, token) => post(at(EndpointConst.CREATE_REFERRED_USER), token, person),
    // A referral brings coupons, which have to be read again.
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

/** Whether the account may invite others; nothing before its profiles have been read. */
export const referralEligibilitySelector = () => (state: RootState) =>
  state.velmocore.referralEligibility?.data?.referralEligibility;
