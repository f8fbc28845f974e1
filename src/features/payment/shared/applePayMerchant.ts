import { settings } from '@/platform/settings';
import { isApplePaySupported } from '@/platform/payments/applePay';

/** Who gets the money: Apple knows the clinics and the hospitals of the group as two merchants. */
export const applePayMerchant = (isHospital: boolean) => ({
  merchantIdentifier: isHospital ? settings.applePayHospitals : settings.applePayClinics,
  merchantName: 'Pellio',
  countryCode: 'AE',
});

export const canPayWithApple = (isHospital: boolean) =>
  !!applePayMerchant(isHospital).merchantIdentifier && isApplePaySupported();
