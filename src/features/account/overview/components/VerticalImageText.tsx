/*
 * Renders a pressable tile with a picture, an optional label below it and an optional badge in the
 * corner. The row data chooses the content and can replace the text and background colours, while
 * the theme supplies the defaults. A tile without a text gets a larger picture, 56 instead of 24.
 */
import { StyleSheet, Text } from 'react-native';
import { isValidUrl } from '@/base/helpers/links';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { RowPicture } from './RowPicture';
import { getAutomationProps, type RowProps } from './rowProps';

/** A tile with a picture and its label. */
export function VerticalImageText({ data, onPress }: RowProps) {
  // The badge needs both `enableBadge` and a valid `badgeUrl`; if either is missing, it is left
  // out.
  const { text, textColor, backgroundColor, enableBadge, badgeUrl } = data;
  const styles = Styles(useTokenizedTheme());
  // The order of the styles matters: the selected state replaces just the border colour, and a
  // background from the data overrides that of the card.
  return (
    <Press
      onPress={onPress}
      pressedOpacity={0.6}
      aria-selected={data.isSelected}
      style={[styles.tile, data.isSelected && styles.selected, !!backgroundColor && { backgroundColor }]}
      {...getAutomationProps(data.componentAutomationID)}
    >
      {!!enableBadge && isValidUrl(badgeUrl) && <Graphic source={badgeUrl} style={styles.badge} />}
      <RowPicture data={data} style={text ? styles.picture : styles.onlyPicture} />
      {!!text && (
        <Text
          numberOfLines={2}
          adjustsFontSizeToFit
          style={[styles.text, !!textColor && { color: textColor }]}
          {...getAutomationProps(data.textAutomationID)}
        >
          {text}
        </Text>
      )}
    </Press>
  );
}

/**
 * The badge is positioned absolutely, so it doesn't move the picture or the label. It uses `start`
 * instead of `left` to change sides in right-to-left layouts.
 */
const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: {
      minHeight: 79,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 6,
      padding: 4,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: colors.neutral_200,
      backgroundColor: surface.surface_card,
    },
    selected: { borderColor: border.border_information },
    badge: { position: 'absolute', top: 0, start: 0, width: 32, height: 16 },
    picture: { width: 24, height: 24 },
    onlyPicture: { width: 56, height: 56 },
    text: { ...typography.footer_medium, color: text.text_heading, textAlign: 'center' },
  });
