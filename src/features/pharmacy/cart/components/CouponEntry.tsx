/*
 * Takes a typed coupon code and passes it to coupons.apply. Only the text is local; the pending
 * state and the error belong to the coupons object, which the parent shares with other components.
 * Typing clears the error, and a successful application empties the field.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { InputText } from '@/components/fields/InputText';
import type { Coupons } from '../logic/useCoupons';

/** A field for the code of a coupon. It also shows why a coupon from the list was refused. */
export function CouponEntry({ coupons }: { coupons: Coupons }) {
  const t = useText();
  const [code, setCode] = useState('');
  // Spaces alone count as empty. A running request blocks the field's button too, so a second
  // press can't start another one.
  const canApply = !!code.trim() && !coupons.isPending;
  // A refused code stays in the field, so the user can correct it instead of typing it again.
  const apply = () => void coupons.apply(code).then(isApplied => isApplied && setCode(''));
  return (
    <View style={styles.entry}>
      <View style={styles.field}>
        <InputText
          placeholder={t('Coupons.code')}
          textValue={code}
          customTextInputContainerStyle={styles.box}
          onChangeText={text => {
            // Digits are converted on input, so the field already shows the code in the form that
            // will be sent.
            setCode(convertArabicToEnglishNumbers(text));
            coupons.clearError();
          }}
          isError={!!coupons.error}
          errorMessage={coupons.error}
          inputProps={{
            autoCapitalize: 'characters',
            autoCorrect: false,
            // The keyboard's submit key bypasses the disabled button, so the same condition has to
            // be checked here.
            onSubmitEditing: () => canApply && apply(),
          }}
        />
      </View>
      <ThemedSubmitButton
        type="secondary_L"
        title={t('EPharmacyCheckout.applyCouponCodeBtn')}
        disabled={!canApply}
        buttonStyle={styles.apply}
        onPress={apply}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  field: { flex: 1 },
  // As high as the button beside it.
  box: { minHeight: 48 },
  apply: { paddingHorizontal: 12 },
});
