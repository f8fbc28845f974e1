/** Saved cards, loyalty points, referrals and the satisfaction survey. */
export const rewards = () => ({
  GET_PAYMENT_LIST: 'payment-service/v1/cards',
  SET_DEFAULT_CARD_URL: 'payment-service/v1/cards/default',
  REMOVE_CARD_URL: 'payment-service/v1/cards',
  ADD_NEW_CARD_URL: 'payment-service/v1/cards/order',
  GET_CARD_STATUS_URL: 'payment-service/v1/cards/order',
  SAVE_NEW_CARD_URL: 'payment-service/v1/cards/save',
  CARDS_V2: 'payment-service/v2/cards',
  CREATE_PAYMENT_TO_ADD_CARD: 'payment-service/v2/cards/order',

  CHECK_REWARDIX_CUSTOMER: 'loyalty-service/v1/customer',
  NEW_REWARDIX_CUSTOMER: 'loyalty-service/v2/customer',
  LINK_REWARDIX_ACCOUNT: 'loyalty-service/v1/customer/link',
  GET_COUPON_DETAILS: 'loyalty-service/v1/coupons',
  GET_SECURE_QUESTIONER: 'loyalty-service/v1/secure/questions',
  POST_SECURE_ANSWERS: 'loyalty-service/v1/secure/answers',
  GET_USER_ELIGIBILITY: 'loyalty-service/v1/secure/eligibility',
  LOYALTY_REQUEST_HELP_API: 'loyalty-service/v1/support-tickets',

  GET_REFERRAL_CODE: 'referral-service/v1/referral/',
  GET_REFERRAL_COUNT: 'referral-service/v1/referral/referrer/info/',
  GENERATE_REFERRAL_CODE: 'referral-service/v1/referral/referrer/code',
  CREATE_REFERRED_USER: 'referral-service/v1/referral/referred',
  NPS_CHECK_URL: 'nps-service/v1/feedback/',
  NPS_COMMON_GET_URL: 'nps-service/v1/survey/',
  NPS_COMMON_POST_URL: 'nps-service/v1/survey',
});
