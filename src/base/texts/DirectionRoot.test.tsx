import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Pressable, Text } from 'react-native';
import { restartApplication } from '@/platform/restart';
import { DirectionRoot } from './DirectionRoot';
import { showTexts, useText } from './text';

const mockReload = jest.fn();
jest.mock('expo', () => ({ reloadAppAsync: () => mockReload() }));

const onPress = jest.fn();

function Screen() {
  const t = useText();
  return (
    <Pressable onPress={onPress}>
      <Text>{t('Button.ok')}</Text>
    </Pressable>
  );
}

test('a change of language updates the texts and the layout’s direction', async () => {
  showTexts('en', { 'Button.ok': 'OK' });
  await render(
    <DirectionRoot>
      <Screen />
    </DirectionRoot>,
  );
  expect(screen.root).toHaveStyle({ direction: 'ltr' });
  await act(async () => showTexts('ar', { 'Button.ok': 'حسنًا' }));
  expect(screen.getByText('حسنًا')).toBeTruthy();
  expect(screen.root).toHaveStyle({ direction: 'rtl' });
});

test('touches are ignored while the app restarts, and work again if the restart fails', async () => {
  showTexts('en', { 'Button.ok': 'OK' });
  await render(
    <DirectionRoot>
      <Screen />
    </DirectionRoot>,
  );
  let fail = () => {};
  mockReload.mockReturnValue(new Promise((_, reject) => (fail = () => reject(new Error('No')))));
  let restart = Promise.resolve();
  await act(async () => {
    restart = restartApplication();
  });
  await fireEvent.press(screen.getByText('OK'));
  expect(onPress).not.toHaveBeenCalled();

  await act(async () => {
    fail();
    await expect(restart).rejects.toThrow('No');
  });
  await fireEvent.press(screen.getByText('OK'));
  expect(onPress).toHaveBeenCalledTimes(1);
});
