import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  title: string;
  /** Without texts, the card is hidden. */
  texts: readonly string[];
  /** Further content below the texts, such as a button. */
  children?: ReactNode;
}

/** Shows what a doctor has written under one title: the notes, or the tests that the patient needs. */
export function AdviceCard({ title, texts, children }: Props) {
  const { text, typography } = useTokenizedTheme();
  if (!texts.length) return null;
  return (
    <SensitiveView>
      <ExpandableCard title={title} shouldExpandCard>
        {texts.map((advice, index) => (
          // A doctor may write the same twice.
          <Text key={index} style={[typography.content_regular, { color: text.text_body }]}>
            {preventLineBreaks(advice)}
          </Text>
        ))}
        {children}
      </ExpandableCard>
    </SensitiveView>
  );
}
