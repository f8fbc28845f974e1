import type { ScreenProps } from '@/base/navigation/routes';
import { glucoseKinds } from '../../logic/bands';
import { ReadingsPage } from '../components/ReadingsPage';
import { useBands } from '../logic/useBands';

/** All kinds of blood sugar. */
export const GlucoseDetails = ({ route: { params } }: ScreenProps<'GlucoseDetails'>) => (
  <ReadingsPage
    title="HealthProfile.glucose"
    kinds={glucoseKinds}
    importKind="gl"
    getBands={useBands()}
    initialSection={params?.remainderIndex}
  />
);
