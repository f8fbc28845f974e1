import { Checkout } from '../components/Checkout';
import type { CheckoutParams } from '../logic/params';
import { instant, quick, regular, type CheckoutVariant } from '../logic/variants';

const checkoutOf =
  (variant: CheckoutVariant) =>
  ({ route: { params } }: { route: { params: CheckoutParams } }) =>
    (
      // The state is reset for another patient.
      <Checkout key={params.selectedProfile.resource.id} variant={variant} params={params} />
    );

/** The checkout for a time that was chosen on a doctor's page. */
export const RegularBookingCheckout = checkoutOf(regular);
/** The checkout from the list of the soonest doctors. */
export const QuickBookingCheckout = checkoutOf(quick);
/** The checkout of an instant visit. */
export const DodCheckout = checkoutOf(instant);
