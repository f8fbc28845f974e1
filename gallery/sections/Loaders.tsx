import { useEffect, type ReactNode } from 'react';
import { useCustomTheme } from '@/base/theme/orbisk';
import { DotsLoader } from '@/components/loaders/DotsLoader';
import { Loader } from '@/components/loaders/Loader';
import { PageLoader } from '@/components/loaders/PageLoader';
import { Skeleton } from '@/components/loaders/Skeleton';
import { SkeletonPlaceholdersTimeComponent } from '@/components/loaders/SkeletonPlaceholdersTimeComponent';
import { Example } from '../Example';
import { OpenableExample } from '../OpenableExample';

/** While a loader is visible, nothing can be pressed, so the loader disappears by itself. */
function TemporaryLoader({ onEnd, children }: { onEnd: () => void; children: ReactNode }) {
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
      <Example name="DotsLoader">
        <DotsLoader />
        <DotsLoader theme={useCustomTheme()} />
      </Example>
      <Example name="Skeleton">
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
      </Example>
      <Example name="SkeletonPlaceholdersTimeComponent">
        <SkeletonPlaceholdersTimeComponent />
      </Example>
      {Object.entries({ Loader: <Loader />, PageLoader: <PageLoader visible /> }).map(([name, loader]) => (
        <OpenableExample key={name} name={name}>
          {(isOpen, close) => isOpen && <TemporaryLoader onEnd={close}>{loader}</TemporaryLoader>}
        </OpenableExample>
      ))}
    </>
  );
}
