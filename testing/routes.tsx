import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import type { RouteName, Routes } from '@/base/navigation/routes';
import { navigationRef } from '@/base/navigation/ref';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const Nothing = () => null;

/**
 * Opens a root navigation with these routes, the first one in front, for code that navigates from outside of screens.
 */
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
  // Such code navigates at any time, outside of `act`, which React would complain about.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
}

/** The parameters of the screen in front. `Name` is its route. */
export const paramsNow = <Name extends RouteName>() =>
  navigationRef.getCurrentRoute()!.params as Routes[Name];

/** The names of the open routes, the one in front last. */
export const openNow = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
