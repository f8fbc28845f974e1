import { useEffect, useState, type ComponentType, type ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { whenOpened } from '@/App/navigation/whenOpened';
import { hexToRgba } from '@/common/theme/hexToRgba';
import { neutral } from '@/common/theme/ramps';
import { isFetching } from './isFetching';

/** It comes with the library for movements, which the start does without. */
const PageLoader = whenOpened(
  async () => (await import('@/common/components/loaders/PageLoader')).PageLoader,
);

// What lies under it stays in sight.
const veil = { colors: { loaderbg: hexToRgba(neutral.white, 0.6) } };

/** Draws its content and, while `visible`, the busy indicator over the whole screen. */
const Spinner = ({ visible, render }: { visible: boolean; render?: () => ReactNode }) => (
  <>
    {render?.()}
    {visible && <PageLoader theme={veil} visible />}
  </>
);

const SHORT_WAIT_MS = 250;
const PAUSE_MS = 100;

/** A short wait shows nothing, and the pause between two requests doesn't let the loader flicker. */
function useSteady(isWaiting: boolean) {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsShown, isWaiting ? SHORT_WAIT_MS : PAUSE_MS, isWaiting);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return isShown;
}

const useNothingElse = () => false;

/**
 * Puts the global loader over a component: it shows by itself while the application waits for the server, or for
 * something else that `useOther` knows of.
 */
export const withSpinner = (useOther = useNothingElse) =>
  function <Props extends object>(Content: ComponentType<Props>) {
    return function WithSpinner(given: Props) {
      const isWaiting = useOther();
      const visible = useSteady(useSelector(isFetching) || isWaiting);
      return <Spinner visible={visible} render={() => <Content {...given} />} />;
    };
  };
