/*
 * Shows a sheet in which the user types a barcode. It keeps no state: the text, the error and
 * whether the sheet is open all come from the search's form, and each change or submission goes
 * back to it. The keyboard's search key and the button lead to the same submit.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { MAX_LENGTH } from '../logic/barcodes';
import { extractDigits } from '../logic/digits';
import type { BarcodeSearch } from '../logic/useBarcodeSearch';

/** The form to type a code that the camera can't scan. */
export function BarcodeForm({ search }: { search: BarcodeSearch }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { form } = search;
  // A number pad doesn't stop other characters from being pasted, so each change is reduced to
  // digits before it reaches the form. The button is disabled while the text is empty, but the
  // keyboard's key isn't, so submit can be called without a code.
  return (
    <BottomModal visible={form.isOpen} onClose={form.close} isKeyboardAvoidingShown>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{t('searchBarcode.enterBarcodeManual')}</OverlayTitle>
        <Text style={styles.text}>{t('searchBarcode.plsEnter')}</Text>
        <FloatingInputText
          title={t('searchBarcode.barcodeNum')}
          textValue={form.text}
          onChangeText={text => form.changeText(extractDigits(text, MAX_LENGTH))}
          autoFocus
          keyboardType="number-pad"
          returnKeyType="search"
          maxLength={MAX_LENGTH}
          onSubmitEditing={form.submit}
          isError={!!form.error}
          errorMessage={form.error}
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

/**
 * The spacing comes from the shared sheetContent, so a change there affects this sheet as well.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, color: text.text_body },
  });
