import type { SlotResource } from '@/features/doctors/data/types';
import type { Coverage } from '@/features/payment/data/insurance';

/** A time to choose from. */
export interface SlotItem {
  /** As in "09:30 AM", in the market's time zone. */
  time: string;
  /** The day in the market's time zone, as "YYYY-MM-DD". */
  date: string;
  /** The value of a mode. */
  consultationType: string;
  isBooked: boolean;
  insuranceCovered: boolean;
  selectedResource: SlotResource;
}

/** The chosen time, with its patient and clinic. */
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
