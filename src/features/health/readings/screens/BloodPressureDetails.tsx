import { PressureBands } from '../components/PressureBands';
import { ReadingsPage } from '../components/ReadingsPage';
import { useBands } from '../logic/useBands';

/** The blood pressure, and what its grades mean. */
export function BloodPressureDetails() {
  const getBands = useBands();
  // While there are no bands for blood pressure, the footer stays empty. The page gets the whole
  // `getBands` function and can look up bands itself.
  const bands = getBands('pressure');
  return (
    <ReadingsPage
      title="HealthProfile.pressure"
      kinds={['pressure']}
      importKind="bp"
      getBands={getBands}
      renderFooter={() => bands && <PressureBands bands={bands} />}
    />
  );
}
