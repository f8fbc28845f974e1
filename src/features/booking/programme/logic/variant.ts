import { instantVariant, type CheckoutVariant } from '../../checkout/logic/variants';
import { visitAdapter } from '../../checkout/logic/visitAdapter';
import { openVisitOrConfirmation } from './openVisitOrConfirmation';
import { getProgrammePaymentOptions } from './programmePaymentOptions';
import { programmeReports } from './reports';

/** An instant visit of the care programme. */
export const programmeVariant: CheckoutVariant = {
  ...instantVariant,
  deliversMedicines: true,
  getPaymentOptions: getProgrammePaymentOptions,
  adapter: {
    ...visitAdapter,
    completeUnpaid: ({ appointment, booking }, method, show) =>
      openVisitOrConfirmation(appointment, method, booking, show),
  },
  reports: programmeReports,
};
