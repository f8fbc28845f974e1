/*
 * Shows two waiting states: the placeholders stay in view, while the loader is mounted when its
 * opener is open and asks to be closed after three seconds.
 */
import { useEffect } from 'react';
import { PageLoader } from '@/common/components/skeletons/PageLoader';
import { SkeletonPlaceholdersTimeComponent } from '@/common/components/skeletons/SkeletonPlaceholdersTimeComponent';
import { Opener } from '../Opener';
import { Specimen } from '../Specimen';

/** Nothing on the page can be pressed under the loader, so it goes by itself. */
function ShortWait({ onEnd }: { onEnd: () => void }) {
  useEffect(() => {
    const timer = setTimeout(onEnd, 3000);
    // Without this, a loader unmounted early would still call onEnd later.
    return () => clearTimeout(timer);
  }, []);
  return <PageLoader visible />;
}

export default function Waiting() {
  return (
    <>
      <Specimen name="SkeletonPlaceholdersTimeComponent">
        <SkeletonPlaceholdersTimeComponent />
      </Specimen>
      <Opener name="PageLoader">{(isOpen, close) => isOpen && <ShortWait onEnd={close} />}</Opener>
    </>
  );
}
