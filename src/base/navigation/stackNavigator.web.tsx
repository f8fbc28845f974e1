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
import { behind } from './behind.web';

/** The phone's own stack would bring its headers, gestures and animations along, which a browser has no use for. */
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
        const isInFront = index === state.index;
        return (
          <View
            key={key}
            aria-hidden={!isInFront}
            style={[StyleSheet.absoluteFill, { backgroundColor: colors.background }, !isInFront && behind]}
          >
            {descriptors[key]?.render()}
          </View>
        );
      })}
    </View>,
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });

export const createStackNavigator = createNavigatorFactory(Stack) as typeof createNativeStackNavigator;
