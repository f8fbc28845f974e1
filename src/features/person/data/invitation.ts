import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { getQuery } from '@/server/network/url';

/** Asks whether the points programme invites a user who has just signed in. */
export const invitation = defineRequests('velmocore', {
  getUserEligibility: {
    command: 'GET_USER_ELIGIBILITY',
    slot: 'getUserEligibility',
    // The answer has a body if the user is invited. The body may be empty.
    send: (params: { mobile: string; userId: string }, token): Promise<{ body?: object }> =>
      get(EndpointConst.BASE_URL + EndpointConst.GET_USER_ELIGIBILITY + getQuery(params), token),
  },
});

export const { getUserEligibility } = invitation.commands;
