import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { StyleSheet, View, type DimensionValue } from 'react-native';
import { useSelector } from 'react-redux';
import { accountHolder, familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { FieldScroll } from '@/components/fields/FieldScroll';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { BottomModal } from '@/components/sheets/BottomModal';
import { IdentityFields } from '../profile/components/IdentityFields';
import { useHomecareProfile, type HomecareProfileOptions } from '../profile/logic/useHomecareProfile';
import type { RegistrationField } from '../profile/logic/useRegistrationForm';

interface Props extends HomecareProfileOptions {
  visible: boolean;
  height?: DimensionValue;
  onClose: () => void;
  /** The patient whose profile is completed; by default the account holder. */
  userId?: string;
}

/** The sheet that completes a profile while care at home is ordered. */
export function CompleteProfileHomecare({ userId, ...rest }: Props) {
  const member = useSelector(familyMemberById(userId));
  const holder = useSelector(accountHolder);
  // Kept from the first render, so that a new list of profiles doesn't reset the user's input.
  const [patient] = useState(userId ? member : holder);
  return patient ? <Sheet patient={patient} {...rest} /> : null;
}

function Sheet({
  patient,
  visible,
  height,
  onClose,
  ...options
}: Omit<Props, 'userId'> & { patient: Patient }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const form = useHomecareProfile(patient, options, { isOpen: visible, onClose });
  const { scroll, getFieldProps, scrollToField } = useScrollToField<RegistrationField>();
  return (
    <BottomModal
      visible={visible}
      height={height}
      onClose={onClose}
      modalChange={false}
      scrolls={false}
      isKeyboardAvoidingShown
    >
      <OverlayTitle style={styles.title}>
        {t(
          options.isFromHomecare ? 'CompleteProfile.HeaderTitle' : 'CompleteProfile.txtCompleteProfileTitle',
        )}
      </OverlayTitle>
      <FieldScroll ref={scroll} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <IdentityFields form={form} getFieldProps={getFieldProps} onBirthDate={form.chooseBirthDate} />
      </FieldScroll>
      <View style={styles.footer}>
        <ThemedSubmitButton
          title={t('CompleteProfile.continueBooking')}
          disabled={form.submit.isPending}
          textAutomationID={renderAutomationIDs(HomecareAutomationIds.HC_CART.UPDATE_PROFILE)}
          onPress={async () => scrollToField(await form.submit.mutateAsync())}
        />
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    title: { ...typography.title_bold, paddingHorizontal: 16, color: text.text_heading },
    content: { gap: 20, padding: 16 },
    footer: { padding: 16 },
  });
