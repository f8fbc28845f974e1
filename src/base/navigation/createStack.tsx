import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { loadTexts, type TextBundle } from '@/base/texts/textBundles';
import { fixedNames } from '@/platform/analytics/fixedNames';
import { ScreenLayout, lazyComponent, type Load } from './lazyComponent';
import type { ScreenViewParams, RouteName, Routes } from './routes';
import { createStackNavigator } from './stackNavigator';
import { stackRouter } from './stackRouter';

interface Entry<Name extends RouteName> {
  name: Name;
  /** Loads the screen's file when the screen is first opened: `async () => (await import('./Cart')).Cart`. */
  screen?: Load;
  /** Use this instead of `screen` if the component is loaded at the start anyway. */
  component?: ComponentType<never>;
  /** The texts that are loaded together with `screen`. */
  texts?: readonly TextBundle[];
  /** The parameters if the screen is opened without any. */
  initialParams?: Partial<Routes[Name]>;
  options?: NativeStackNavigationOptions;
  /**
   * Returns the id of the content that the screen shows. If a link opens the same screen with other content, the screen
   * is mounted again, so that it doesn't keep the state of the previous content.
   */
  getContentId?: (params: NonNullable<Routes[Name]>) => string | number | undefined;
}

/** One screen of a feature. `Routes` declares its name and its parameters. */
export type ScreenEntry = { [Name in RouteName]: Entry<Name> }[RouteName];

const preloaders = new Map<string, () => Promise<unknown>>();

/** Loads a screen that the user will probably open soon. */
export const preloadScreen = (name: string) =>
  preloaders
    .get(name)?.()
    .catch(() => {
      // The file is loaded again when the screen is opened.
    });

/** The component of a screen, which the navigation renders. */
function createComponent({ name, screen, component, texts = [] }: ScreenEntry) {
  if (!screen) return component! as ComponentType;
  const lazyScreen = lazyComponent(
    async () => (await Promise.all([screen(), loadTexts(texts)]))[0] as ComponentType,
  );
  preloaders.set(name, lazyScreen.preload);
  return lazyScreen;
}

interface NavigationProps {
  route: { params?: object };
}

function mountPerContent(
  screen: ComponentType,
  getContentId: (params: never) => string | number | undefined,
) {
  const Screen = screen as ComponentType<NavigationProps>;
  const ScreenWithKey = (props: NavigationProps) => (
    <Screen key={getContentId((props.route.params ?? {}) as never)} {...props} />
  );
  return ScreenWithKey as ComponentType;
}

/** Creates a stack of screens without the platform's header. It begins with `first`, or else with its first screen. */
export function createStack(screens: readonly ScreenEntry[]) {
  const Stack = createStackNavigator<Record<string, object | undefined>>();
  const entries = screens.map(entry => {
    const { screen_name, page_type, pellio_category } = (entry.initialParams ?? {}) as ScreenViewParams;
    fixedNames({ screen_name, page_type, pellio_category });
    const component = createComponent(entry);
    return {
      ...entry,
      component: entry.getContentId ? mountPerContent(component, entry.getContentId) : component,
    };
  });
  return ({ first }: { first?: string }) => (
    <Stack.Navigator
      initialRouteName={first}
      screenOptions={{ headerShown: false }}
      screenLayout={ScreenLayout}
      UNSTABLE_router={stackRouter}
    >
      {entries.map(({ name, component, initialParams, options }) => (
        <Stack.Screen key={name} {...{ name, component, initialParams, options }} />
      ))}
    </Stack.Navigator>
  );
}
