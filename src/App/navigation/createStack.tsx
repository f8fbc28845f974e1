import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { createContext, use, useEffect, useState, type ComponentType } from 'react';
import type { RouteName, Routes } from './routes';

type Screen = ComponentType<any>;
type Load = () => Promise<Screen>;

interface Entry<Name extends RouteName> {
  name: Name;
  /** Loads the screen's file when it is first opened: `async () => (await import('./Cart')).Cart`. */
  screen?: Load;
  /** A screen that is there from the start, in place of `screen`. */
  component?: Screen;
  /** What it starts with when it is opened without parameters. */
  initialParams?: Partial<Routes[Name]>;
  options?: NativeStackNavigationOptions;
}

/** One screen of a feature. Its name and parameters stand in `Routes`. */
export type ScreenEntry = { [Name in RouteName]: Entry<Name> }[RouteName];

interface States {
  Loading: ComponentType;
  /** The file couldn't be had: no network. */
  NotLoaded: ComponentType<{ onRetry: () => void }>;
}

const Nothing = () => null;

/** How a screen looks before it is there. The root navigation provides it. */
export const ScreenStates = createContext<States>({ Loading: Nothing, NotLoaded: Nothing });

const loads = new Map<string, Load>();

/** Loads a screen that is about to be opened. */
export const prepareScreen = (name: string) =>
  loads
    .get(name)?.()
    .catch(() => {
      // It is loaded again when it is opened.
    });

/** Loads once, but again after a failure. */
function once(load: Load): Load {
  let loading: Promise<Screen> | undefined;
  return () => {
    loading ??= load().catch(error => {
      loading = undefined;
      throw error;
    });
    return loading;
  };
}

// React's own way of waiting holds a screen back for 300 ms, even when its file is already on the phone.
function whenOpened(load: Load): Screen {
  let loaded: Screen | undefined;
  return function OpenedScreen(given: object) {
    const { Loading, NotLoaded } = use(ScreenStates);
    const [Opened, setOpened] = useState(() => loaded);
    const [hasFailed, setHasFailed] = useState(false);
    useEffect(() => {
      if (Opened || hasFailed) return;
      load().then(
        found => {
          loaded = found;
          setOpened(() => found);
        },
        () => setHasFailed(true),
      );
    }, [hasFailed]);
    if (Opened) return <Opened {...given} />;
    return hasFailed ? <NotLoaded onRetry={() => setHasFailed(false)} /> : <Loading />;
  };
}

function componentOf({ name, screen, component }: ScreenEntry) {
  if (!screen) return component ?? Nothing;
  const load = once(screen);
  loads.set(name, load);
  return whenOpened(load);
}

/** A stack of screens without the platform's header, which opens with the first of them. */
export function createStack(screens: readonly ScreenEntry[]) {
  const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
  const entries = screens.map(entry => ({ ...entry, component: componentOf(entry) }));
  return () => (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      {entries.map(({ name, component, initialParams, options }) => (
        <Stack.Screen key={name} {...{ name, component, initialParams, options }} />
      ))}
    </Stack.Navigator>
  );
}
