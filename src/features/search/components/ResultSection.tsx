import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransparentButton } from '@/components/buttons/TransparentButton';

interface Props {
  title: string;
  /** The number of further results, or `'all'` if the number isn't known. With 0 there is no button for them. */
  moreCount: number | 'all';
  showAll: () => void;
  /** The automation id of this button. */
  automation?: string;
  children: ReactNode;
}

/** The results of one kind. */
export function ResultSection({ title, moreCount, showAll, automation, children }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
      {moreCount !== 0 && (
        <TransparentButton
          notRequiredHorizontalSpace
          itemName={title}
          text={moreCount === 'all' ? t('GlobalSearch.ViewAll') : t('TeleSearch.more', { count: moreCount })}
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
