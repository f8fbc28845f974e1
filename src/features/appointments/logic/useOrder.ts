import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { handleErrorMessage } from '@/base/helpers/errors';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { getLocalizedText } from '@/base/texts/text';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { preferredAddress } from '@/features/places/data/savedAddresses';
import { addressLine } from '@/features/places/shared/addressText';
import { isOutsideServiceArea, useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { useLocation } from '@/features/places/shared/useLocation';
import { deviceEvents } from '@/platform/events';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorMessageToast, errorToast, informationToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

/** An order for what a doctor has prescribed: how the order is sent, and what is reported. */
export interface Order {
  /** The order can still be placed: the doctor has prescribed something, and it isn't too late. */
  isOffered: boolean;
  /** The patient has ordered this before. */
  isOrdered?: boolean;
  /** What is ordered, if more can be added later and ordered separately. */
  names?: readonly string[];
  send: (address: SavedAddress) => Promise<unknown>;
  /** Whether the server has received a request that got no answer, according to the current record of the visit. */
  wasReceived: () => Promise<boolean>;
  onStart: () => void;
  onPlaced: () => void;
  onFailed: (error: string) => void;
}

export type OrderKind = 'OrderPrescription' | 'LabTest';

/** The pharmacy delivers medicines, and a nurse comes for tests. */
const providers = { OrderPrescription: 'pharmacy', LabTest: 'visits' } as const;

interface OrderParams {
  /** The id of the appointment or record. Addresses that were chosen for another one are ignored. */
  id: string;
  orders: Partial<Record<OrderKind, Order>>;
  /** The screen to which the patient returns after the order. */
  page: 'Appointment' | 'MyRecord';
  /** The patient to whom the record belongs. */
  patientId?: string;
}

/**
 * Orders what the doctor has prescribed, to an address that the patient confirms first. To choose another address, the
 * patient opens the address screens above this one, which return the address. An order from a visit is then placed
 * immediately, but an order from a record shows the address first.
 */
export function useOrder({ id, orders, page, patientId }: OrderParams) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const [orderKind, setOrderKind] = useState<OrderKind>();
  const [placedOrders, setPlacedOrders] = useState<{ kind: OrderKind; names: readonly string[] }[]>([]);

  const getNames = (kind: OrderKind) => orders[kind]?.names ?? [];
  const isPlaced = (kind: OrderKind) => {
    const previousOrders = placedOrders.filter(order => order.kind === kind);
    const names = previousOrders.flatMap(order => order.names);
    return previousOrders.length > 0 && getNames(kind).every(name => names.includes(name));
  };
  const canOrder = (kind: OrderKind) => !!orders[kind]?.isOffered && !isPlaced(kind);
  const isOrderable = { OrderPrescription: canOrder('OrderPrescription'), LabTest: canOrder('LabTest') };
  const delivery = useDeliveryAddress({
    isEnabled: isOrderable.OrderPrescription || isOrderable.LabTest,
    selectInitialAddress: preferredAddress,
    service: orderKind && providers[orderKind],
  });
  const { address } = delivery;
  const { goToAddressOrMapScreens, addNewAddress } = useLocation();

  /** The last requests without an answer: their address, and what was ordered. */
  const unanswered = useRef<Partial<Record<OrderKind, { address: SavedAddress; names: readonly string[] }>>>(
    {},
  );
  /** Sends an order, unless the server has received the previous one. Returns the address of the delivery. */
  async function sendOnce(kind: OrderKind, deliveryAddress: SavedAddress) {
    const previousRequest = unanswered.current[kind];
    const isSame = previousRequest && getNames(kind).every(name => previousRequest.names.includes(name));
    if (isSame && (await orders[kind]?.wasReceived())) return previousRequest.address;
    try {
      await orders[kind]?.send(deliveryAddress);
      return deliveryAddress;
    } catch (error) {
      if (isTransientError(error as ApiError))
        unanswered.current[kind] = { address: deliveryAddress, names: getNames(kind) };
      throw error;
    }
  }

  const placeOrder = useMutation(async (kind: OrderKind, selectedAddress: SavedAddress) => {
    // Even if the order fails, the next one has to be confirmed again. A confirmed order can't be changed any more.
    setOrderKind(undefined);
    if (await isOutsideServiceArea(providers[kind], selectedAddress)) {
      if (!navigation.isFocused())
        errorMessageToast(getLocalizedText('EpharmacyAddress.deliveryNotAvailableAtTheMoment'));
      // The confirmation opens again, and says why there is no delivery to this address.
      delivery.selectAddress(selectedAddress);
      return setOrderKind(kind);
    }
    let deliveryAddress: SavedAddress;
    try {
      deliveryAddress = await sendOnce(kind, selectedAddress);
    } catch (error) {
      errorToast(error);
      return orders[kind]?.onFailed(handleErrorMessage(error as ApiError) ?? '');
    }
    setPlacedOrders(previous => [...previous, { kind, names: getNames(kind) }]);
    orders[kind]?.onPlaced();
    const isFromLabTest = kind === 'LabTest';
    const addressText = addressLine(deliveryAddress);
    if (navigation.isFocused())
      navigation.navigate('OrderSuccess', { page, isFromLabTest, patientId, address: addressText });
    else successToast(getLocalizedText('OrderSuccess.OrderPlaced'));
    if (deliveryAddress !== selectedAddress) informationToast(getLocalizedText('Payment.arrived'));
  }, 'covering');

  function handleAddress(newAddress: SavedAddress) {
    delivery.selectAddress(newAddress);
    if (orderKind && page === 'Appointment') void placeOrder.mutateAsync(orderKind, newAddress);
  }
  useEffect(() =>
    // An address was chosen on the screen that was opened for this order.
    deviceEvents.on(
      'orderPrescriptionIntiated',
      ({ address: newAddress, appoinmentData }) =>
        void (appoinmentData?.id === id && handleAddress(newAddress)),
    ),
  );
  // The address list sends the event only for addresses that are new to this device.
  const successCallback = useScreenCallback(
    'address of an order',
    (newAddress?: SavedAddress) => void (newAddress && handleAddress(newAddress)),
  );

  const orderParams = {
    routeToBeNavigated: 'TeleConsult',
    showBottomTabbar: false,
    appointmentObject: { appoinmentData: { id } },
  };
  const isOrdered = (kind: OrderKind) => isPlaced(kind) || !!orders[kind]?.isOrdered;
  return {
    isOrderable,
    isOrdered,
    isPending: placeOrder.isPending,
    start(kind: OrderKind) {
      if (!delivery.isLoaded) delivery.refetch();
      orders[kind]?.onStart();
      setOrderKind(kind);
    },
    /** The confirmation of the address. Visible again if the user returns without choosing another address. */
    addressConfirmation: {
      visible: !!orderKind && isFocused && (delivery.isLoaded || !!delivery.error),
      kind: orderKind,
      delivery,
      isPending: placeOrder.isPending,
      close: () => setOrderKind(undefined),
      confirm: () => void (orderKind && address && placeOrder.mutateAsync(orderKind, address)),
      change: () => goToAddressOrMapScreens({ ...orderParams, successCallback }),
      add: () =>
        addNewAddress({
          ...orderParams,
          isFromOrderPrescription: true,
          isFromOrderPrescriptionSingleBack: true,
        }),
    },
  };
}
