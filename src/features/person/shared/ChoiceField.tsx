import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import { Graphic } from '@/components/images/Graphic';
import { ItemSelectionBottomSheet } from '@/components/sheets/ItemSelectionBottomSheet';
import type { Row } from '@/components/sheets/SelectionRow';
import { informationToast } from '@/server/network/toasts';
import type { Choice } from '../profile/logic/profileFields';
import type { Item, ListQuery } from '../profile/logic/useProfileLists';

interface Props {
  title: string;
  list: ListQuery;
  selected: Choice;
  error?: string;
  /** Opens a tall sheet with a search. */
  isLong?: boolean;
  /** Set if the user has to choose something else first: says what. */
  precondition?: string;
  onChoose: (choice: Choice) => void;
}

/** A field whose value is chosen from a list of the server. */
export function ChoiceField({ title, list, selected, error, isLong = false, ...rest }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const { data: items, isFetching, refetch } = list;
  return (
    <>
      <FloatingDropdown
        placeholder={title}
        value={selected.label}
        errorMessage={error}
        parentStyle={styles.field}
        onClickDropdownField={() => {
          if (rest.precondition) return informationToast(rest.precondition);
          if (!items && !isFetching) refetch();
          setIsOpen(true);
        }}
      />
      <ItemSelectionBottomSheet
        // A list that is still loading can show that something else has to be chosen first.
        visible={isOpen && !rest.precondition}
        title={title}
        items={items}
        query={list}
        selectedItemData={selected}
        searchEnabled={isLong}
        height={isLong || undefined}
        RenderItem={ItemRow}
        onClose={() => setIsOpen(false)}
        onSelect={({ label, value }) => {
          setIsOpen(false);
          rest.onChoose({ label, value });
        }}
      />
    </>
  );
}

const { DROPDOWN_COUNTRY_IMAGE, DROPDOWN_COUNTRY_TEXT, DROPDOWN_COUNTRY_VIEW } = CommonAutomationIds;

function ItemRow({ item, isSelected }: Row<Item>) {
  const rowStyles = Styles(useTokenizedTheme());
  // Only countries have a flag.
  const automationId = (id: string) => renderAutomationIDs(item.image && id);
  return (
    <View style={rowStyles.row} {...automationId(DROPDOWN_COUNTRY_VIEW)}>
      {item.image && (
        <Graphic source={item.image} style={rowStyles.flag} {...automationId(DROPDOWN_COUNTRY_IMAGE)} />
      )}
      <Text
        style={[rowStyles.name, isSelected && rowStyles.selected]}
        {...automationId(DROPDOWN_COUNTRY_TEXT)}
      >
        {item.label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ field: { marginTop: 0 } });

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
    flag: { width: 24, height: 16 },
    name: { ...typography.subhead_regular, flex: 1, color: text.text_heading },
    selected: { ...typography.subhead_bold, color: text.text_highlight_primary },
  });
