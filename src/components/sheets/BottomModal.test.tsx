/*
 * Follows a sheet through opening, closing, reopening and forced closing, and checks when the
 * parent hears of it. The parent's part is played by `rerender`, which changes `visible`; the fake
 * clock decides how far an animation has come. The main rule is that `onClose` comes once per
 * closing, and only after the sheet has disappeared.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { backButton } from '@/platform/backButton';
import { deviceEvents } from '@/platform/events';
import { CommonAutomationIds } from '../automation/commonIds';
import { BottomModal, type BottomModalProps } from './BottomModal';
import { answerCloseAllModals } from './useForcedClose';

const { CLOSE_BUTTON, OUTSIDE_MODAL } = CommonAutomationIds.COMMON_CTAS;
const advanceClock = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
/**
 * The area outside the sheet is hidden from screen readers while there is a close button, so a
 * normal query would not find it.
 */
const pressById = (id: string) => fireEvent.press(screen.getByTestId(id, { includeHiddenElements: true }));

const sheet = (props: Partial<BottomModalProps>) => (
  <BottomModal visible {...props}>
    <Text>Content</Text>
  </BottomModal>
);

it.each([
  ['slides', true, 300],
  ['fades', false, 150],
])('a sheet that %s calls `onClose` once, after it has disappeared', async (_, modalChange, time) => {
  const onClose = jest.fn();
  const onCloseButtonPress = jest.fn();
  await render(sheet({ modalChange, onClose, onCloseButtonPress }));
  await advanceClock(400);

  await pressById(CLOSE_BUTTON);
  expect(onCloseButtonPress).toHaveBeenCalledTimes(1);
  // Shortly before the end, at 260 ms for sliding and 110 ms for fading, the parent must not have
  // been told yet.
  await advanceClock(time - 40);
  expect(onClose).not.toHaveBeenCalled();
  for (const _again of [1, 2]) {
    // The first press comes while the sheet is still closing, the second after it has gone.
    // Neither may add a call, although the parent leaves `visible` true.
    await pressById(OUTSIDE_MODAL);
    await advanceClock(1000);
    expect(onClose).toHaveBeenCalledTimes(1);
  }
});

it('the back button closes the sheet, not the screen behind it', async () => {
  const onClose = jest.fn();
  const closeScreen = jest.fn(() => true);
  // The screen's handler is registered first, so it is the last to be asked.
  const handlers = [closeScreen as () => boolean];
  jest.spyOn(backButton, 'on').mockImplementation(handler => {
    handlers.push(handler);
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  });
  // Asks the newest handler first and stops at the first that returns true, as Android does. The
  // copy keeps `reverse` from changing the registered order.
  const goBack = () => act(async () => void [...handlers].reverse().some(handler => handler()));
  const { rerender } = await render(sheet({ onClose }));
  await goBack();
  await advanceClock(1000);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(closeScreen).not.toHaveBeenCalled();
  await rerender(sheet({ onClose, visible: false }));
  await goBack();
  expect(closeScreen).toHaveBeenCalledTimes(1);
});

it('a sheet that is shown again while it closes stays open', async () => {
  const onClose = jest.fn();
  const { rerender } = await render(sheet({ onClose }));
  await advanceClock(400);
  await pressById(OUTSIDE_MODAL);
  // The closing is only 100 ms old here, so its end is still pending when the sheet is shown
  // again, and must not reach `onClose`.
  await advanceClock(100);
  await rerender(sheet({ onClose, visible: false }));
  await rerender(sheet({ onClose }));
  await advanceClock(1000);
  expect(onClose).not.toHaveBeenCalled();

  await pressById(OUTSIDE_MODAL);
  await advanceClock(1000);
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('all sheets close when a session ends, even those that the user can’t close', async () => {
  const stop = answerCloseAllModals();
  const onAllClosed = jest.fn();
  const stopListening = deviceEvents.on('ModalClosed', onAllClosed);
  // Without `onClose` the user has no way to close this sheet.
  const { rerender } = await render(sheet({}));
  await act(async () => deviceEvents.emit('CloseAllModals'));
  expect(screen.queryByText('Content')).toBeNull();
  expect(onAllClosed).toHaveBeenCalledTimes(1);

  // The forced close holds until `visible` has been false once; after that the sheet can open
  // again.
  await rerender(sheet({ visible: false }));
  await rerender(sheet({}));
  screen.getByText('Content');
  stop();
  stopListening();
});
