import { createContext, use, useEffect, useState, type ComponentType, type PropsWithChildren } from 'react';
import { acrossSessions } from '@/base/helpers/promises';
import { connectivity } from '@/platform/connectivity';
import { Boundary, type StandInProps } from './Boundary';

export type Load<Props = never> = () => Promise<ComponentType<Props>>;

interface States {
  Loading: ComponentType;
  /** The file couldn't be had: no network. */
  NotLoaded: ComponentType<{ onRetry: () => void }>;
  /** It is there, and can't be drawn. */
  Broken?: ComponentType<StandInProps>;
}

/** For so long the first screen has the phone and the network to itself. */
const HEAD_START_MS = 30;
let headStart: Promise<void> | undefined;

/** Loads what the first screen doesn't need. */
export async function afterFirstRender<Found>(load: () => Promise<Found>) {
  await (headStart ??= acrossSessions.pause(HEAD_START_MS));
  return load();
}

const Nothing = () => null;

/** Comes by itself as soon as the network is back. */
function AfterOutage({ onRetry }: { onRetry: () => void }) {
  useEffect(() => {
    let wasOut = false;
    return connectivity.watch(() => {
      if (!connectivity.isConnected()) wasOut = true;
      else if (wasOut) onRetry();
    });
  }, []);
  return null;
}

/** How a piece of a screen looks before its file is there: it takes no room. */
export const hiddenWhileLoading: States = { Loading: Nothing, NotLoaded: AfterOutage };

/** How a whole screen looks before that, and when it can't be drawn. The root navigation provides it. */
export const ScreenStates = createContext(hiddenWhileLoading);

/** What stands around each screen: if one can't be drawn, all others go on. */
export function ScreenLayout({ route, children }: PropsWithChildren<{ route: { params?: object } }>) {
  return (
    <Boundary standIn={use(ScreenStates).Broken} about={route.params}>
      {children}
    </Boundary>
  );
}

/** Loads once, but again after a failure. */
function once<Props>(load: Load<Props>): Load<Props> {
  let loading: ReturnType<typeof load> | undefined;
  return () => {
    loading ??= load().catch(error => {
      loading = undefined;
      throw error;
    });
    return loading;
  };
}

/**
 * A component whose file is loaded when it is first drawn, or before that by `prepare`. React's own way of waiting
 * would hold it back for 300 ms, even when the file is on the phone already. Without `states` it looks as a screen
 * does meanwhile. With them it is a piece of one, which vanishes alone when it can't be drawn.
 */
export function lazyComponent<Props extends object>(load: Load<Props>, states?: States) {
  let loaded: ComponentType<Props> | undefined;
  const prepare = once(async () => (loaded = await load()));

  function Opened(given: Props) {
    const around = use(ScreenStates);
    const { Loading, NotLoaded } = states ?? around;
    const [Content, setContent] = useState(() => loaded);
    const [hasFailed, setHasFailed] = useState(false);
    useEffect(() => {
      if (Content || hasFailed) return;
      prepare().then(
        found => setContent(() => found),
        () => setHasFailed(true),
      );
    }, [hasFailed]);
    if (Content && states && around.Broken)
      return (
        <Boundary standIn={Nothing}>
          <Content {...given} />
        </Boundary>
      );
    if (Content) return <Content {...given} />;
    return hasFailed ? <NotLoaded onRetry={() => setHasFailed(false)} /> : <Loading />;
  }
  return Object.assign(Opened, { prepare });
}
