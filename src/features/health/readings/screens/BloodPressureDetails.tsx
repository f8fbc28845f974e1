import { PressureBands } from '../components/PressureBands';
import { ReadingsPage } from '../components/ReadingsPage';
import { useBands } from '../logic/useBands';

/** The blood pressure, and what its grades mean. */
export function BloodPressureDetails() {
  const bandsOf = useBands();
  const bands = bandsOf('pressure');
  return (
    <ReadingsPage
      title="HealthProfile.pressure"
      kinds={['pressure']}
      imported="bp"
      bandsOf={bandsOf}
      end={() => bands && <PressureBands bands={bands} />}
    />
  );
}
