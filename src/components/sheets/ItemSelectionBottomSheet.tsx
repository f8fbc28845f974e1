import type { ComponentType } from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { nameInUse, type NamesByLanguage } from './namesByLanguage';
import type { Row } from './SelectionRow';
import { SelectionSheet, type SheetClosing } from './SelectionSheet';

export interface SelectionItem extends NamesByLanguage {
  value?: string | number;
  label?: string;
  id?: string | number;
  /** What it is also searched by: "British" and "UK". */
  otherNames?: readonly string[];
}

interface Props<Item extends SelectionItem> extends SheetClosing {
  visible: boolean;
  items?: readonly Item[];
  selectedItemData?: Pick<SelectionItem, 'value'> | null;
  /** The owner keeps the choice and hides the sheet. */
  onSelect: (item: Item) => void;
  title?: string;
  searchEnabled?: boolean;
  /** Draws the rows instead of the plain labels. */
  RenderItem?: ComponentType<Row<Item>>;
  /** Any value makes the sheet a tall one. */
  height?: unknown;
  customTitleStyle?: StyleProp<TextStyle>;
  customFlatlistStyle?: StyleProp<ViewStyle>;
  modalCustomStyle?: StyleProp<ViewStyle>;
}

const textOf = (item: SelectionItem) => nameInUse(item) ?? item.label ?? '';
const otherNamesOf = ({ otherNames = [] }: SelectionItem) => otherNames;

/** The values of a form's choice field, the current one highlighted and in view. */
export function ItemSelectionBottomSheet<Item extends SelectionItem>({
  items = [],
  selectedItemData,
  searchEnabled = true,
  RenderItem,
  height,
  ...given
}: Props<Item>) {
  const styles = Styles(useTokenizedTheme());
  const chosen = selectedItemData?.value;
  return (
    <SelectionSheet
      {...given}
      styles={styles}
      items={items}
      isTall={height !== undefined}
      isSelected={item => chosen !== undefined && item.value === chosen}
      keyOf={(item, index) => String(item.id ?? index)}
      textOf={searchEnabled ? textOf : undefined}
      otherNamesOf={otherNamesOf}
      separatorStyle={styles.separator}
      listStyle={given.customFlatlistStyle}
      renderRow={row =>
        RenderItem ? (
          <RenderItem {...row} />
        ) : (
          <Text style={[styles.label, row.isSelected && styles.selectedLabel]}>{row.item.label}</Text>
        )
      }
    />
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    title: { ...typography.headline_bold, color: text.text_heading },
    searchIcon: { tintColor: surface.surface_primary },
    nothingFound: { ...typography.content_regular, color: text.text_body },
    separator: { height: 1, backgroundColor: border.border_default },
    label: { ...typography.subhead_regular, color: text.text_heading, paddingTop: 20, paddingBottom: 16 },
    selectedLabel: { ...typography.subhead_bold, color: text.text_highlight_primary },
  });
