/** The content blocks of landing pages. The mixed case stays, because test tools use these ids. */
export const ContentAutomationIds = {
  EXPRESS_BANNER: { IMAGE: 'banner_image' },
  QUICK_LINK: { TITLE: 'sub_Text' },
  HTML_CARD: { TITLE: 'title', BUTTON: 'button_Name', IMAGE: 'image_Mobile' },
  CARE_PROGRAMME: { IMAGE: 'background_Image', ACTION: 'cta', ARROW: 'arrowIcon' },
} as const;
