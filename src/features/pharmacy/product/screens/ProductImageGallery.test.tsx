import { screen, userEvent } from '@testing-library/react-native';
import { startApplication } from '../../../../../testing/application';
import { pass } from '../../../../../testing/clock';
import { drawScreens } from '../../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { productScreens } from '../../routes';

test('among the pictures a film plays, and one comes back to it', async () => {
  await startApplication();
  await drawScreens(productScreens);
  navigationRef.navigate('ProductImageGallery', {
    selectedIndex: 1,
    productImages: [{ url: 'https://x.test/1.png' }, { url: 'https://x.test/2.png', videoId: 'film' }],
  });
  await pass(1000);
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  await user.press(screen.getByRole('button', { name: 'Play video' }));
  await pass(500);
  await user.press(screen.getByRole('button', { name: 'Close' }));
  await pass(500);
  const [first, second] = screen.getAllByRole('tab');
  expect(second).toBeSelected();
  await user.press(first!);
  expect(screen.queryByRole('button', { name: 'Play video' })).toBeNull();
});
