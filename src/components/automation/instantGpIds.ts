/** The instant consultation with a general practitioner, and its checkout. */
export const InstantGpAutomationIds = {
  INFORMATIONVIEW: {
    SAFE_AREA_VIEW: 'safe_area_view_information_view',
    Instant_GP_BACK_BUTTON: 'Instant_GP_information_view_back_button',
    IInstant_GP_SUBMIT_BUTTON: 'Instant_GP_information_view_submit_button',
  },
  INSTANTGPCONSULTATION: {
    SAFE_AREA_VIEW: 'safe_area_view_instantGP_doctor_intermediate_view',
    Instant_GP_CONSULTATION_BACK_BUTTON: 'Instant_GP_intermediate_view_back_button',
    Instant_GP_CONTINUE_BUTTON: 'Instant_GP_Continue_Button',
    Instant_GP_STILL_PROCEED_BUTTON: 'Instant_GP_Still_Proceed_Button',
    Instant_GP_EXPLORE_LIST_BUTTON: 'Instant_GP_ExploreList_Button',
  },
  USERCARD: { CHANGE_BUTTON: 'User_Card_CHANGE_BUTTON' },
  CHECKOUT: { SAFE_AREA_VIEW: 'safe_area_view', SCROLL_VIEW: 'dod_checkout_scroll_view' },
};
