import { createContext, use, useEffect, useState, type ComponentType, type PropsWithChildren } from 'react';
import { acrossSessions } from '@/base/helpers/promises';
import { connectivity } from '@/platform/connectivity';
import { ErrorBoundary, type FallbackProps } from './ErrorBoundary';

export type Load<Props = never> = () => Promise<ComponentType<Props>>;

interface LoadingStates {
  Loading: ComponentType;
  /** Shown if the file couldn't be loaded, since there is no network. */
  NotLoaded: ComponentType<{ onRetry: () => void }>;
  /** Shown if the component is loaded, but can't be rendered. */
  Broken?: ComponentType<FallbackProps>;
}

/** The first screen gets this time before other files are loaded. */
const HEAD_START_MS = 30;
let headStart: Promise<void> | undefined;

/** Loads something that the first screen doesn't need. */
export async function afterFirstRender<Result>(load: () => Promise<Result>) {
  await (headStart ??= acrossSessions.delay(HEAD_START_MS));
  return load();
}

const EmptyComponent = () => null;

/** Loads the component again as soon as the network is back. */
function RetryWhenOnline({ onRetry }: { onRetry: () => void }) {
  useEffect(() => {
    let wasOffline = false;
    return connectivity.watch(() => {
      if (!connectivity.isConnected()) wasOffline = true;
      else if (wasOffline) onRetry();
    });
  }, []);
  return null;
}

/** For a part of a screen: it takes no space until it is loaded. */
export const hiddenWhileLoading: LoadingStates = { Loading: EmptyComponent, NotLoaded: RetryWhenOnline };

/** The loading and error states of whole screens. The root navigation provides them. */
export const ScreenStates = createContext(hiddenWhileLoading);

/** Wraps each screen: if one can't be rendered, all others continue to work. */
export function ScreenLayout({ route, children }: PropsWithChildren<{ route: { params?: object } }>) {
  return (
    <ErrorBoundary fallback={use(ScreenStates).Broken} resetKey={route.params}>
      {children}
    </ErrorBoundary>
  );
}

/** Loads the file only once, but tries again after a failure. */
function loadOnce<Props>(load: Load<Props>): Load<Props> {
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
 * A component whose file is loaded when the component is first rendered, or earlier with `preload`. React's `lazy`
 * isn't used, since it would delay the component by 300 ms, even if the file is already on the phone.
 *
 * Without `states`, the component shows the loading and error states of a screen. With `states`, it is a part of a
 * screen, which disappears alone if it can't be rendered.
 */
export function lazyComponent<Props extends object>(load: Load<Props>, states?: LoadingStates) {
  let loaded: ComponentType<Props> | undefined;
  const preload = loadOnce(async () => (loaded = await load()));

  function LazyComponent(props: Props) {
    const screenStates = use(ScreenStates);
    const { Loading, NotLoaded } = states ?? screenStates;
    const [Content, setContent] = useState(() => loaded);
    const [hasFailed, setHasFailed] = useState(false);
    useEffect(() => {
      if (Content || hasFailed) return;
      preload().then(
        component => setContent(() => component),
        () => setHasFailed(true),
      );
    }, [hasFailed]);
    if (Content && states && screenStates.Broken)
      return (
        <ErrorBoundary fallback={EmptyComponent}>
          <Content {...props} />
        </ErrorBoundary>
      );
    if (Content) return <Content {...props} />;
    return hasFailed ? <NotLoaded onRetry={() => setHasFailed(false)} /> : <Loading />;
  }
  return Object.assign(LazyComponent, { preload });
}
