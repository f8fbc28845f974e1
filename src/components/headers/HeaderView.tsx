import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';

interface Props {
  /** Without a title neither the heading nor the link is rendered. */
  title?: string | null;
  /** Follows the title, in lighter letters. */
  secondaryTitle?: string;
  textColor?: string | null;
  viewAllTextColor?: string | null;
  /** Whether there is a "View all" link. */
  viewAll?: boolean | null;
  /** Passed to `onPressViewAll`. */
  viewAllMobileLink?: string;
  onPressViewAll?: (link?: string) => void;
  /** The automation id of the link. */
  viewAllAutomationID?: string;
}

/** The heading of a section, with a "View all" link if the section shows only some entries. */
export function HeaderView({ secondaryTitle, textColor, viewAllTextColor, ...rest }: Props) {
  const t = useText();
  const title = preventLineBreaks(rest.title);
  const styles = Styles(useTokenizedTheme());
  if (!title) return null;
  return (
    <View style={styles.row}>
      <Text accessibilityRole="header" style={[styles.title, !!textColor && { color: textColor }]}>
        {secondaryTitle ? (
          <>
            {title} <Text style={styles.secondary}>{preventLineBreaks(secondaryTitle.trim())}</Text>
          </>
        ) : (
          title
        )}
      </Text>
      {!!rest.viewAll && (
        <Press
          itemName={title}
          onPress={() => rest.onPressViewAll?.(rest.viewAllMobileLink)}
          pressedOpacity={0.6}
        >
          <Text
            style={[styles.link, !!viewAllTextColor && { color: viewAllTextColor }]}
            {...renderAutomationIDs(rest.viewAllAutomationID)}
          >
            {t('pellioHomeScreen.viewAllButton')}
          </Text>
        </Press>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      minHeight: 44,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 16,
      paddingVertical: 8,
      paddingHorizontal: 16,
    },
    title: { ...typography.subhead_bold, flex: 1, color: text.text_heading },
    secondary: { ...typography.content_regular, color: text.text_body },
    link: { ...typography.content_bold, color: text.action },
  });
