import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { preferredAddress, readAddresses } from '@/features/places/data/savedAddresses';
import { deviceEvents } from '@/platform/events';
import { handleErrorMessage } from '@/base/helpers/errors';
import type { ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';

/** Something that a doctor has prescribed: how it is sent, and what the reports hear. */
export interface Order {
  /** It is prescribed, and it isn't too late. */
  isOffered: boolean;
  /** It was ordered before. */
  isOrdered?: boolean;
  send: (address: SavedAddress) => Promise<unknown>;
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
}

/**
 * Orders what the doctor has prescribed, to an address that the patient sees first. While they choose another one, the
 * screens of addresses lie over this one; those tell the address by an event. From a visit the order goes there at once,
 * from a record it is shown first.
 */
export function useOrder({ id, orders, page }: Prescribed) {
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

  const place = useAct(async (kind: OrderKind, to: SavedAddress) => {
    // Whatever comes of it, the next order is asked for anew.
    setWanted(undefined);
    try {
      await orders[kind]?.send(to);
    } catch (error) {
      errorToast(error);
      return orders[kind]?.refused(handleErrorMessage(error as ApiError) ?? '');
    }
    setPlaced(known => [...known, kind]);
    orders[kind]?.placed();
    navigation.navigate('OrderSuccess', { page, isFromLabTest: kind === 'LabTest' });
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
