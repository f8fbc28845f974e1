import { getSearchQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';
import { answerOrEmptyList } from './emptyAnswer';
import type { SlotCounts, SlotResource } from './types';

interface WantedSlots {
  /** The doctor's id in the clinic's hospital system. */
  doctorHisId: string;
  /** The first and the last day with "$," between them. */
  startTime: string;
  appointmentMode?: 'online' | 'offline';
  facilityRegistrationNumber?: string;
  /** Whether the patient's identity is verified, when that is known. */
  kycVerified?: boolean;
  /** From pages outside this repository. It changes nothing: a time that was free a while ago may be taken. */
  enableCache?: boolean;
}

function slotsAt(path: string, { kycVerified, ...wanted }: WantedSlots) {
  const isVerified = kycVerified === undefined ? '' : `&kycVerified=${kycVerified}`;
  return (
    EndpointConst.TELE_SEARCH + path + getSearchQuery({ ...wanted, enableCache: undefined }) + isVerified
  );
}

export const slots = defineRequests(['teleconsultant', 'velmocore'], {
  getAvailableSlots: {
    command: 'GET_AVAILABLE_SLOTS',
    slot: 'getAvailableSlots',
    owner: 'everyone',
    send: (wanted: WantedSlots, token): Promise<{ data?: SlotResource[] }> =>
      get(slotsAt('/api/slot', wanted), token),
  },
  getAvailableSlotsCount: {
    command: 'TELE_SEARCH_SLOTS_COUNT',
    slot: 'getAvailableSlotsCount',
    owner: 'everyone',
    send: (wanted: WantedSlots, token): Promise<SlotCounts> =>
      get(slotsAt('/api/slot/availibility', wanted), token),
    requiredFields: 'facility[].slotAvailability[].date',
    selectForSender: answerOrEmptyList,
    select: (answer: SlotCounts) => answer,
  },
});

export const { getAvailableSlots, getAvailableSlotsCount } = slots.commands;
