import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ConfirmationModal } from './ConfirmationModal';
import { DialogModal } from './DialogModal';

it('a row of answers begins with the left button, even without its title', async () => {
  const [left, right] = [jest.fn(), jest.fn()];
  await render(
    <ConfirmationModal rightBtTitle="Remove" onLeftButtonClcik={left} onRighButtonClick={right} />,
  );
  const [first, second, ...others] = screen.getAllByRole('button');
  await fireEvent.press(first!);
  expect(left).toHaveBeenCalledTimes(1);
  expect(second).toHaveTextContent('Remove');
  await fireEvent.press(second!);
  expect([left, right].map(answer => answer.mock.calls.length)).toEqual([1, 1]);
  expect(others).toEqual([]);
});

it('a dialog is closed once by two quick taps beside it, or never when it may not', async () => {
  const close = jest.fn();
  const dialog = (dissmissOnOverlay?: boolean) => (
    <DialogModal isVisible {...{ dissmissOnOverlay }} onCloseClick={close} childrean={<Text>Body</Text>} />
  );
  const beside = () => screen.getByLabelText('Close', { includeHiddenElements: true });
  const { rerender } = await render(dialog());
  await fireEvent.press(beside());
  await fireEvent.press(beside());
  expect(close).toHaveBeenCalledTimes(1);

  jest.advanceTimersByTime(5000);
  await rerender(dialog(false));
  await fireEvent.press(beside());
  expect(close).toHaveBeenCalledTimes(1);
});
