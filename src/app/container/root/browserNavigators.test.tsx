import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { createStackNavigator } from '@/base/navigation/stackNavigator.web';
import { createTabNavigator } from './tabNavigator.web';

const Stack = createStackNavigator<Record<string, undefined>>();
const Tab = createTabNavigator<Record<string, undefined>>();

function Counter() {
  const [count, setCount] = useState(0);
  return <Text onPress={() => setCount(count + 1)}>{`Pressed ${count} times`}</Text>;
}
const Details = () => <Text>Details</Text>;
const Account = () => <Text>Account page</Text>;
const HomeStack = () => (
  <Stack.Navigator>
    <Stack.Screen name="Counter" component={Counter} />
    <Stack.Screen name="Details" component={Details} />
  </Stack.Navigator>
);

test('in a browser, covered screens keep their state, and a press on the current tab returns to its first screen', async () => {
  const user = userEvent.setup();
  await render(
    <NavigationContainer ref={navigationRef as never}>
      <Tab.Navigator>
        <Tab.Screen name="Home" component={HomeStack} options={{ title: 'Home' }} />
        <Tab.Screen name="Account" component={Account} options={{ title: 'Account', tabBarBadge: 3 }} />
      </Tab.Navigator>
    </NavigationContainer>,
  );
  expect(screen.queryByText('Account page', { includeHiddenElements: true })).toBeNull();
  await user.press(screen.getByText('Pressed 0 times'));

  await act(() => navigationRef.navigate(...(['Home', { screen: 'Details' }] as never)));
  expect(screen.getByText('Details')).toBeOnTheScreen();
  expect(screen.queryByText('Pressed 1 times')).toBeNull();

  await user.press(screen.getByText('Account'));
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('Account3');
  expect(screen.getByText('Account page')).toBeOnTheScreen();
  expect(screen.queryByText('Details')).toBeNull();

  await user.press(screen.getByText('Home'));
  expect(screen.getByText('Details')).toBeOnTheScreen();
  await user.press(screen.getByText('Home'));
  expect(screen.getByText('Pressed 1 times')).toBeOnTheScreen();
  expect(screen.queryByText('Details', { includeHiddenElements: true })).toBeNull();
});
