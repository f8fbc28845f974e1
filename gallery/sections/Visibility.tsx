/*
 * Demonstrates the helpers for visibility and screen readers. Only the first example has state:
 * InViewPort reports through `setIsVisible`, and the text it wraps changes its wording
 * accordingly. The other examples are static, so LiveText and LiveView show their content but
 * never an update of it. The 900-high view comes last to leave room for scrolling the first text
 * away.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { InViewPort } from '@/components/visibility/InViewPort';
import { LiveText } from '@/components/visibility/LiveText';
import { LiveView } from '@/components/visibility/LiveView';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import { Example } from '../Example';
import { sampleText } from '../samples';

export default function Visibility() {
  // Starts as false, so nothing counts as visible before InViewPort has reported.
  const [isVisible, setIsVisible] = useState(false);
  // ScreenReaderText pairs the visible "3 / 5" with a worded form of the same value, so both must
  // be changed together.
  return (
    <>
      <Example name="InViewPort">
        <InViewPort onChange={setIsVisible}>
          <Text>{isVisible ? 'Wholly in view' : 'Not wholly in view'}</Text>
        </InViewPort>
      </Example>
      <Example name="ScreenReaderText">
        <ScreenReaderText text={sampleText('Three of five', 'ثلاثة من خمسة')}>
          <Text>3 / 5</Text>
        </ScreenReaderText>
      </Example>
      <Example name="LiveText">
        <LiveText>{sampleText('17 doctors', '17 طبيبًا')}</LiveText>
      </Example>
      <Example name="LiveView">
        <LiveView>
          <Text>{sampleText('Choose an answer', 'اختر إجابة')}</Text>
        </LiveView>
      </Example>
      <View style={{ height: 900 }} />
    </>
  );
}
