import { useIsGrown } from '../../logic/useIsGrown';
import { BodyMassIndexNow } from '../components/BodyMassIndexNow';
import { ReadingsPage } from '../components/ReadingsPage';
import { ShowAll } from '../components/ShowAll';

/** Height, weight, and what they give together. */
export function BodyMeasurementDetails() {
  const isGrown = useIsGrown();
  return (
    <ReadingsPage
      title="HealthProfile.body"
      kinds={['height', 'weight']}
      imported="bm"
      end={({ bodyMeasurement = [] }) => (
        <>
          {isGrown && <BodyMassIndexNow readings={bodyMeasurement} />}
          {bodyMeasurement.length > 0 && <ShowAll kind="body" />}
        </>
      )}
    />
  );
}
