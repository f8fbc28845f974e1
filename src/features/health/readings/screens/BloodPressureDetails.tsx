import { usePressureConfig } from '../../logic/bandsShown';
import { ReadingsPage } from '../components/ReadingsPage';
import { PressureBands } from '../components/PressureBands';

/** The blood pressure, and what its grades mean. */
export function BloodPressureDetails() {
  const { bpStatusReading = [] } = usePressureConfig();
  return (
    <ReadingsPage
      title="HealthProfile.pressure"
      kinds={['pressure']}
      bands={bpStatusReading}
      end={() => <PressureBands bands={bpStatusReading} />}
    />
  );
}
