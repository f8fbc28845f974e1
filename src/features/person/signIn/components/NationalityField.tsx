import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { ItemSelectionBottomSheet } from '@/components/sheets/ItemSelectionBottomSheet';
import type { Row } from '@/components/sheets/SelectionRow';
import { getNationalityBlobList, nationalityItems } from '@/features/person/data/masterLists';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { FloatingDropDown } from './FloatingDropDown';

type NationalityItem = ReturnType<typeof nationalityItems>[number];

async function callNationalityListApi() {
  try {
    return nationalityItems(await sendRequest(getNationalityBlobList));
  } catch (error) {
    errorToast(error);
    throw error;
  }
}

interface Props {
  /** The `label` is shown until the list has been read. */
  selected: { value: string; label: string };
  error?: string;
  onOpen: () => void;
  onChoose: (item: NationalityItem) => void;
}

/** The field for the nationality, which is chosen from a list. */
export function NationalityField({ selected, error, onOpen, onChoose }: Props) {
  const t = useText();
  const { data: items, isFetching, refetch } = useQuery('nationalities', callNationalityListApi);
  const [isOpen, setIsOpen] = useState(false);
  const item = items?.find(({ value }) => value === selected.value);
  return (
    <>
      <FloatingDropDown
        label={t('CompleteProfile.Nationality')}
        value={item?.label || selected.label}
        error={error}
        isRequired
        onClickDropdownField={() => {
          onOpen();
          // If the list hasn't been read yet, it opens as soon as it arrives.
          setIsOpen(true);
          if (!items && !isFetching) refetch();
        }}
      />
      <ItemSelectionBottomSheet
        visible={isOpen && !!items}
        title={t('CompleteProfile.Nationality')}
        items={items}
        selectedItemData={item}
        RenderItem={NationalityRow}
        onClose={() => setIsOpen(false)}
        onSelect={next => {
          setIsOpen(false);
          onChoose(next);
        }}
      />
    </>
  );
}

function NationalityRow({ item, isSelected }: Row<NationalityItem>) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      <Graphic source={item.image} style={styles.flag} />
      <Text style={[styles.name, isSelected && styles.selected]}>{item.label}</Text>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
    flag: { width: 24, height: 16 },
    name: { ...typography.subhead_regular, flex: 1, color: text.text_heading },
    selected: { ...typography.subhead_bold, color: text.text_highlight_primary },
  });
