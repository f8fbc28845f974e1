import type { ScreenViewParams } from '@/base/navigation/routes';

/** Who the member is to the programme, as its service says. */
export interface MemberParams {
  /** Has had no consultation yet. */
  isNewUser?: boolean;
  /** The diagnoses, for reports. */
  condition?: string;
  referrerPage?: string;
}

export interface WeightParams extends ScreenViewParams {
  /** Skus with commas between them. */
  itemIds?: string;
  referrerPage?: string;
}
