import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';

interface Props {
  /** Without it there is no heading, and no link either. */
  title?: string | null;
  /** Goes on after the title, in lighter letters. */
  secondaryTitle?: string;
  textColor?: string | null;
  viewAllTextColor?: string | null;
  /** Whether a link leads to the whole. */
  viewAll?: boolean | null;
  /** What the link's handler gets. */
  viewAllMobileLink?: string;
  onPressViewAll?: (link?: string) => void;
  /** The link's identifier. */
  viewAllAutomationID?: string;
}

/** The heading of a section of a page, with a link to all that the section shows a part of. */
export function HeaderView({ title, secondaryTitle, textColor, viewAllTextColor, ...given }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (!title) return null;
  return (
    <View style={styles.row}>
      <Text accessibilityRole="header" style={[styles.title, !!textColor && { color: textColor }]}>
        {secondaryTitle ? (
          <>
            {title} <Text style={styles.secondary}>{secondaryTitle.trim()}</Text>
          </>
        ) : (
          title
        )}
      </Text>
      {!!given.viewAll && (
        <Press
          about={title}
          onPress={() => given.onPressViewAll?.(given.viewAllMobileLink)}
          heldOpacity={0.6}
        >
          <Text
            style={[styles.link, !!viewAllTextColor && { color: viewAllTextColor }]}
            {...renderAutomationIDs(given.viewAllAutomationID)}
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
