import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { relationshipName, relationshipsOf } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import { ItemSelectionBottomSheet } from '@/components/sheets/ItemSelectionBottomSheet';

interface Props {
  placeholder: string;
  /** Decides which relationships can be chosen. */
  gender?: string;
  chosen: string;
  error?: string;
  /** Called when the field is pressed. If it returns false, the list stays closed. */
  onOpen?: () => unknown;
  onChoose: (relationship: string) => void;
}

/** The relationship to the account holder. */
export function RelationshipField({ placeholder, gender, chosen, error, onOpen, onChoose }: Props) {
  const t = useText();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FloatingDropdown
        placeholder={placeholder}
        value={relationshipName(chosen)}
        errorMessage={error}
        parentStyle={styles.field}
        onClickDropdownField={() => setIsOpen(onOpen?.() !== false)}
      />
      <ItemSelectionBottomSheet
        visible={isOpen}
        title={t('CompleteProfile.Relationship')}
        items={relationshipsOf(gender).map(value => ({ value, label: relationshipName(value) }))}
        selectedItemData={{ value: chosen }}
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
