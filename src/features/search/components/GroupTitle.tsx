import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransparentButton } from '@/components/buttons/TransparentButton';

interface Props {
  title: string;
  /** Missing if the module has no list of all results. */
  viewAll?: () => void;
}

/** The title above the suggestions from one module of the app. */
export function GroupTitle({ title, viewAll }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {viewAll && <TransparentButton text={t('GlobalSearch.ViewAll')} itemName={title} onPress={viewAll} />}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
      paddingStart: 16,
      paddingEnd: 8,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
  });
