import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { fittingFontSize } from '@/base/helpers/fittingFontSize';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';

interface Entry {
  id: string | number;
  name?: string;
}

interface Props<Item extends Entry> {
  entries: readonly Item[];
  chosen?: Item;
  onChoose: (entry: Item, index: number) => void;
  /** Identifiers for test tools: of the whole, and of each entry. */
  automation?: string;
  entryAutomation?: string;
}

/** Its share of the window's width, and the room at the sides of a name. */
const SHARE = 0.3;
const ROOM = 10;
const MARK = 4;

/** Categories one below the other, beside what is in the chosen one. */
export function SideMenu<Item extends Entry>({ entries, chosen, onChoose, ...given }: Props<Item>) {
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const { width, fontScale } = useWindowDimensions();
  // No word is broken, in whatever language.
  const fontSize = fittingFontSize(
    entries.map(({ name }) => name),
    (width * SHARE - 2 * ROOM - MARK) / fontScale,
    theme.typography.content_bold.fontSize,
  );
  return (
    <ScrollView
      style={[styles.menu, { width: width * SHARE }]}
      showsVerticalScrollIndicator={false}
      {...renderAutomationIDs(given.automation)}
    >
      <View accessibilityRole="tablist">
        {entries.map((entry, index) => {
          const isChosen = entry.id === chosen?.id;
          return (
            <Press
              key={entry.id}
              accessibilityRole="tab"
              aria-selected={isChosen}
              onPress={() => onChoose(entry, index)}
              heldOpacity={0.6}
              style={[styles.entry, isChosen && styles.chosen]}
              {...renderAutomationIDs(given.entryAutomation)}
            >
              <Text style={[styles.name, isChosen && styles.chosenName, { fontSize }]}>{entry.name}</Text>
            </Press>
          );
        })}
      </View>
    </ScrollView>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    menu: { flexGrow: 0, flexShrink: 0, backgroundColor: colors.neutral_100 },
    entry: {
      minHeight: 64,
      justifyContent: 'center',
      paddingHorizontal: ROOM,
      paddingVertical: 8,
      borderStartWidth: MARK,
      borderStartColor: colors.neutral_100,
    },
    chosen: { borderStartColor: surface.surface_primary, backgroundColor: surface.surface_card },
    name: { ...typography.content_semibold, color: text.text_body },
    chosenName: { ...typography.content_bold, color: text.text_heading },
  });
