/*
 * Renders a menu row with a picture, a title, an optional badge for new entries and an arrow, all
 * within one press target. An optional info icon with its own message sits beside that target. The
 * row data can change the text colour, the picture style, the arrow and the line below.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { TitleTip } from '@/components/fields/TitleTip';
import { ForwardArrow } from './ForwardArrow';
import { RowPicture } from './RowPicture';
import { getAutomationProps, type RowProps } from './rowProps';

/** The title of the row whose picture has its own colours. */
const COLOURED_ROW = 'myRadia Lens';

/** A row of the menu. */
export function LeftImageRightArrow({ data, onPress }: RowProps) {
  // The arrow is shown unless the data turns it off: a missing `showRightIcon` counts as true.
  const { title, txtColor, infoIcon, showRightIcon = true } = data;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The info icon stays outside the Press, so that a tap on it doesn't run the action of the row.
  // The bottom line belongs to the outer View and therefore runs below both.
  return (
    <View style={[styles.row, data.showBottomSeparator && styles.line]}>
      <Press
        onPress={onPress}
        pressedOpacity={0.6}
        style={styles.button}
        {...getAutomationProps(data.componentAutomationID)}
      >
        <RowPicture
          data={data}
          style={[styles.picture, data.imageStyle, title !== COLOURED_ROW && styles.tinted]}
        />
        <Text
          style={[styles.title, !!txtColor && { color: txtColor }]}
          {...getAutomationProps(data.titleAutomationID ?? data.textAutomationID)}
        >
          {title}
        </Text>
        {!!data.showNewBadge && <Text style={styles.badge}>{t('AccountPage.new')}</Text>}
        {!!showRightIcon && <ForwardArrow automationID={data.rightImageAutomationID} />}
      </Press>
      {infoIcon && (
        <TitleTip
          icon={CommonImages.IC_INFO}
          title={title}
          text={infoIcon.message}
          ids={{
            icon: removeSpace(data.infoIconAutomationID ?? infoIcon.componentAutomationID),
            text: removeSpace(infoIcon.textAutomationID),
          }}
        />
      )}
    </View>
  );
}

/**
 * `tinted` comes last in the picture's style list, so it wins over a tint in `imageStyle`; only
 * the title in COLOURED_ROW escapes it. The title's `flex: 1` pushes the badge and the arrow to
 * the end. The badge needs `overflow: 'hidden'` because iOS otherwise doesn't clip the background
 * of a Text to its rounded corners.
 */
const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginHorizontal: 16 },
    line: { borderBottomWidth: 1, borderBottomColor: border.border_default },
    button: {
      flex: 1,
      minHeight: 56,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingVertical: 12,
    },
    picture: { width: 21, height: 21 },
    tinted: { tintColor: colors.neutral_400 },
    title: { ...typography.subhead_medium, flex: 1, color: text.text_body },
    badge: {
      ...typography.caption_bold,
      paddingHorizontal: 8,
      paddingVertical: 2,
      borderRadius: 8,
      overflow: 'hidden',
      color: text.button_action,
      backgroundColor: text.caution_action,
    },
  });
