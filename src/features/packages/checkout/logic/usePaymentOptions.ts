import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getSelectedPaymentOption } from '@/components/money/getSelectedPaymentOption';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { paymentChoiceFor } from '@/features/payment/shared/paymentChoiceFor';
import { useSavedCards } from '@/features/payment/shared/useSavedCards';
import { getSpecificAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { canPayAtClinic, packagePaymentOptions, type PackageSale } from './paymentOptions';

/** Reads whether the clinics accept payments for packages. */
async function readPayAtClinic() {
  const { data } = await sendRequest(getSpecificAppConfig, {
    params: { name: 'payAtClinicEnabledForPackages' },
  });
  return data?.[0]?.active === 'true';
}

/** The payment options for a package, and the selected one. */
export function usePaymentOptions(sale: PackageSale) {
  const savedCards = useSavedCards();
  const [method, setMethod] = useRestorableState<string>('way to pay');
  const payAtClinic = useQuery(canPayAtClinic(sale) ? 'clinics' : null, readPayAtClinic);
  const options = packagePaymentOptions({
    ...sale,
    hasSavedCards: savedCards.cards.length > 0,
    hasApplePay: canPayWithApple(sale.isHospital),
    mayPayAtClinic: !!payAtClinic.data,
  });
  // A single option is selected automatically, but not while paying at the clinic may still be added.
  const isComplete = !canPayAtClinic(sale) || payAtClinic.data !== undefined;
  const option = isComplete
    ? getSelectedPaymentOption(options, method)
    : options.find(({ key }) => key === method);
  return {
    options,
    savedCards,
    choose: setMethod,
    choice: option && paymentChoiceFor(option.key, savedCards.selected, sale.isHospital),
    /** A booked package can only be paid online here, whatever the buyer chooses. */
    isOnline: sale.isBooked || (!!option && isPaidOnline(option.key)),
    /** Whether the app couldn't find out if buyers can pay at the clinic. The other options work anyway. */
    hasError: !!payAtClinic.error && !isComplete,
    isFetching: payAtClinic.isFetching,
    refetch: payAtClinic.refetch,
  };
}
