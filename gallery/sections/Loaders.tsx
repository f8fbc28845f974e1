import { useEffect, type ReactNode } from 'react';
import { DotsLoader } from '@/common/components/loaders/DotsLoader';
import { Loader } from '@/common/components/loaders/Loader';
import { PageLoader } from '@/common/components/loaders/PageLoader';
import { SkeletonPlaceholdersTimeComponent } from '@/common/components/loaders/SkeletonPlaceholdersTimeComponent';
import { useCustomTheme } from '@/common/theme/orbisk';
import { Opener } from '../Opener';
import { Specimen } from '../Specimen';

/** Nothing on the page can be pressed under a loader, so it goes by itself. */
function ShortWait({ onEnd, children }: { onEnd: () => void; children: ReactNode }) {
  useEffect(() => {
    const timer = setTimeout(onEnd, 3000);
    return () => clearTimeout(timer);
  }, []);
  return children;
}

export default function Loaders() {
  const covering = { Loader: <Loader />, PageLoader: <PageLoader visible /> };
  return (
    <>
      <Specimen name="DotsLoader">
        <DotsLoader />
        <DotsLoader theme={useCustomTheme()} />
      </Specimen>
      <Specimen name="SkeletonPlaceholdersTimeComponent">
        <SkeletonPlaceholdersTimeComponent />
      </Specimen>
      {Object.entries(covering).map(([name, loader]) => (
        <Opener key={name} name={name}>
          {(isOpen, close) => isOpen && <ShortWait onEnd={close}>{loader}</ShortWait>}
        </Opener>
      ))}
    </>
  );
}
