import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import type { RouteName, Routes } from '@/base/navigation/routes';
import { navigationRef } from '@/base/navigation/ref';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const Nothing = () => null;

/** A root navigation with these routes, the first one open, for code that navigates from outside screens. */
export async function openRoutes(...names: string[]) {
  await render(
    <NavigationContainer ref={navigationRef as never}>
      <Stack.Navigator>
        {names.map(name => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // Code outside screens moves them when it likes, not when a test does something.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
}

/** What the screen in front was opened with. `Name` is the route to which the test has led. */
export const paramsNow = <Name extends RouteName>() =>
  navigationRef.getCurrentRoute()!.params as Routes[Name];

/** The names of the open routes, the one in front last. */
export const openNow = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
