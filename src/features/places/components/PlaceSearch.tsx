import { useId } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ESCAPE_CHAR } from '@/base/helpers/searchTexts';
import { useText } from '@/base/texts/text';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Skeleton } from '@/components/loaders/Skeleton';
import { SearchBar } from '@/components/search/SearchBar';
import { LiveText } from '@/components/visibility/LiveText';
import { usePlaceSearch } from '../logic/usePlaceSearch';

interface Props {
  text: string;
  onChangeText: (text: string) => void;
  onPick: (placeId: string) => void;
}

/**
 * Finds a place by its name. The list works with the keyboard alone, and screen readers announce how many results there
 * are.
 */
export function PlaceSearch({ text, onChangeText, onPick }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const listId = useId();
  const search = usePlaceSearch(text, onChangeText, ({ place_id }) => onPick(place_id));
  const { isOpen, places, highlightedIndex } = search;
  const getOptionId = (index: number) => `${listId}${index}`;

  const combobox = {
    role: 'combobox',
    'aria-expanded': isOpen,
    'aria-autocomplete': 'list',
    'aria-controls': isOpen ? listId : undefined,
    'aria-activedescendant': highlightedIndex < 0 ? undefined : getOptionId(highlightedIndex),
    onKeyPress: search.onKeyPress,
    autoCorrect: false,
  } as const;

  return (
    <View style={styles.whole}>
      <SearchBar
        showImage
        value={text}
        onChangeText={search.type}
        placeholderText={t('PlaceSearch.field')}
        returnKeyType="search"
        onSubmitEditing={search.pickHighlighted}
        customSearchContainerStyle={styles.field}
        clearID="close_search"
        inputProps={combobox}
        resultCount={isOpen ? places?.length : undefined}
      />
      {isOpen && (
        <ScrollView style={styles.list} keyboardShouldPersistTaps="handled" {...listboxProps} id={listId}>
          {!places && !search.error && <Skeleton shapes={loadingShapes} gap={20} style={styles.note} />}
          {places?.map((place, index) => (
            <Press
              key={place.place_id}
              id={getOptionId(index)}
              role="option"
              aria-selected={index === highlightedIndex}
              onPress={() => search.pick(place)}
              pressedOpacity={0.6}
              style={[styles.row, index === highlightedIndex && styles.reached]}
              {...renderAutomationIDs('search_Result_Txt_1')}
            >
              <Text style={styles.place} {...renderAutomationIDs('search_Result_Txt')}>
                {place.description
                  .split(new RegExp(`(${text.trim().replace(ESCAPE_CHAR, '\\$&')})`, 'i'))
                  .map((part, partIndex) =>
                    partIndex % 2 ? (
                      <Text key={partIndex} style={styles.typed}>
                        {part}
                      </Text>
                    ) : (
                      part
                    ),
                  )}
              </Text>
            </Press>
          ))}
          {(search.error || places?.length === 0) && (
            <LiveText style={[styles.place, styles.note]}>
              {t(search.error ? 'PlaceSearch.failed' : 'PlaceSearch.nothingFound')}
            </LiveText>
          )}
        </ScrollView>
      )}
    </View>
  );
}

/** React Native's types lack this role, but browsers support it. */
const listboxProps = { role: 'listbox' } as object;

const loadingShapes = ['60%', '75%', '50%'].map(width => ({ width, height: 16 }) as const);

const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) => {
  const raised = {
    backgroundColor: surface.surface_card,
    boxShadow: [{ offsetX: 0, offsetY: 4, blurRadius: 16, color: hexToRgba(surface.surface_shadow, 0.16) }],
  };
  return StyleSheet.create({
    whole: { position: 'absolute', top: 12, start: 0, end: 0, bottom: 12, gap: 8, pointerEvents: 'box-none' },
    field: raised,
    list: { ...raised, flexGrow: 0, flexShrink: 1, marginHorizontal: 16, borderRadius: 10 },
    row: {
      minHeight: 48,
      justifyContent: 'center',
      paddingHorizontal: 16,
      paddingVertical: 8,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    reached: { backgroundColor: colors.neutral_100 },
    place: { ...typography.content_regular, color: text.text_heading },
    typed: { ...typography.content_bold, color: text.text_highlight_primary },
    note: { padding: 16 },
  });
};
