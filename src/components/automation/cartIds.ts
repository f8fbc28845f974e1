/**
 * The cart, the list saved for later, the checkout and its order. The mixed case stays, because test tools use these
 * ids.
 */
export const CartAutomationIds = {
  CART: {
    MESSAGE: 'message',
    QUANTITY: 'cart_Quantity',
    PRICE: 'price',
    REMOVE: 'DELETE_GREY',
    MOVE_TO_CART: 'CART_GREEN_ICON',
    PAYMENT_OPTION: 'payment_Option_Image',
  },
  ITEM_LINE: { PICTURE: 'list_Item_Img', NAME: 'item_name' },
  PACK: {
    BADGE: 'BUNDLE_BADGE_ICON',
    PICTURE: 'product_Image',
    CHOSEN_PICTURE: 'productImage',
    SAVED: 'amount_Saved',
    CHOSEN: 'CHECK_CURVED',
  },
  DELIVERY_ADDRESS: { TITLE: 'delivery_Title', ADDRESS: 'address', CHANGE: 'Change' },
  ORDER_SUMMARY: { LABEL: 'charge_tag', AMOUNT: 'order_value_Amount' },
  COUPON: { ABOUT: 'coupon_item_Info_Image', OFFERS: 'welcome_Offer' },
  PROMOTION: { ICON: 'imageContainer', TITLE: 'text_name', TEXT: 'text_subtitle' },
  ORDER_PROCESSING: { TITLE: 'almost_There', TEXT: 'hold_on', PICTURE: 'gif', NOTE: 'please_Wait_Text' },
} as const;
