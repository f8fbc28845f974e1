import { glucoseKinds } from '../../logic/bands';
import { ReadingsPage } from '../components/ReadingsPage';
import { useBands } from '../logic/useBands';

/** Every kind of blood sugar. */
export const GlucoseDetails = () => (
  <ReadingsPage title="HealthProfile.glucose" kinds={glucoseKinds} bandsOf={useBands()} />
);
