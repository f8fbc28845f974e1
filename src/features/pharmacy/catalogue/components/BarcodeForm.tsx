import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { LONGEST } from '../logic/barcodes';
import { digitsOf } from '../logic/digits';
import type { BarcodeSearch } from '../logic/useBarcodeSearch';

/** For a code that the camera can't read, or a phone without one. */
export function BarcodeForm({ search }: { search: BarcodeSearch }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { form } = search;
  return (
    <BottomModal visible={form.isOpen} onClose={form.close} isKeyboardAvoidingShown>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{t('searchBarcode.enterBarcodeManual')}</OverlayTitle>
        <Text style={styles.text}>{t('searchBarcode.plsEnter')}</Text>
        <FloatingInputText
          title={t('searchBarcode.barcodeNum')}
          textValue={form.text}
          onChangeText={text => form.type(digitsOf(text, LONGEST))}
          autoFocus
          keyboardType="number-pad"
          returnKeyType="search"
          maxLength={LONGEST}
          onSubmitEditing={form.submit}
          isError={!!form.fault}
          errorMessage={form.fault}
        />
        <ThemedSubmitButton
          title={t('Lens.search')}
          isBusy={search.isSearching}
          disabled={!form.text}
          onPress={form.submit}
        />
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, color: text.text_body },
  });
