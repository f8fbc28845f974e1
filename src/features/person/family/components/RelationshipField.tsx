/*
 * Renders a dropdown field together with the bottom sheet in which a relationship is chosen. The
 * parent owns the chosen value and hears of changes through onChoose; the only state kept here is
 * whether the sheet is open.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { getRelationshipName, getRelationshipsForGender } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import { ItemSelectionBottomSheet } from '@/components/sheets/ItemSelectionBottomSheet';

interface Props {
  placeholder: string;
  /** Decides which relationships can be chosen. */
  gender?: string;
  /**
   * The stored value, not the label: the label is looked up for the field, and the sheet gets this
   * value to mark the current item.
   */
  selected: string;
  error?: string;
  /** Called when the field is pressed. If it returns false, the list stays closed. */
  onOpen?: () => unknown;
  onChoose: (relationship: string) => void;
}

/** The field for the relationship to the account holder. */
export function RelationshipField({ placeholder, gender, selected, error, onOpen, onChoose }: Props) {
  const t = useText();
  // A press sets this from the answer of onOpen. Only an exact false keeps the sheet closed, so a
  // missing onOpen, or one that returns undefined, opens it.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FloatingDropdown
        placeholder={placeholder}
        value={getRelationshipName(selected)}
        errorMessage={error}
        parentStyle={styles.field}
        onClickDropdownField={() => setIsOpen(onOpen?.() !== false)}
      />
      <ItemSelectionBottomSheet
        visible={isOpen}
        title={t('CompleteProfile.Relationship')}
        items={getRelationshipsForGender(gender).map(value => ({ value, label: getRelationshipName(value) }))}
        selectedItemData={{ value: selected }}
        searchEnabled={false}
        onClose={() => setIsOpen(false)}
        onSelect={({ value }) => {
          setIsOpen(false);
          onChoose(value);
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({ field: { marginTop: 0 } });
