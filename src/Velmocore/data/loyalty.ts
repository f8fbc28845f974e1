import { getQuery } from '@/App/network/address';
import { EndpointConst } from '@/App/network/endpoints/endpoints';
import { requests } from '@/App/network/requests';
import { get } from '@/App/network/send';

/** The points programme. */
export const loyalty = requests('velmocore', {
  getUserEligibility: {
    command: 'GET_USER_ELIGIBILITY',
    signal: 'GET_USER_ELIGIBILITY_API',
    slot: 'getUserEligibility',
    showsLoader: 'unless-told',
    // Whoever is invited gets a body, whatever it holds. The number stands without its "+".
    send: (person: { mobile: string; userId: string }, token): Promise<{ body?: object }> =>
      get(EndpointConst.BASE_URL + EndpointConst.GET_USER_ELIGIBILITY + getQuery(person), token),
  },
});

export const { getUserEligibility } = loyalty.commands;
