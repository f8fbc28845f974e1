import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

interface Props {
  title: string;
  /** How many more there are, if that is known, and the way to them. */
  more: number | 'all';
  showAll: () => void;
  /** Of that way. */
  automation?: string;
  children: ReactNode;
}

/** The results of one kind. */
export function ResultSection({ title, more, showAll, automation, children }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
      {more !== 0 && (
        <TransparentButton
          notRequiredHorizontalSpace
          itemName={title}
          text={more === 'all' ? t('GlobalSearch.ViewAll') : t('TeleSearch.more', { count: more })}
          onPress={showAll}
          textAutomationID={automation}
        />
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    title: { ...typography.headline_bold, color: text.text_heading },
  });
