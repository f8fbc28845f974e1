import { useState } from 'react';
import { Text, View } from 'react-native';
import { InViewPort } from '@/components/visibility/InViewPort';
import { ReadAs } from '@/components/visibility/ReadAs';
import { say } from '../samples';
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
      <Specimen name="ReadAs">
        <ReadAs text={say('Three of five', 'ثلاثة من خمسة')}>
          <Text>3 / 5</Text>
        </ReadAs>
      </Specimen>
      <View style={{ height: 900 }} />
    </>
  );
}
