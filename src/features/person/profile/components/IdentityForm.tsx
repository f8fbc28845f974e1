import type { Patient } from 'fhir/r4';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { FieldScroll } from '@/components/fields/FieldScroll';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { useIdentityConfirmation } from '../logic/useIdentityConfirmation';
import type { RegistrationField } from '../logic/useRegistrationForm';
import type { IdentityConfirmationParams } from '../params';
import { IdentityFields } from './IdentityFields';
import { RefusalDialogs } from './RefusalDialogs';

/** The form for an identity document, filled in from the hospital's record. */
export function IdentityForm({ patient, params }: { patient: Patient; params: IdentityConfirmationParams }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const form = useIdentityConfirmation(patient, params);
  const { scroll, getFieldProps, scrollToField } = useScrollToField<RegistrationField>();
  const submit = async () => scrollToField(await form.submit.mutateAsync());
  return (
    <>
      <FieldScroll
        ref={scroll}
        style={styles.whole}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <IdentityFields form={form} getFieldProps={getFieldProps} />
      </FieldScroll>
      <View style={styles.footer} {...renderAutomationIDs('update_continue')}>
        <ThemedSubmitButton
          title={t(params.screenTitle ? 'CompleteProfile.Update' : 'CompleteProfile.Continue')}
          disabled={form.submit.isPending}
          onPress={() => void submit()}
        />
      </View>
      <LeaveConfirmation isUnsaved={form.isUnfinished} />
      <RefusalDialogs
        refusal={form.refusal}
        onClose={() => form.setRefusal(undefined)}
        onConfirm={() => void submit()}
      />
    </>
  );
}

const Styles = ({ border }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flex: 1 },
    content: { gap: 20, padding: 16, paddingBottom: 32 },
    footer: { padding: 16, borderTopWidth: 1, borderTopColor: border.border_default },
  });
