import { useIsAdult } from '../../logic/useIsAdult';
import { LatestBodyMassIndex } from '../components/LatestBodyMassIndex';
import { ReadingsPage } from '../components/ReadingsPage';
import { ShowAll } from '../components/ShowAll';

/** Height, weight and body mass index. */
export function BodyMeasurementDetails() {
  // Read here because a hook mustn't be called inside the `renderFooter` callback. The body mass
  // index is shown to adults only, while the link to all readings needs just one reading.
  const isAdult = useIsAdult();
  return (
    <ReadingsPage
      title="HealthProfile.body"
      kinds={['height', 'weight']}
      importKind="bm"
      renderFooter={({ bodyMeasurement = [] }) => (
        <>
          {isAdult && <LatestBodyMassIndex readings={bodyMeasurement} />}
          {bodyMeasurement.length > 0 && <ShowAll kind="body" />}
        </>
      )}
    />
  );
}
