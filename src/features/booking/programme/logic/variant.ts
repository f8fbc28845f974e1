import { instant, type CheckoutVariant } from '../../checkout/logic/variants';
import { beginOrConfirm } from './beginOrConfirm';
import { programmePayments } from './paymentChoice';
import { programmeReports } from './reports';

/** For a consultation of the care programme with the doctor who is free now. */
export const programme: CheckoutVariant = {
  ...instant,
  bringsMedicines: true,
  offer: programmePayments,
  confirm: beginOrConfirm,
  reports: programmeReports,
};
