/*
 * Draws a heading with an optional link at its end. The link depends on `onViewAll` alone, and
 * without a title neither of the two appears.
 */
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransparentButton } from '@/components/buttons/TransparentButton';

interface Props {
  title: string;
  /** Opens all products. Leave it out if there are no more. */
  onViewAll?: () => void;
}

/** The title of a product list, with a link to all products. */
export function TitleHeading({ onViewAll, ...rest }: Props) {
  const t = useText();
  // The prepared title is used twice: as the visible heading and as the item name of the link,
  // which tells apart links that have the same text.
  const title = preventLineBreaks(rest.title);
  const styles = Styles(useTokenizedTheme());
  // Has to stay below the hooks, because React needs the same hooks in the same order in each
  // render, with or without a title.
  if (!title) return null;
  return (
    <View style={styles.heading}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {onViewAll && (
        <TransparentButton
          notRequiredHorizontalSpace
          itemName={title}
          text={t('pellioHomeScreen.viewAllButton')}
          onPress={onViewAll}
        />
      )}
    </View>
  );
}

/**
 * A long title shrinks and wraps, which leaves the link its room in the row.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
    title: { ...typography.headline_bold, flexShrink: 1, color: text.text_heading },
  });
