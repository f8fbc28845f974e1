import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { backButton } from '@/platform/backButton';
import { deviceEvents } from '@/platform/events';
import { CommonAutomationIds } from '../automation/commonIds';
import { BottomModal, type BottomModalProps } from './BottomModal';
import { answerCloseAllModals } from './usePutAway';

const { CLOSE_BUTTON, OUTSIDE_MODAL } = CommonAutomationIds.COMMON_CTAS;
const pass = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
const pressById = (id: string) => fireEvent.press(screen.getByTestId(id, { includeHiddenElements: true }));

const sheet = (given: Partial<BottomModalProps>) => (
  <BottomModal visible {...given}>
    <Text>Content</Text>
  </BottomModal>
);

it.each([
  ['slides', true, 300],
  ['fades', false, 150],
])('a sheet that %s tells its owner once, when it is gone', async (_, modalChange, time) => {
  const onClose = jest.fn();
  const onCloseButtonPress = jest.fn();
  await render(sheet({ modalChange, onClose, onCloseButtonPress }));
  await pass(400);

  await pressById(CLOSE_BUTTON);
  expect(onCloseButtonPress).toHaveBeenCalledTimes(1);
  await pass(time - 40);
  expect(onClose).not.toHaveBeenCalled();
  for (const _again of [1, 2]) {
    await pressById(OUTSIDE_MODAL);
    await pass(1000);
    expect(onClose).toHaveBeenCalledTimes(1);
  }
});

it('is what the back button closes, and nothing behind it', async () => {
  const onClose = jest.fn();
  const behind = jest.fn(() => true);
  const handlers = [behind as () => boolean];
  jest.spyOn(backButton, 'on').mockImplementation(handler => {
    handlers.push(handler);
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  });
  const goBack = () => act(async () => void [...handlers].reverse().some(handler => handler()));
  const { rerender } = await render(sheet({ onClose }));
  await goBack();
  await pass(1000);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(behind).not.toHaveBeenCalled();
  await rerender(sheet({ onClose, visible: false }));
  await goBack();
  expect(behind).toHaveBeenCalledTimes(1);
});

it('stays when it is shown again on its way out', async () => {
  const onClose = jest.fn();
  const { rerender } = await render(sheet({ onClose }));
  await pass(400);
  await pressById(OUTSIDE_MODAL);
  await pass(100);
  await rerender(sheet({ onClose, visible: false }));
  await rerender(sheet({ onClose }));
  await pass(1000);
  expect(onClose).not.toHaveBeenCalled();

  await pressById(OUTSIDE_MODAL);
  await pass(1000);
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('goes with all others when a session ends, also when nobody but its owner may close it', async () => {
  const stop = answerCloseAllModals();
  const onAllClosed = jest.fn();
  const stopListening = deviceEvents.on('ModalClosed', onAllClosed);
  const { rerender } = await render(sheet({}));
  await act(async () => deviceEvents.emit('CloseAllModals'));
  expect(screen.queryByText('Content')).toBeNull();
  expect(onAllClosed).toHaveBeenCalledTimes(1);

  await rerender(sheet({ visible: false }));
  await rerender(sheet({}));
  screen.getByText('Content');
  stop();
  stopListening();
});
