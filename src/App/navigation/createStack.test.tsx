import { NavigationContainer } from '@react-navigation/native';
import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { createStack } from './createStack';
import { ScreenStates } from './whenOpened';

test('a screen whose file could not be loaded is loaded again on demand', async () => {
  const files = [Promise.reject(new Error('No network')), Promise.resolve(() => <Text>Here it is</Text>)];
  const Screens = createStack([{ name: 'MySettings', screen: () => files.shift()! }]);
  const states = {
    Loading: () => null,
    NotLoaded: ({ onRetry }: { onRetry: () => void }) => <Text onPress={onRetry}>Try again</Text>,
  };
  await render(
    <ScreenStates value={states}>
      <NavigationContainer>
        <Screens />
      </NavigationContainer>
    </ScreenStates>,
  );
  await userEvent.press(await screen.findByText('Try again'));
  expect(await screen.findByText('Here it is')).toBeOnTheScreen();
});
