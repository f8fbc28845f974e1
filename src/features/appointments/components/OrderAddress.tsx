/*
 * Connects the address step of an order to the shared popup and keeps no state of its own:
 * visibility, the address and the callbacks all come from `step`. Only the texts are chosen here,
 * with one note for lab tests and another for other kinds.
 */
import { useText } from '@/base/texts/text';
import { ConfirmAddressPopup } from '@/components/addresses/ConfirmAddressPopup';
import { addressLine } from '@/features/places/shared/addressText';
import type { useOrder } from '../logic/useOrder';

interface Props {
  step: ReturnType<typeof useOrder>['addressConfirmation'];
}

/** Asks the patient to confirm the address of an order, and says when the patient learns or pays the price. */
export function OrderAddress({ step }: Props) {
  const t = useText();
  // `address` and `error` may be missing. The `&&` below passes the missing value on, so
  // `addressLine` runs only with an address, and the retry appears only after an error.
  const { address, count, unavailableText, error, isFetching, refetch } = step.delivery;
  return (
    <ConfirmAddressPopup
      visible={step.visible}
      onClose={step.close}
      addressObject={address && { ...address, formattedAddress: addressLine(address) }}
      addressCount={count}
      obstacle={unavailableText}
      loadError={error && { message: t('EpharmacyAddress.unread'), isLoading: isFetching, onRetry: refetch }}
      note={t(step.kind === 'LabTest' ? 'OrderSuccess.testsCost' : 'OrderSuccess.sentence4')}
      isBusy={step.isPending}
      changeAddressPress={step.change}
      ConfirmPress={step.confirm}
      onPressAdd={step.add}
    />
  );
}
