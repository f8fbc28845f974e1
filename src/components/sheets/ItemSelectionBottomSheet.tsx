import type { ComponentType } from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { QueryResult } from '../screen/QueryBody';
import { getLocalizedName, type NamesByLanguage } from './namesByLanguage';
import type { Row } from './SelectionRow';
import { SelectionSheet, type SheetCloseProps } from './SelectionSheet';

export interface SelectionItem extends NamesByLanguage {
  value?: string | number;
  label?: string;
  id?: string | number;
  /** Other names that the search finds, for example "UK" beside "British". */
  otherNames?: readonly string[];
}

interface Props<Item extends SelectionItem> extends SheetCloseProps {
  visible: boolean;
  items?: readonly Item[];
  /** Pass this if the items have to be loaded: the sheet then shows the loading and error states, too. */
  query?: QueryResult;
  selectedItemData?: Pick<SelectionItem, 'value'> | null;
  /** The parent stores the selection and hides the sheet. */
  onSelect: (item: Item) => void;
  title?: string;
  searchEnabled?: boolean;
  /** Renders the rows instead of plain labels. */
  RenderItem?: ComponentType<Row<Item>>;
  /** With any value the sheet is tall. */
  height?: unknown;
  customTitleStyle?: StyleProp<TextStyle>;
  customFlatlistStyle?: StyleProp<ViewStyle>;
  modalCustomStyle?: StyleProp<ViewStyle>;
}

const textOf = (item: SelectionItem) => getLocalizedName(item) ?? item.label ?? '';
const otherNamesOf = ({ otherNames = [] }: SelectionItem) => otherNames;

/** The options of a form field. The list opens at the selected option, which is highlighted. */
export function ItemSelectionBottomSheet<Item extends SelectionItem>({
  items = [],
  selectedItemData,
  searchEnabled = true,
  RenderItem,
  height,
  ...rest
}: Props<Item>) {
  const styles = Styles(useTokenizedTheme());
  const selectedValue = selectedItemData?.value;
  return (
    <SelectionSheet
      {...rest}
      styles={styles}
      items={items}
      isTall={height !== undefined}
      isSelected={item => selectedValue !== undefined && item.value === selectedValue}
      keyOf={(item, index) => String(item.id ?? index)}
      textOf={searchEnabled ? textOf : undefined}
      otherNamesOf={otherNamesOf}
      separatorStyle={styles.separator}
      listStyle={rest.customFlatlistStyle}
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
