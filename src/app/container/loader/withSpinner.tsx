import { useEffect, useState, useSyncExternalStore, type ComponentType, type ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { lazyComponent } from '@/base/navigation/lazyComponent';
import type { RootState } from '@/base/store/state';
import { isWaiting, watchWaits } from '@/server/network/waits';
import { useWaysOut } from './useWaysOut';

/** It comes with the library for movements, which the start does without. */
const PageLoader = lazyComponent(async () => (await import('@/components/loaders/PageLoader')).PageLoader);

/** Draws its content and, while `visible`, the busy indicator over the screen. */
function Spinner({ visible, render }: { visible: boolean; render?: () => ReactNode }) {
  const free = useWaysOut();
  return (
    <>
      {render?.()}
      {visible && <PageLoader visible insets={free} />}
    </>
  );
}

const SHORT_WAIT_MS = 250;
const PAUSE_MS = 100;

/** A short wait shows nothing, and the pause between two requests doesn't let the loader flicker. */
function useSteady(isOn: boolean) {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsShown, isOn ? SHORT_WAIT_MS : PAUSE_MS, isOn);
    return () => clearTimeout(timer);
  }, [isOn]);
  return isShown;
}

const isSwitchedOn = ({ app }: RootState) => app.CommonUIReducer.isFetching === true;
const useNothingElse = () => false;

/**
 * Puts the global loader over a component: it shows by itself while the person in front of the screen waits for the
 * server, or for something else that `useOther` knows of.
 */
export const withSpinner = (useOther = useNothingElse) =>
  function <Props extends object>(Content: ComponentType<Props>) {
    return function WithSpinner(given: Props) {
      const waits = [useSyncExternalStore(watchWaits, isWaiting), useSelector(isSwitchedOn), useOther()];
      return <Spinner visible={useSteady(waits.includes(true))} render={() => <Content {...given} />} />;
    };
  };
