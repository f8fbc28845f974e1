import type { ScreenViewParams } from '@/base/navigation/routes';

/** What the programme's service says about the member. */
export interface MemberParams {
  /** The member has had no consultation yet. */
  isNewUser?: boolean;
  /** The diagnoses, for reports. */
  condition?: string;
  referrerPage?: string;
}

export interface WeightParams extends ScreenViewParams {
  /** Skus, separated by commas. */
  itemIds?: string;
  referrerPage?: string;
}
