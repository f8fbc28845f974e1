import { useEffect, useState, useSyncExternalStore, type ComponentType, type ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { lazyComponent } from '@/base/navigation/lazyComponent';
import type { RootState } from '@/base/store/state';
import { isLoaderVisible, watchLoader } from '@/server/network/loader';
import { useNavigationInsets } from './useNavigationInsets';

/** Loaded later, since it needs the animation library, which the start does without. */
const PageLoader = lazyComponent(async () => (await import('@/components/loaders/PageLoader')).PageLoader);

/** Renders its content and, while `visible`, the loader over the screen. */
function Spinner({ visible, render }: { visible: boolean; render?: () => ReactNode }) {
  const navigationInsets = useNavigationInsets();
  return (
    <>
      {render?.()}
      {visible && <PageLoader visible insets={navigationInsets} />}
    </>
  );
}

const SHOW_DELAY_MS = 250;
const HIDE_DELAY_MS = 100;

/** Short waits show no loader, and short pauses between two requests don't hide it. */
function useDelayed(isOn: boolean) {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsShown, isOn ? SHOW_DELAY_MS : HIDE_DELAY_MS, isOn);
    return () => clearTimeout(timer);
  }, [isOn]);
  return isShown;
}

const isSwitchedOn = ({ app }: RootState) => app.CommonUIReducer.isFetching === true;
const useFalse = () => false;

/**
 * Adds the global loader to a component. The loader is visible while the user waits for the server, or while the hook
 * `useHasOtherWait` returns true.
 */
export const withSpinner = (useHasOtherWait = useFalse) =>
  function <Props extends object>(Content: ComponentType<Props>) {
    return function WithSpinner(props: Props) {
      const waitStates = [
        useSyncExternalStore(watchLoader, isLoaderVisible),
        useSelector(isSwitchedOn),
        useHasOtherWait(),
      ];
      return (
        <Spinner visible={useDelayed(waitStates.includes(true))} render={() => <Content {...props} />} />
      );
    };
  };
