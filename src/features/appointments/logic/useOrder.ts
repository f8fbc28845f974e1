import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { getLocalizedText } from '@/base/texts/text';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { preferredAddress } from '@/features/places/data/savedAddresses';
import { addressLine } from '@/features/places/shared/addressText';
import { isOutsideServiceArea, useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { deviceEvents } from '@/platform/events';
import { handleErrorMessage } from '@/base/helpers/errors';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorMessageToast, errorToast, informationToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

/** Something that a doctor has prescribed: how it is sent, and what the reports hear. */
export interface Order {
  /** It is prescribed, and it isn't too late. */
  isOffered: boolean;
  /** It was ordered before. */
  isOrdered?: boolean;
  /** What it is about, where more can be added later that is ordered by itself. */
  names?: readonly string[];
  send: (address: SavedAddress) => Promise<unknown>;
  /** Whether a request without an answer has arrived all the same, as the visit says now. */
  hasArrived: () => Promise<boolean>;
  begun: () => void;
  placed: () => void;
  refused: (error: string) => void;
}

export type OrderKind = 'OrderPrescription' | 'LabTest';

/** Medicines are brought, and for tests a nurse comes. */
const takenBy = { OrderPrescription: 'pharmacy', LabTest: 'visits' } as const;

interface Prescribed {
  /** The id of the appointment or record. Addresses chosen for another one are ignored. */
  id: string;
  orders: Partial<Record<OrderKind, Order>>;
  /** Where the patient stands, for the way back from the order. */
  page: 'Appointment' | 'MyRecord';
  /** Whose record it is. */
  patientId?: string;
}

/**
 * Orders what the doctor has prescribed, to an address that the patient sees first. While they choose another one, the
 * screens of addresses lie over this one; those tell the address by an event. From a visit the order goes there at once,
 * from a record it is shown first.
 */
export function useOrder({ id, orders, page, patientId }: Prescribed) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const [wanted, setWanted] = useState<OrderKind>();
  const [placed, setPlaced] = useState<{ kind: OrderKind; names: readonly string[] }[]>([]);

  const namesOf = (kind: OrderKind) => orders[kind]?.names ?? [];
  const isPlaced = (kind: OrderKind) => {
    const before = placed.filter(order => order.kind === kind);
    const names = before.flatMap(order => order.names);
    return before.length > 0 && namesOf(kind).every(name => names.includes(name));
  };
  const offers = (kind: OrderKind) => !!orders[kind]?.isOffered && !isPlaced(kind);
  const isOrderable = { OrderPrescription: offers('OrderPrescription'), LabTest: offers('LabTest') };
  const delivery = useDeliveryAddress({
    isEnabled: isOrderable.OrderPrescription || isOrderable.LabTest,
    selectInitialAddress: preferredAddress,
    service: wanted && takenBy[wanted],
  });
  const { address } = delivery;

  /** The last requests without an answer: where they were to go, and what they were about. */
  const unanswered = useRef<Partial<Record<OrderKind, { to: SavedAddress; names: readonly string[] }>>>({});
  /** Sends an order, unless the one before has arrived. Gives the address to which it goes. */
  async function sendOnce(kind: OrderKind, to: SavedAddress) {
    const before = unanswered.current[kind];
    const isSame = before && namesOf(kind).every(name => before.names.includes(name));
    if (isSame && (await orders[kind]?.hasArrived())) return before.to;
    try {
      await orders[kind]?.send(to);
      return to;
    } catch (error) {
      if (isTransientError(error as ApiError)) unanswered.current[kind] = { to, names: namesOf(kind) };
      throw error;
    }
  }

  const place = useMutation(async (kind: OrderKind, to: SavedAddress) => {
    // Whatever comes of it, the next order is asked for anew. What has been confirmed can't be changed any more.
    setWanted(undefined);
    if (await isOutsideServiceArea(takenBy[kind], to)) {
      if (!navigation.isFocused())
        errorMessageToast(getLocalizedText('EpharmacyAddress.deliveryNotAvailableAtTheMoment'));
      // The question stands again, and says why it doesn't go there.
      delivery.selectAddress(to);
      return setWanted(kind);
    }
    let sentTo: SavedAddress;
    try {
      sentTo = await sendOnce(kind, to);
    } catch (error) {
      errorToast(error);
      return orders[kind]?.refused(handleErrorMessage(error as ApiError) ?? '');
    }
    setPlaced(known => [...known, { kind, names: namesOf(kind) }]);
    orders[kind]?.placed();
    const isFromLabTest = kind === 'LabTest';
    const address = addressLine(sentTo);
    if (navigation.isFocused())
      navigation.navigate('OrderSuccess', { page, isFromLabTest, patientId, address });
    else successToast(getLocalizedText('OrderSuccess.OrderPlaced'));
    if (sentTo !== to) informationToast(getLocalizedText('Payment.arrived'));
  }, 'covering');

  function take(chosen: SavedAddress) {
    delivery.selectAddress(chosen);
    if (wanted && page === 'Appointment') void place.mutate(wanted, chosen);
  }
  useEffect(() =>
    // An address has been chosen on the screen that was opened for it.
    deviceEvents.on(
      'orderPrescriptionIntiated',
      ({ address: chosen, appoinmentData }) => void (appoinmentData?.id === id && take(chosen)),
    ),
  );
  // The list tells by the event only what is new to this phone.
  const successCallback = useScreenCallback(
    'address of an order',
    (chosen?: SavedAddress) => void (chosen && take(chosen)),
  );

  const forOrder = {
    routeToBeNavigated: 'TeleConsult',
    showBottomTabbar: false,
    appointmentObject: { appoinmentData: { id } },
  };
  const isOrdered = (kind: OrderKind) => isPlaced(kind) || !!orders[kind]?.isOrdered;
  return {
    isOrderable,
    isOrdered,
    isPending: place.isPending,
    begin(kind: OrderKind) {
      if (!delivery.isLoaded) delivery.refetch();
      orders[kind]?.begun();
      setWanted(kind);
    },
    /** The question where it goes. It stands again when somebody comes back without another address. */
    addressStep: {
      visible: !!wanted && isFocused && (delivery.isLoaded || !!delivery.error),
      kind: wanted,
      delivery,
      isPending: place.isPending,
      close: () => setWanted(undefined),
      confirm: () => void (wanted && address && place.mutate(wanted, address)),
      change: () => navigation.navigate('EpharmChangeAddress', { ...forOrder, successCallback }),
      add: () =>
        navigation.navigate('EpharmLocationSelection', {
          ...forOrder,
          isLogged: true,
          isFullAddressMandatory: true,
          isFromOrderPrescription: true,
          isFromOrderPrescriptionSingleBack: true,
        }),
    },
  };
}
