import { fixedNames } from '@/platform/analytics/fixedNames';

/** Events on the pages of the health profile, and events of its cards on other pages. */
export const GA_HEALTH_PROFILE = fixedNames({
  SCREEN_VIEW: 'screen_view',
  ONBOARDING_INITIATED: 'health_profile_onboarding_initiated',
  ONBOARDING_COMPLETE: 'health_profile_onboarding_complete',
  ONBOARDING_ERROR: 'health_profile_onboarding_error',
  CARD_CLICK: 'click_interaction',
  HP_CARD: 'health_profile_card_clicked',
  HP_UPDATE: 'health_profile_data_submit',
  HP_ERROR: 'health_profile_data_error',
  SKIP_ALL: 'skip_all',
  HP_SKIP: 'skip_this_question',
  WIDGET_VIEW: 'health_profile_widget_viewed',
  WIDGET_CLICK: 'health_profile_widget_clicked',
  VIEW_ALL: 'health_profile_view_all_link_click',
  BANNER_IMPRESSION: 'banner_impression',
  // Articles about health, on any page.
  BLOG_CLICK: 'blog_post_click',
  BLOG_IMPRESSIONS: 'blog_post_impressions',
  COMMON_VIEW_ALL: 'view_all_link_click',
});

/**
 * The same events under the names of the service that sends messages to customers.
 * @public
 */
export const HP_INSIDER = fixedNames({
  SCREEN_VIEW: 'health_profile_screen_view',
  ONBOARDING_INITIATE: 'health_profile_onboarding_button_click',
  ADD_BUTTON: 'health_profile_add_button_click',
});
