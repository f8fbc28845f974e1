import { render, screen, userEvent } from '@testing-library/react-native';
import { HeaderView } from './HeaderView';

it('leads to the whole of its own section, and to nothing without a title', async () => {
  const onPressViewAll = jest.fn();
  const link = { viewAll: true, viewAllMobileLink: 'clinics', onPressViewAll };
  const { rerender } = await render(<HeaderView title="Our clinics" {...link} />);
  await userEvent.press(screen.getByRole('button', { name: 'View all, Our clinics' }));
  expect(onPressViewAll).toHaveBeenCalledWith('clinics');
  await rerender(<HeaderView title="" {...link} />);
  expect(screen.queryByRole('button')).toBeNull();
});
