import { APPLE_PAY_PARAM } from '@/base/constants/payments';
import { isApplePaySupported } from '@/platform/payments/applePay';
import { settings } from '@/platform/settings';

/** The group has two merchants at Apple: one for its clinics, one for its hospitals. */
export const applePayMerchant = (isHospital: boolean) => ({
  merchantIdentifier: isHospital ? settings.applePayHospitals : settings.applePayClinics,
  merchantName: APPLE_PAY_PARAM.MERCHANT_NAME,
  countryCode: APPLE_PAY_PARAM.COUNTRY_CODE,
});

export const canPayWithApple = (isHospital: boolean) =>
  !!applePayMerchant(isHospital).merchantIdentifier && isApplePaySupported();
