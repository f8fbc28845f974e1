import { isRoute, navigationRef } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';

test('mistakes that would appear only on the screen are type errors', () => {
  // @ts-expect-error The text needs the amount.
  expect(getLocalizedText('Payment.willGoBack')).not.toContain('150');
  // @ts-expect-error The text needs a number with another name.
  expect(getLocalizedText('Checkout.pointsEarned', { points: 14 })).not.toContain('14');
  // @ts-expect-error The screen is called "MyOrders".
  expect(isRoute('MyOrder')).toBe(false);
  // @ts-expect-error As above.
  void ((): void => navigationRef.navigate('MyOrder'));
  // @ts-expect-error The event needs an address.
  deviceEvents.emit('ResetPackageCheckout');
  // @ts-expect-error There is no such picture.
  expect(CommonImages.ICON_PLUSS).toBe(undefined);
});
