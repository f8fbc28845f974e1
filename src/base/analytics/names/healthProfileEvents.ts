/** The cards of the health profile on other pages. */
export const GA_HEALTH_PROFILE = {
  WIDGET_VIEW: 'health_profile_widget_viewed',
  WIDGET_CLICK: 'health_profile_widget_clicked',
  VIEW_ALL: 'health_profile_view_all_link_click',
} as const;
