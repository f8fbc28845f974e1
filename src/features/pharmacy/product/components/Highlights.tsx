import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import type { ProductFact } from '../../data/types';
import { FactRows } from './FactRows';
import { Section } from './Section';

/** As many as one takes in at a glance. */
const FEW = 5;

interface Props {
  title: string;
  facts?: readonly ProductFact[];
}

/** Facts about a product: the first ones, and all of them for who wants to know. */
export function Highlights({ title, facts = [] }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isWhole, setIsWhole] = useState(false);
  if (!facts.length) return null;
  return (
    <Section title={title} isFramed>
      <FactRows facts={isWhole ? facts : facts.slice(0, FEW)} />
      {facts.length > FEW && (
        <Press
          aria-expanded={isWhole}
          onPress={() => setIsWhole(!isWhole)}
          heldOpacity={0.6}
          style={styles.more}
        >
          <Text style={styles.link}>{t(isWhole ? 'ProductDetail.Less' : 'ProductDetail.More')}</Text>
        </Press>
      )}
    </Section>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    more: {
      minHeight: 48,
      justifyContent: 'center',
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    link: { ...typography.content_bold, color: text.action },
  });
