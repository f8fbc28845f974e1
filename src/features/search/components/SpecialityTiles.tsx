/*
 * Renders specialities as wrapping tiles, each with a picture and a name in which the search words
 * are highlighted. The caller supplies the list and the words, and a press hands the speciality
 * back through `onPress`, so reporting and navigation stay with the caller.
 */
import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { SpecialityItem } from '@/features/doctors/data/types';
import { HighlightedText } from '@/features/doctors/shared/cards/HighlightedText';
import { getSpecialityName } from '@/features/doctors/shared/getSpecialityName';

interface Props {
  /**
   * The `id` of each speciality serves as its React key, so it must be unique within the list.
   */
  specialities: readonly SpecialityItem[];
  searchTerms: readonly string[];
  onPress: (speciality: SpecialityItem) => void;
}

/** The specialities that a search has found. */
export function SpecialityTiles({ specialities, searchTerms: words, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.tiles}>
      {specialities.map(speciality => (
        <Press
          key={speciality.id}
          onPress={() => onPress(speciality)}
          pressedOpacity={0.6}
          accessibilityLabel={getSpecialityName(speciality)}
          style={styles.tile}
        >
          <Graphic source={speciality.imageUrl} style={styles.picture} />
          <HighlightedText
            text={getSpecialityName(speciality)}
            searchTerms={words}
            numberOfLines={2}
            style={styles.name}
          />
        </Press>
      ))}
    </View>
  );
}

/**
 * The minimum width allows at most two tiles in a row. In a container 360 wide, a tile needs at
 * least 162: two take 336 with the gap, but three would need 510. Growing fills the remaining 24,
 * and a tile that is alone in its row takes the full width.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
    tile: {
      // A tile whose name doesn't fit beside another one gets a row of its own.
      flexGrow: 1,
      flexShrink: 1,
      minWidth: '45%',
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderRadius: 12,
      backgroundColor: surface.surface_primary_lighter,
    },
    picture: { width: 50, height: 50 },
    name: { ...typography.content_bold, flexShrink: 1, color: text.text_heading },
  });
