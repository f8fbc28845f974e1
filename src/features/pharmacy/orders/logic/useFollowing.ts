import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_MY_ORDERS } from '@/base/analytics/names/pharmacyEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatDateInEnglish } from '@/base/helpers/datesLibrary';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import type { Order, OrderPackage } from '../../data/order';
import { getPrescriptionOrderDetails, type PrescriptionOrder } from '../../data/tracking';
import { hasRider, trackedPackage, trackReference, type TrackedPackage } from './packages';

/** Opens the state of a package: a sheet for a prescription, a page if it has a rider, else the usual sheet. */
export function useFollowing() {
  const { navigate } = useNavigation();
  const [followed, setFollowed] = useState<TrackedPackage>();
  const [prescription, setPrescription] = useState<{ order: PrescriptionOrder; sent: OrderPackage }>();

  const readPrescription = useMutation(async (order: Order, sent: OrderPackage) => {
    try {
      const found = await sendRequest(getPrescriptionOrderDetails, { params: trackReference(sent, order) });
      // What was ordered through the cart has no sheet of its own.
      if (found.type) setPrescription({ order: found, sent });
      else track(order, sent);
    } catch (error) {
      if (sent.track_id) track(order, sent);
      else errorToast(error);
    }
  });

  function track(order: Order, sent: OrderPackage) {
    const item = trackedPackage(order, sent);
    if (hasRider(sent)) navigate('OrderTrackingDetails', { item });
    else setFollowed(item);
    void createEvent(GA_MY_ORDERS.TRACK_NOW, {
      order_id: order.order_id,
      order_status: order.order_status,
      total_products: sent.items.length,
      telivery_promise:
        sent.deliveryMethod === 'Express'
          ? 'Express'
          : formatDateInEnglish(sent.delivery_date, DATE_FORMATTER.ddmmmmyyyy),
    });
  }
  return {
    follow: (order: Order, sent: OrderPackage) =>
      order.rxOrder && order.erx_id ? void readPrescription.mutate(order, sent) : track(order, sent),
    followed,
    prescription,
    close: () => (setFollowed(undefined), setPrescription(undefined)),
  };
}
