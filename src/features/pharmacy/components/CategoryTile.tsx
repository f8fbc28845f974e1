/*
 * Draws a category as a pressable tile with a round picture above a name of up to three lines. The
 * picture is requested at the size of the circle. The spoken label and the visible name are
 * derived from the same name in different ways, so they can differ.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { decodeEntities } from '@/base/texts/decodeEntities';
import { formatTileName } from '@/base/texts/formatTileName';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CatalogueAutomationIds } from '@/components/automation/catalogueIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';

interface Props {
  /**
   * The raw name: it is decoded for the default label and goes through formatTileName for the
   * visible text, so callers needn't prepare it.
   */
  name: string;
  image?: string;
  /** The text for screen readers, if the name alone isn't clear. */
  label?: string;
  onPress: () => void;
}

/**
 * One value for the requested image, the picture and the circle, whose radius is half of it, 41.
 * Changing it here keeps them all in step.
 */
const SIDE = 82;
const { IMAGE, NAME } = CatalogueAutomationIds.PRODUCT_ITEM;

/** A category of the shop: its picture in a circle, and its name. */
export function CategoryTile({ name, image, label = decodeEntities(name), onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityRole="link"
      accessibilityLabel={label}
      onPress={onPress}
      pressedOpacity={0.6}
      style={styles.tile}
    >
      <View style={styles.circle}>
        <ProgressiveImage
          source={{ uri: fastly(image, { width: SIDE, height: SIDE }) }}
          showSmallDefaultLogo
          style={styles.picture}
          testID={IMAGE}
        />
      </View>
      <Text numberOfLines={3} maxFontSizeMultiplier={1.5} style={styles.name} {...renderAutomationIDs(NAME)}>
        {formatTileName(name)}
      </Text>
    </Press>
  );
}

/**
 * The picture itself is a square; overflow on the circle cuts off its corners. The background
 * colour shows wherever the picture doesn't cover it.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: { alignItems: 'center', gap: 8 },
    circle: {
      width: SIDE,
      height: SIDE,
      borderRadius: SIDE / 2,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: surface.surface_primary_lighter,
    },
    picture: { width: SIDE, height: SIDE },
    name: { ...typography.content_semibold, textAlign: 'center', color: text.text_heading },
  });
