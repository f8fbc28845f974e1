import { glucoseKinds } from '../../logic/bands';
import { useGlucoseConfig } from '../../logic/bandsShown';
import { ReadingsPage } from '../components/ReadingsPage';

/** Every kind of blood sugar. */
export const GlucoseDetails = () => (
  <ReadingsPage
    title="HealthProfile.glucose"
    kinds={glucoseKinds}
    bands={useGlucoseConfig().glStatusReading}
  />
);
