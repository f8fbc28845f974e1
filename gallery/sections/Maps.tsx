import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { openMapViewApplication } from '@/components/maps/openMap';
import { MapView } from '@/platform/map';
import type { MapControls } from '@/platform/map/types';
import { settings } from '@/platform/settings';
import { Example } from '../Example';
import { sampleText } from '../samples';

const getRegion = (latitude: number, longitude: number) => ({
  latitude,
  longitude,
  latitudeDelta: 0.1,
  longitudeDelta: 0.1,
});

function Map() {
  const controls = useRef<MapControls>(null);
  const [position, setPosition] = useState('');
  const language = new URLSearchParams(location.search).get('language') ?? 'en';
  return (
    <>
      <View style={{ height: 360 }}>
        <MapView
          ref={controls}
          label={sampleText('Map', 'الخريطة')}
          styleAddress={settings.mapStyle.replace('{language}', language)}
          initialRegion={getRegion(25.1972, 55.2744)}
          onRegionChange={({ latitude, longitude }) =>
            setPosition(`${latitude.toFixed(3)}, ${longitude.toFixed(3)}`)
          }
        />
      </View>
      <Text onPress={() => controls.current?.animateToRegion(getRegion(24.6907, 46.6851), 1000)}>
        Riyadh {position}
      </Text>
    </>
  );
}

export default function Maps() {
  return (
    <>
      <Example name="OpenMap">
        <Text onPress={() => void openMapViewApplication('25.2048,55.2708', 'Pellio Clinic', () => {})}>
          Open the map
        </Text>
      </Example>
      <Example name="MapView">
        <Map />
      </Example>
    </>
  );
}
