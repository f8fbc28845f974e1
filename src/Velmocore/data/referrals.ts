/*
 * Declares the request that reports somebody who came with a referral code. Callers run the
 * exported command with a ReferredUser, and send posts that record, together with the token, to
 * the address joined from the two endpoint constants.
 */
import { EndpointConst } from '@/App/network/endpoints/endpoints';
import { requests } from '@/App/network/requests';
import { post } from '@/App/network/send';

/** Somebody who has come with the code of a friend. */
interface ReferredUser {
  userId: string;
  email?: string;
  mobile: string;
  referralCode: string;
}

export const referrals = requests('epharmacy', {
  createReferredUser: {
    command: 'CREATE_REFERRED_USER',
    signal: 'CREATE_REFERRED_USER_API',
    showsLoader: 'unless-told',
    send: (person: ReferredUser, token) =>
      post(EndpointConst.NPS_URL + EndpointConst.CREATE_REFERRED_USER, token, person),
  },
});

export const { createReferredUser } = referrals.commands;
