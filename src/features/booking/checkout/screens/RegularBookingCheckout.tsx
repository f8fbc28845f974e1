import { Checkout } from '../components/Checkout';
import type { CheckoutParams } from '../logic/params';
import { instantVariant, quickVariant, regularVariant, type CheckoutVariant } from '../logic/variants';

const createCheckoutScreen =
  (variant: CheckoutVariant) =>
  ({ route: { params } }: { route: { params: CheckoutParams } }) =>
    (
      // The state is reset when the patient changes.
      <Checkout key={params.selectedProfile.resource.id} variant={variant} params={params} />
    );

/** The checkout for a time that was chosen on a doctor's page. */
export const RegularBookingCheckout = createCheckoutScreen(regularVariant);
/** The checkout from the list of the soonest doctors. */
export const QuickBookingCheckout = createCheckoutScreen(quickVariant);
/** The checkout of an instant visit. */
export const DodCheckout = createCheckoutScreen(instantVariant);
