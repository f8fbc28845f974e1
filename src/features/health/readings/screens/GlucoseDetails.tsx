import type { ScreenProps } from '@/base/navigation/routes';
import { glucoseKinds } from '../../logic/bands';
import { ReadingsPage } from '../components/ReadingsPage';
import { useBands } from '../logic/useBands';

/** Every kind of blood sugar. */
export const GlucoseDetails = ({ route: { params } }: ScreenProps<'GlucoseDetails'>) => (
  <ReadingsPage
    title="HealthProfile.glucose"
    kinds={glucoseKinds}
    imported="gl"
    bandsOf={useBands()}
    start={params?.remainderIndex}
  />
);
