/** The page of a product. The mixed case stays, because test tools use these ids. */
export const ProductAutomationIds = {
  GALLERY: {
    SHADOW_CIRCLE: 'SHADOW_CIRCLE',
    SHARE: 'ICON_SHARE',
    SAVE: 'FAVOURITE',
    SAVED: 'FAVOURITE_SELECTED',
    FACTS: 'highlight_Images',
    FACT: 'highlight_Data',
    FACT_VALUE: 'high_light_value',
  },
  BADGES: {
    OFFER: 'label_Text',
    MAKER: 'exclusive_Txt',
    TIMER: 'TIMER',
    TIMER_TITLE: 'timer_Text_Title',
    TIME_LEFT: 'timer_Txt',
    STOCK: 'available_Stock',
  },
  RATING: { STAR: 'STAR', VALUE: 'rating', SHARE: 'rating_Count' },
  HIGHLIGHTS: { NAME: 'name_Txt_Data', VALUE: 'item_label' },
  SHIPMENT: { DELIVERY: 'TRUCK_GREEN', PAYMENT: 'BOX_GREEN', BRANDS: 'shipment_Img' },
  /** A row that opens a sheet with more text, and the contents of the sheet. */
  POLICY: {
    ARROW: 'RIGHT_ARROW_ICON',
    RETURN: 'RETURN_VECTOR',
    INFO: 'INFO_ICON',
    DELIVERY_TEXT: 'express_Delivery_Content',
    REFUND_TEXT: 'easy_Refund_Content_value',
    NO_RETURN_TEXT: 'no_Returnable_Content_value',
    LEGAL_TEXT: 'modal_Disclaimer',
    OFFER_TITLE: 'modal_Title',
    OFFER_TEXT: 'content_Text',
  },
  OVERVIEW: { HEADER: 'header', TEXT: 'bullet_Point_Text', ITEM: 'bullet_Point_Text_1' },
  /** The link from a visit to the pharmacy. */
  BANNER: { CONTAINER: 'banner_container', IMAGE: 'banner_image' },
} as const;
