/*
 * Renders a text that opens a map at fixed coordinates when pressed, and a text whose wording
 * follows the visibility InViewPort reports. The 900-high empty view at the end adds height below,
 * so that a scrolling parent can move the text out of view.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { openMapViewApplication } from '@/common/components/maps/openMap';
import { InViewPort } from '@/common/components/visibility/InViewPort';
import { Specimen } from '../Specimen';

export default function Places() {
  // False until InViewPort reports otherwise, so the first wording shown is "Not wholly in view".
  const [isSeen, setIsSeen] = useState(false);
  return (
    <>
      <Specimen name="OpenMap">
        <Text onPress={() => void openMapViewApplication('25.2048,55.2708', 'Pellio Clinic', () => {})}>
          Open the map
        </Text>
      </Specimen>
      <Specimen name="InViewPort">
        <InViewPort onChange={setIsSeen}>
          <Text>{isSeen ? 'Wholly in view' : 'Not wholly in view'}</Text>
        </InViewPort>
      </Specimen>
      <View style={{ height: 900 }} />
    </>
  );
}
