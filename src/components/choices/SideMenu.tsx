import { ScrollView, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { getFittingFontSize } from '@/base/helpers/getFittingFontSize';
import { formatTileName } from '@/base/texts/formatTileName';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { TabList } from './TabList';

interface Entry {
  id: string | number;
  name?: string;
}

interface Props<Item extends Entry> {
  entries: readonly Item[];
  selectedEntry?: Item;
  onSelect: (entry: Item, index: number) => void;
  /** The automation ids of the whole menu and of each entry. */
  automation?: string;
  entryAutomation?: string;
}

/** The menu's share of the window's width, and the space beside a name. */
const WIDTH_SHARE = 0.3;
const PADDING = 10;
const MARKER_WIDTH = 4;

/** A vertical list of categories, shown beside the contents of the selected one. */
export function SideMenu<Item extends Entry>({ entries, selectedEntry, onSelect, ...rest }: Props<Item>) {
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const { width, fontScale } = useWindowDimensions();
  // The text is small enough that no word is broken, in any language.
  const fontSize = getFittingFontSize(
    entries.map(({ name }) => name),
    (width * WIDTH_SHARE - 2 * PADDING - MARKER_WIDTH) / fontScale,
    theme.typography.content_bold.fontSize,
  );
  return (
    <ScrollView
      style={[styles.menu, { width: width * WIDTH_SHARE }]}
      showsVerticalScrollIndicator={false}
      {...renderAutomationIDs(rest.automation)}
    >
      <TabList>
        {entries.map((entry, index) => {
          const isSelected = entry.id === selectedEntry?.id;
          return (
            <Press
              key={entry.id}
              accessibilityRole="tab"
              aria-selected={isSelected}
              onPress={() => onSelect(entry, index)}
              pressedOpacity={0.6}
              style={[styles.entry, isSelected && styles.chosen]}
              {...renderAutomationIDs(rest.entryAutomation)}
            >
              <Text style={[styles.name, isSelected && styles.chosenName, { fontSize }]}>
                {formatTileName(entry.name)}
              </Text>
            </Press>
          );
        })}
      </TabList>
    </ScrollView>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    menu: { flexGrow: 0, flexShrink: 0, backgroundColor: colors.neutral_100 },
    entry: {
      minHeight: 64,
      justifyContent: 'center',
      paddingHorizontal: PADDING,
      paddingVertical: 8,
      borderStartWidth: MARKER_WIDTH,
      borderStartColor: colors.neutral_100,
    },
    chosen: { borderStartColor: surface.surface_primary, backgroundColor: surface.surface_card },
    name: { ...typography.content_semibold, color: text.text_body },
    chosenName: { ...typography.content_bold, color: text.text_heading },
  });
