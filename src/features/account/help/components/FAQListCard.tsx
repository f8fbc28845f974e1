/*
 * Renders a pressable row with an optional picture, a title and an arrow, and a divider below it.
 * The caller handles the press and says which row is the last.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isValidUrl } from '@/base/helpers/links';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  title: string;
  /** The URL of a vector picture. */
  icon?: string;
  onPresSection: () => void;
  /**
   * True leaves out the divider, so that none follows the end of the list.
   */
  lastIndex: boolean;
}

/** A topic of the help centre. */
export function FAQListCard({ title, icon, onPresSection, lastIndex }: Props) {
  const styles = Styles(useTokenizedTheme());
  // Without a valid URL no picture is rendered, and no space is kept for it: the title then starts
  // at the edge of the row.
  return (
    <>
      <Press onPress={onPresSection} pressedOpacity={0.6} style={styles.row}>
        {isValidUrl(icon) && <Graphic source={icon} style={styles.picture} />}
        <Text style={styles.title}>{title}</Text>
        <Graphic
          source={CommonImages.IC_RIGHT_INDICATOR}
          style={[styles.picture, isRTL() && styles.turned]}
        />
      </Press>
      {!lastIndex && <View style={styles.divider} />}
    </>
  );
}

/**
 * The arrow points right, so a horizontal scale of -1 mirrors it for right-to-left languages.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
    picture: { width: 24, height: 24 },
    turned: { transform: [{ scaleX: -1 }] },
    title: { ...typography.subhead_medium, flex: 1, color: text.text_heading },
    divider: { height: 1, backgroundColor: border.border_default },
  });
