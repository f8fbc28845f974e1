import { instant, type CheckoutVariant } from '../../checkout/logic/variants';
import { visits } from '../../checkout/logic/visits';
import { beginOrConfirm } from './beginOrConfirm';
import { programmePayments } from './paymentChoice';
import { programmeReports } from './reports';

/** An instant visit of the care programme. */
export const programme: CheckoutVariant = {
  ...instant,
  bringsMedicines: true,
  offer: programmePayments,
  purchase: {
    ...visits,
    completeUnpaid: ({ appointment, booking }, method, show) =>
      beginOrConfirm(appointment, method, booking, show),
  },
  reports: programmeReports,
};
