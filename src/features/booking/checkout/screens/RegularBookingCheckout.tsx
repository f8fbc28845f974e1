import { Checkout } from '../components/Checkout';
import type { CheckoutParams } from '../logic/params';
import { instant, quick, regular, type CheckoutVariant } from '../logic/variants';

const checkoutOf =
  (variant: CheckoutVariant) =>
  ({ route: { params } }: { route: { params: CheckoutParams } }) =>
    (
      // For somebody else it begins anew.
      <Checkout key={params.selectedProfile.resource.id} variant={variant} params={params} />
    );

/** The last step of a booking that began with the choice of a time. */
export const RegularBookingCheckout = checkoutOf(regular);
/** That of one that began with the doctors who are free soonest. */
export const QuickBookingCheckout = checkoutOf(quick);
/** That of a visit right now. */
export const DodCheckout = checkoutOf(instant);
