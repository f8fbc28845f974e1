import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_MY_ORDERS } from '@/base/analytics/names/pharmacyEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatDateInEnglish } from '@/base/helpers/datesLibrary';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { Order, OrderPackage } from '../../data/order';
import { getPrescriptionOrderDetails, type PrescriptionOrder } from '../../data/tracking';
import { hasRider, toTrackedPackage, getTrackingNumber, type TrackedPackage } from './packages';

/**
 * Opens the state of a package: the sheet of a prescription, the page of a package with a rider, or the usual sheet.
 */
export function usePackageTracking() {
  const { navigate } = useNavigation();
  const [selectedPackage, setSelectedPackage] = useState<TrackedPackage>();
  const [prescription, setPrescription] = useState<{
    order: PrescriptionOrder;
    orderPackage: OrderPackage;
  }>();

  const readPrescription = useMutation(async (order: Order, orderPackage: OrderPackage) => {
    try {
      const prescriptionOrder = await sendRequest(getPrescriptionOrderDetails, {
        params: getTrackingNumber(orderPackage, order),
      });
      // A prescription that was ordered through the cart has no sheet of its own.
      if (prescriptionOrder.type) setPrescription({ order: prescriptionOrder, orderPackage });
      else track(order, orderPackage);
    } catch (error) {
      if (orderPackage.track_id) track(order, orderPackage);
      else errorToast(error);
    }
  });

  function track(order: Order, orderPackage: OrderPackage) {
    const item = toTrackedPackage(order, orderPackage);
    if (hasRider(orderPackage)) navigate('OrderTrackingDetails', { item });
    else setSelectedPackage(item);
    void createEvent(GA_MY_ORDERS.TRACK_NOW, {
      order_id: order.order_id,
      order_status: order.order_status,
      total_products: orderPackage.items.length,
      telivery_promise:
        orderPackage.deliveryMethod === 'Express'
          ? 'Express'
          : formatDateInEnglish(orderPackage.delivery_date, DATE_FORMATTER.ddmmmmyyyy),
    });
  }
  return {
    openTracking: (order: Order, orderPackage: OrderPackage) =>
      order.rxOrder && order.erx_id
        ? void readPrescription.mutateAsync(order, orderPackage)
        : track(order, orderPackage),
    selectedPackage,
    prescription,
    close: () => (setSelectedPackage(undefined), setPrescription(undefined)),
  };
}
