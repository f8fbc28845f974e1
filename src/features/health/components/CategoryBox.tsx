/*
 * Draws one answer as a tile with a picture and a label. If the user has written texts for it, a
 * row shows the first of them and how many more there are. The box keeps no state: a press only
 * calls onPress, and the border, the background and the check mark change when the parent passes a
 * new isSelected. The styles take their colours from the theme, so they are built again on each
 * render.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  label: string;
  picture?: string;
  isSelected: boolean;
  /** The texts that the user has written for this answer. */
  texts?: readonly string[];
  onPress: () => void;
}

/** An answer in a list that allows several answers. */
export function CategoryBox({ label, picture, isSelected, texts = [], onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Undefined for an empty list, which hides the whole row of texts. Three texts show the first
  // one and a count of 3 - 1 = 2; a single text shows no count.
  const [first] = texts;
  return (
    <Press
      onPress={onPress}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      pressedOpacity={0.7}
      style={[styles.box, isSelected && styles.chosen]}
    >
      {isSelected && <Graphic source={CommonImages.IC_CHECK_BLUE} style={styles.mark} />}
      <Graphic source={picture} style={styles.picture} />
      <Text numberOfLines={2} style={[styles.label, isSelected && styles.chosenLabel]}>
        {label}
      </Text>
      {!!first && (
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.text}>
            {first}
          </Text>
          {texts.length > 1 && (
            <Text style={styles.text}>{t('HealthProfile.more', { count: texts.length - 1 })}</Text>
          )}
        </View>
      )}
    </Press>
  );
}

/**
 * In a row that wraps, two boxes take 94% of the width, which leaves room for a gap, and flexGrow
 * fills the rest.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: {
      flexBasis: '47%',
      flexGrow: 1,
      minHeight: 118,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 6,
      padding: 12,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    chosen: { borderColor: border.border_information, backgroundColor: surface.surface_primary_lighter },
    mark: { position: 'absolute', top: 0, end: 0, width: 28, height: 28 },
    picture: { width: 36, height: 36 },
    label: { ...typography.content_semibold, color: text.text_heading, textAlign: 'center' },
    chosenLabel: typography.content_bold,
    texts: { maxWidth: '100%', flexDirection: 'row', gap: 4 },
    text: { ...typography.footer_medium, flexShrink: 1, color: text.text_body },
  });
