import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getSelectedPaymentOption } from '@/components/money/getSelectedPaymentOption';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { paymentChoiceFor } from '@/features/payment/shared/paymentChoiceFor';
import { useSavedCards } from '@/features/payment/shared/useSavedCards';
import { getSpecificAppConfig } from '@/server/configuration/appConfig';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { isSoldAtClinic, packagePaymentOptions, type PackageSale } from './paymentOptions';

/** Whether the clinics take money for packages. */
async function readPayAtClinic() {
  const { data } = await sendRequest(getSpecificAppConfig, {
    params: { name: 'payAtClinicEnabledForPackages' },
  });
  return data?.[0]?.active === 'true';
}

/** The ways to pay for a package, and the one that the buyer has chosen. */
export function usePaymentOptions(sale: PackageSale) {
  const savedCards = useSavedCards();
  const [method, setMethod] = useRestorableState<string>('way to pay');
  const payAtClinic = useQuery(isSoldAtClinic(sale) ? 'clinics' : null, readPayAtClinic);
  const options = packagePaymentOptions({
    ...sale,
    hasSavedCards: savedCards.cards.length > 0,
    hasApplePay: canPayWithApple(sale.isHospital),
    mayPayAtClinic: !!payAtClinic.data,
  });
  // A single option is chosen for the buyer, but not while paying at the clinic may still be added to it.
  const isComplete = !isSoldAtClinic(sale) || payAtClinic.data !== undefined;
  const option = isComplete ? getSelectedPaymentOption(options, method) : options.find(({ key }) => key === method);
  return {
    options,
    savedCards,
    choose: setMethod,
    choice: option && paymentChoiceFor(option.key, savedCards.selected, sale.isHospital),
    /** A booked package can only be paid online here, whatever the buyer chooses. */
    isOnline: sale.isBooked || (!!option && isPaidOnline(option.key)),
    /** Whether the request for paying at the clinic has failed. The other options can be used anyway. */
    isUnread: !!payAtClinic.error && !isComplete,
    isLoading: payAtClinic.isLoading,
    refetch: payAtClinic.refetch,
  };
}
