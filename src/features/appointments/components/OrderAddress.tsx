import { ConfirmAddressPopup } from '@/components/addresses/ConfirmAddressPopup';
import { addressLine } from '@/features/places/shared/addressText';
import type { useOrder } from '../logic/useOrder';

interface Props {
  step: ReturnType<typeof useOrder>['addressStep'];
}

/** Shows where an order goes, before it does. */
export const OrderAddress = ({ step }: Props) => (
  <ConfirmAddressPopup
    visible={step.visible}
    onClose={step.close}
    addressObject={
      step.address && {
        ...step.address,
        formattedAddress: addressLine(step.address),
      }
    }
    addressCount={step.count}
    changeAddressPress={step.change}
    ConfirmPress={step.confirm}
    onPressAdd={step.add}
  />
);
