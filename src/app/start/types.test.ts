import { isRoute, navigationRef } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';

test('what would only go wrong on the screen is an error of types', () => {
  // @ts-expect-error It needs the amount.
  expect(getLocalizedText('Payment.willGoBack')).not.toContain('150');
  // @ts-expect-error It needs a number by this name.
  expect(getLocalizedText('Checkout.pointsEarned', { points: 14 })).not.toContain('14');
  // @ts-expect-error It is called "MyOrders".
  expect(isRoute('MyOrder')).toBe(false);
  // @ts-expect-error Likewise.
  void ((): void => navigationRef.navigate('MyOrder'));
  // @ts-expect-error It carries the address.
  deviceEvents.emit('ResetPackageCheckout');
  // @ts-expect-error There is no such picture.
  expect(CommonImages.ICON_PLUSS).toBe(undefined);
});
