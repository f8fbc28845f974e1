import type { Coverage } from '@/features/payment/data/insurance';
import type { SlotResource } from '@/features/doctors/data/types';

/** A time that can be chosen. */
export interface SlotItem {
  /** As in "09:30 AM", on the clocks of the market. */
  time: string;
  /** The market's day, as "YYYY-MM-DD". */
  date: string;
  /** The value of a mode. */
  consultationType: string;
  isBooked: boolean;
  insuranceCovered: boolean;
  selectedResource: SlotResource;
}

/** A time that was chosen, for whom and where. */
export interface SlotChoice {
  date: string;
  time: string;
  consultationType: string;
  /** "" for a video consultation. */
  facilityId: string;
  slotData: SlotItem;
  profileId?: string;
  selectedDateSlotCount?: number;
}

export interface InsuranceEntry {
  resource: Coverage;
  isSelected?: boolean;
}
