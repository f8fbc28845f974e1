import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';

/** Whether the points programme invites somebody who has just signed in. */
export const invitation = defineRequests('velmocore', {
  getUserEligibility: {
    command: 'GET_USER_ELIGIBILITY',
    slot: 'getUserEligibility',
    // The answer has a body if the person is invited, and it may be empty.
    send: (person: { mobile: string; userId: string }, token): Promise<{ body?: object }> =>
      get(EndpointConst.BASE_URL + EndpointConst.GET_USER_ELIGIBILITY + getQuery(person), token),
  },
});

export const { getUserEligibility } = invitation.commands;
