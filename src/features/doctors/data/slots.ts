import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { getSearchQuery } from '@/server/network/url';
import { answerOrEmptyList } from './emptyAnswer';
import type { SlotCounts, SlotResource } from './types';

interface SlotParams {
  /** The doctor's id in the clinic's hospital system. */
  doctorHisId: string;
  /** The first and the last day, separated by "$,". */
  startTime: string;
  appointmentMode?: 'online' | 'offline';
  facilityRegistrationNumber?: string;
  /** Whether the patient's identity is verified, when that is known. */
  kycVerified?: boolean;
  /** Sent by pages outside this repository, and ignored: a time that was free a while ago may be taken by now. */
  enableCache?: boolean;
}

function buildSlotsUrl(path: string, { kycVerified, ...params }: SlotParams) {
  const isVerified = kycVerified === undefined ? '' : `&kycVerified=${kycVerified}`;
  return (
    EndpointConst.TELE_SEARCH + path + getSearchQuery({ ...params, enableCache: undefined }) + isVerified
  );
}

export const slots = defineRequests(['teleconsultant', 'velmocore'], {
  getAvailableSlots: {
    command: 'GET_AVAILABLE_SLOTS',
    slot: 'getAvailableSlots',
    owner: 'everyone',
    send: (params: SlotParams, token): Promise<{ data?: SlotResource[] }> =>
      get(buildSlotsUrl('/api/slot', params), token),
  },
  getAvailableSlotsCount: {
    command: 'TELE_SEARCH_SLOTS_COUNT',
    slot: 'getAvailableSlotsCount',
    owner: 'everyone',
    send: (params: SlotParams, token): Promise<SlotCounts> =>
      get(buildSlotsUrl('/api/slot/availibility', params), token),
    requiredFields: 'facility[].slotAvailability[].date',
    selectForSender: answerOrEmptyList,
    select: (answer: SlotCounts) => answer,
  },
});

export const { getAvailableSlots, getAvailableSlotsCount } = slots.commands;
