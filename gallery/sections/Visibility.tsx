import { useState } from 'react';
import { Text, View } from 'react-native';
import { InViewPort } from '@/common/components/visibility/InViewPort';
import { Specimen } from '../Specimen';

export default function Visibility() {
  const [isSeen, setIsSeen] = useState(false);
  return (
    <>
      <Specimen name="InViewPort">
        <InViewPort onChange={setIsSeen}>
          <Text>{isSeen ? 'Wholly in view' : 'Not wholly in view'}</Text>
        </InViewPort>
      </Specimen>
      <View style={{ height: 900 }} />
    </>
  );
}
