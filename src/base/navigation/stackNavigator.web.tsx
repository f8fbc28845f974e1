/*
 * Renders a stack of screens as plain views on top of each other. The navigation builder turns the
 * children and options into a state and descriptors, and each route of that state gets a view that
 * fills the whole area. Lower screens stay mounted, so they keep their state while another one
 * covers them.
 */
import {
  createNavigatorFactory,
  StackRouter,
  type ParamListBase,
  type StackNavigationState,
  useNavigationBuilder,
  useTheme,
  type DefaultNavigatorOptions,
} from '@react-navigation/native';
import type { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';
import { coveredScreen } from './coveredScreen.web';

/** The navigator for phones would add headers, gestures and animations, which the app doesn't need in a browser. */
function Stack({
  children,
  initialRouteName,
  screenLayout,
  screenOptions,
  UNSTABLE_router,
}: Pick<
  DefaultNavigatorOptions<
    ParamListBase,
    string | undefined,
    StackNavigationState<ParamListBase>,
    object,
    {},
    unknown
  >,
  'children' | 'initialRouteName' | 'screenLayout' | 'screenOptions' | 'UNSTABLE_router'
>) {
  const options = { children, initialRouteName, screenLayout, screenOptions, UNSTABLE_router };
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, options);
  const { colors } = useTheme();
  return render(
    <View style={styles.whole}>
      {state.routes.map(({ key }, index) => {
        // With three routes and index 2, routes 0 and 1 are covered: hidden from screen readers
        // and given the extra style.
        const isFocused = index === state.index;
        return (
          <View
            key={key}
            aria-hidden={!isFocused}
            style={[
              StyleSheet.absoluteFill,
              { backgroundColor: colors.background },
              !isFocused && coveredScreen,
            ]}
          >
            {descriptors[key]?.render()}
          </View>
        );
      })}
    </View>,
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });

/**
 * The cast only changes the type: options for native headers compile, but `Stack` doesn't read
 * them.
 */
export const createStackNavigator = createNavigatorFactory(Stack) as typeof createNativeStackNavigator;
