import { Text } from 'react-native';
import { openMapViewApplication } from '@/common/components/maps/openMap';
import { Specimen } from '../Specimen';

export default function Maps() {
  return (
    <Specimen name="OpenMap">
      <Text onPress={() => void openMapViewApplication('25.2048,55.2708', 'Pellio Clinic', () => {})}>
        Open the map
      </Text>
    </Specimen>
  );
}
