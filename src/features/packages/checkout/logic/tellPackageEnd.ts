import { navigationRef } from '@/base/navigation/ref';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { canBeKept } from '@/features/payment/shared/useCardOffer';
import type { PackageEndParams } from '../../params';
import type { OwnPackage } from './ownPackage';

/** Shows how a purchase has ended. The way back leads home: what was done on the checkout is done. */
export const openPackageConfirmation = (params: PackageEndParams) =>
  navigationRef.navigate(
    'TabBar',
    { screen: 'Home', params: { screen: 'PackageOrderConfirmation', initial: false, params } },
    { pop: true },
  );

export function tellPackageEnd(
  outcome: PaymentEnd<OwnPackage>,
  { thing, method }: { thing: OwnPackage; method: string },
) {
  const { bookingId, patientId, promotion } = thing;
  const newCard = outcome.end === 'paid' && canBeKept(outcome.answer, method) ? outcome.answer : undefined;
  openPackageConfirmation({
    bookingId,
    userId: patientId,
    paymentType: method,
    promotion,
    end: outcome.end,
    newCard,
  });
}
