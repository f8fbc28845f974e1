import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { preferredAddress, readAddresses } from '@/features/places/data/savedAddresses';
import { addressLine } from '@/features/places/shared/addressText';
import { deviceEvents } from '@/platform/events';
import { handleErrorMessage } from '@/base/helpers/errors';
import { saysNothing, type ApiError } from '@/server/network/send';
import { errorToast, informationToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';

/** Something that a doctor has prescribed: how it is sent, and what the reports hear. */
export interface Order {
  /** It is prescribed, and it isn't too late. */
  isOffered: boolean;
  /** It was ordered before. */
  isOrdered?: boolean;
  send: (address: SavedAddress) => Promise<unknown>;
  /** Whether a request without an answer has arrived all the same, as the visit says now. */
  hasArrived: () => Promise<boolean>;
  begun: () => void;
  placed: () => void;
  refused: (error: string) => void;
}

export type OrderKind = 'OrderPrescription' | 'LabTest';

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
  const [placed, setPlaced] = useState<OrderKind[]>([]);
  const [chosen, setChosen] = useState<SavedAddress>();

  const offers = (kind: OrderKind) => !!orders[kind]?.isOffered && !placed.includes(kind);
  const isOrderable = { OrderPrescription: offers('OrderPrescription'), LabTest: offers('LabTest') };
  const saved = useRead(
    isOrderable.OrderPrescription || isOrderable.LabTest ? 'addresses' : null,
    readAddresses,
  );
  const address = chosen ?? preferredAddress(saved.data ?? []);

  /** Where the last requests without an answer were to go. */
  const unanswered = useRef<Partial<Record<OrderKind, SavedAddress>>>({});
  /** Sends an order, unless the one before has arrived. Gives the address to which it goes. */
  async function sendOnce(kind: OrderKind, to: SavedAddress) {
    const before = unanswered.current[kind];
    if (before && (await orders[kind]?.hasArrived())) return before;
    try {
      await orders[kind]?.send(to);
      return to;
    } catch (error) {
      if (saysNothing(error as ApiError)) unanswered.current[kind] = to;
      throw error;
    }
  }

  const place = useAct(async (kind: OrderKind, to: SavedAddress) => {
    // Whatever comes of it, the next order is asked for anew.
    setWanted(undefined);
    let sentTo: SavedAddress;
    try {
      sentTo = await sendOnce(kind, to);
    } catch (error) {
      errorToast(error);
      return orders[kind]?.refused(handleErrorMessage(error as ApiError) ?? '');
    }
    setPlaced(known => [...known, kind]);
    orders[kind]?.placed();
    const isFromLabTest = kind === 'LabTest';
    navigation.navigate('OrderSuccess', { page, isFromLabTest, patientId, address: addressLine(sentTo) });
    if (sentTo !== to) informationToast(getLocalizedText('Payment.arrived'));
  });

  useEffect(() =>
    // An address has been chosen on the screen that was opened for it.
    deviceEvents.on('orderPrescriptionIntiated', ({ address, appoinmentData }) => {
      if (appoinmentData?.id !== id) return;
      setChosen(address);
      saved.readAgain();
      if (wanted && page === 'Appointment') void place.run(wanted, address);
    }),
  );

  const forOrder = {
    routeToBeNavigated: 'TeleConsult',
    showBottomTabbar: false,
    appointmentObject: { appoinmentData: { id } },
  };
  const isOrdered = (kind: OrderKind) => placed.includes(kind) || !!orders[kind]?.isOrdered;
  return {
    isOrderable,
    isOrdered,
    isActing: place.isActing,
    begin(kind: OrderKind) {
      if (!saved.data) saved.readAgain();
      orders[kind]?.begun();
      setWanted(kind);
    },
    /** The question where it goes. It stands again when somebody comes back without another address. */
    addressStep: {
      visible: !!wanted && isFocused && !saved.isLoading,
      address,
      count: saved.data?.length ?? 0,
      close: () => setWanted(undefined),
      confirm: () => void (wanted && address && place.run(wanted, address)),
      change: () => navigation.navigate('EpharmChangeAddress', forOrder),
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
