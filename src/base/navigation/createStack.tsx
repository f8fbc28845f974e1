import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { loadTexts, type Room } from '@/base/texts/rooms';
import { fixedNames } from '@/platform/analytics/fixedNames';
import type { ScreenViewParams, RouteName, Routes } from './routes';
import { createStackNavigator } from './stackNavigator';
import { stackRouter } from './stackRouter';
import { ScreenLayout, lazyComponent, type Load } from './lazyComponent';

interface Entry<Name extends RouteName> {
  name: Name;
  /** Loads the screen's file when it is first opened: `async () => (await import('./Cart')).Cart`. */
  screen?: Load;
  /** A screen that is there from the start, in place of `screen`. */
  component?: ComponentType<never>;
  /** The texts that are loaded with `screen`. */
  texts?: readonly Room[];
  /** What it starts with when it is opened without parameters. */
  initialParams?: Partial<Routes[Name]>;
  options?: NativeStackNavigationOptions;
  /**
   * The id of the thing that the screen shows. A link to another thing opens the screen afresh: otherwise what was done
   * for the first would still stand there.
   */
  about?: (params: NonNullable<Routes[Name]>) => string | number | undefined;
}

/** One screen of a feature. Its name and parameters stand in `Routes`. */
export type ScreenEntry = { [Name in RouteName]: Entry<Name> }[RouteName];

const loads = new Map<string, () => Promise<unknown>>();

/** Loads a screen that is about to be opened. */
export const preloadScreen = (name: string) =>
  loads
    .get(name)?.()
    .catch(() => {
      // It is loaded again when it is opened.
    });

/** The navigation gives each screen what its row says. */
function componentOf({ name, screen, component, texts = [] }: ScreenEntry) {
  if (!screen) return component! as ComponentType;
  const opened = lazyComponent(
    async () => (await Promise.all([screen(), loadTexts(texts)]))[0] as ComponentType,
  );
  loads.set(name, opened.prepare);
  return opened;
}

interface Given {
  route: { params?: object };
}

function afresh(screen: ComponentType, about: (params: never) => string | number | undefined) {
  const Screen = screen as ComponentType<Given>;
  const Afresh = (given: Given) => <Screen key={about((given.route.params ?? {}) as never)} {...given} />;
  return Afresh as ComponentType;
}

/** A stack of screens without the platform's header. It opens with the first of them, unless `first` names another. */
export function createStack(screens: readonly ScreenEntry[]) {
  const Stack = createStackNavigator<Record<string, object | undefined>>();
  const entries = screens.map(entry => {
    const { screen_name, page_type, pellio_category } = (entry.initialParams ?? {}) as ScreenViewParams;
    fixedNames({ screen_name, page_type, pellio_category });
    const component = componentOf(entry);
    return { ...entry, component: entry.about ? afresh(component, entry.about) : component };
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
