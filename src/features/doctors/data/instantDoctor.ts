import { isEmpty } from '@/base/helpers/json';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { queryWithEmptyValues } from '@/server/network/url';
import { answerOrEmptyList } from './emptyAnswer';
import type { BookableDoctor } from './types';

/** Information for patients who want to see a doctor immediately. Any part may be missing. */
export interface InstantGuide {
  data?: {
    instantGPInfoScreen?: { imageNative?: string; title: string; body?: string }[];
    instantGPInfoScreenMessages?: { message?: string; note?: string; instruction?: string };
  };
}

export interface InstantDoctors {
  /** The first doctor is available now. */
  instantGpAvailable?: boolean;
  /** The doctor who is offered later, if the second flag isn't set. */
  instantGPDoctor?: object;
  instantGPAvailable?: boolean;
  /** General practitioners for video visits, the earliest available first. */
  data?: BookableDoctor[];
}

interface InstantDoctorParams {
  lat: string;
  lon: string;
  /** The care programme sends the status "verified" in place of true. */
  kycVerified: boolean | 'verified';
}

export const instantDoctor = defineRequests('dod', {
  getInformationContent: {
    command: 'GET_INFORMATION_CONTENT',
    slot: 'getInformationContent',
    owner: 'everyone',
    send: (_: void, token): Promise<InstantGuide> =>
      get(EndpointConst.BASE_URL + EndpointConst.GET_INSTANTGP_CONTENT, token),
  },
  getInstantGpDoctor: {
    command: 'TELE_SEARCH_INSTANTGP_DOCTOR',
    slot: 'getInstantGpDoctor',
    send: (params: InstantDoctorParams | undefined, token): Promise<InstantDoctors> =>
      get(
        `${EndpointConst.TELE_SEARCH}/api/instant/gp${isEmpty(params) ? '' : queryWithEmptyValues(params)}`,
        token,
      ),
    selectForSender: answerOrEmptyList,
    select: (answer: InstantDoctors) => answer,
  },
});

export const { getInformationContent, getInstantGpDoctor } = instantDoctor.commands;
