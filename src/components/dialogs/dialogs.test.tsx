import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ConfirmationModal } from './ConfirmationModal';
import { DialogModal } from './DialogModal';

it('the first button stays, even without a title', async () => {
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

it('two quick taps beside a dialog close it once, or not at all if that is turned off', async () => {
  const close = jest.fn();
  const dialog = (dissmissOnOverlay?: boolean) => (
    <DialogModal isVisible {...{ dissmissOnOverlay }} onCloseClick={close} childrean={<Text>Body</Text>} />
  );
  const getBackdrop = () => screen.getByLabelText('Close', { includeHiddenElements: true });
  const { rerender } = await render(dialog());
  await fireEvent.press(getBackdrop());
  await fireEvent.press(getBackdrop());
  expect(close).toHaveBeenCalledTimes(1);

  jest.advanceTimersByTime(5000);
  await rerender(dialog(false));
  await fireEvent.press(getBackdrop());
  expect(close).toHaveBeenCalledTimes(1);
});

it('VoiceOver’s gesture for going back closes a dialog, if a press beside it does so, too', async () => {
  const close = jest.fn();
  const dialog = (dissmissOnOverlay?: boolean) => (
    <DialogModal isVisible {...{ dissmissOnOverlay }} onCloseClick={close} childrean={<Text>Body</Text>} />
  );
  const findViews = () => screen.container.queryAll(({ props }) => !!props.onAccessibilityEscape);
  const { rerender } = await render(dialog(false));
  expect(findViews()).toEqual([]);
  await rerender(dialog());
  await fireEvent(findViews()[0]!, 'accessibilityEscape');
  expect(close).toHaveBeenCalledTimes(1);
});
