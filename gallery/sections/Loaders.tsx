import { useEffect, type ReactNode } from 'react';
import { DotsLoader } from '@/components/loaders/DotsLoader';
import { Loader } from '@/components/loaders/Loader';
import { PageLoader } from '@/components/loaders/PageLoader';
import { Skeleton } from '@/components/loaders/Skeleton';
import { SkeletonPlaceholdersTimeComponent } from '@/components/loaders/SkeletonPlaceholdersTimeComponent';
import { useCustomTheme } from '@/base/theme/orbisk';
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

const round = { width: 72, height: 72, borderRadius: 36 };
const doctor = [round, { width: 105, height: 38 }];

export default function Loaders() {
  return (
    <>
      <Specimen name="DotsLoader">
        <DotsLoader />
        <DotsLoader theme={useCustomTheme()} />
      </Specimen>
      <Specimen name="Skeleton">
        <Skeleton shapes={[{ width: 150, height: 20 }, [doctor, doctor, doctor, doctor]]} gap={12} />
        <Skeleton
          gap={12}
          shapes={[
            { height: 160, borderRadius: 8 },
            [
              round,
              [
                { width: 180, height: 18 },
                { width: 100, height: 14 },
              ],
            ],
          ]}
        />
      </Specimen>
      <Specimen name="SkeletonPlaceholdersTimeComponent">
        <SkeletonPlaceholdersTimeComponent />
      </Specimen>
      {Object.entries({ Loader: <Loader />, PageLoader: <PageLoader visible /> }).map(([name, loader]) => (
        <Opener key={name} name={name}>
          {(isOpen, close) => isOpen && <ShortWait onEnd={close}>{loader}</ShortWait>}
        </Opener>
      ))}
    </>
  );
}
