import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName, Routes } from '@/base/navigation/routes';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const EmptyScreen = () => null;

/** Opens a root navigator with these routes, the first one on top, for code that navigates outside of screens. */
export async function openRoutes(...names: string[]) {
  await render(
    <NavigationContainer ref={navigationRef as never}>
      <Stack.Navigator>
        {names.map(name => (
          <Stack.Screen key={name} name={name} component={EmptyScreen} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // Such code navigates at any time, outside of `act`, which React would complain about.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
}

/** The parameters of the focused screen. `Name` is its route. */
export const currentParams = <Name extends RouteName>() =>
  navigationRef.getCurrentRoute()!.params as Routes[Name];

/** The names of the open routes, the focused one last. */
export const openRouteNames = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
