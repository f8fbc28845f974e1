import { useState } from 'react';
import { Text, View } from 'react-native';
import { InViewPort } from '@/components/visibility/InViewPort';
import { LiveText } from '@/components/visibility/LiveText';
import { LiveView } from '@/components/visibility/LiveView';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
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
        <ScreenReaderText text={say('Three of five', 'ثلاثة من خمسة')}>
          <Text>3 / 5</Text>
        </ScreenReaderText>
      </Specimen>
      <Specimen name="LiveText">
        <LiveText>{say('17 doctors', '17 طبيبًا')}</LiveText>
      </Specimen>
      <Specimen name="LiveView">
        <LiveView>
          <Text>{say('Choose an answer', 'اختر إجابة')}</Text>
        </LiveView>
      </Specimen>
      <View style={{ height: 900 }} />
    </>
  );
}
