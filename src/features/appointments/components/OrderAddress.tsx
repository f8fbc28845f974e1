import { ConfirmAddressPopup } from '@/components/addresses/ConfirmAddressPopup';
import { addressLine } from '@/features/places/shared/addressText';
import type { useOrder } from '../logic/useOrder';

interface Props {
  step: ReturnType<typeof useOrder>['addressStep'];
  patientName: string;
}

/** Shows where an order goes, before it does. */
export const OrderAddress = ({ step, patientName }: Props) => (
  <ConfirmAddressPopup
    visible={step.visible}
    onClose={step.close}
    addressObject={
      step.address && {
        ...step.address,
        userName: step.address.userName || patientName,
        formattedAddress: addressLine(step.address),
      }
    }
    addressCount={step.count}
    changeAddressPress={step.change}
    ConfirmPress={step.confirm}
    onPressAdd={step.add}
  />
);
