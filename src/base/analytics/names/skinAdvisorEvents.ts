/*
 * Holds the event names for the skin advisor, from its start through the selections and the selfie
 * to the details of the analysis.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * 'screen_view' and 'add_to_cart' are shared with other groups, so these two names alone don't
 * identify the advisor.
 */
export const GA_LOG_EVENT_SKIN_ADVISOR = fixedNames({
  SCREEN_VIEW: 'screen_view',
  POST_SELFIE_SELECTION: 'post_selfie_selection',
  SKIN_ANALYSIS_METRIC_DETAILS: 'skin_analysis_metric_details',
  MODAL_DISMISS: 'modal_dismiss',
  SKINCARE_ADVISOR_START: 'skincare_advisor_start',
  SKIN_TYPE_SELECTION: 'skin_type_selection',
  SKIN_CONCERNS_SELECTION: 'skin_concerns_selection',
  GENDER_SELECTION: 'gender_selection',
  AGE_SELECTION: 'age_selection',
  LOCATION_SELECTION: 'location_selection',
  PRE_SELFIE_SELECTION: 'pre_selfie_selection',
  SKIN_PICK_MATCHING_CONDITION: 'skin_pick_matching_condition',
  ADD_TO_CART: 'add_to_cart',
});
