/*
 * Shows whom a prescription is for, as supplied by `usePatient` for the given kind. A guest sees a
 * fixed label and a hint; anyone else gets the picker, whose choice goes to `selectPatient` and
 * then to the parent.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { checkProfileIsComplete } from '../logic/checkProfileIsComplete';
import type { RxKind } from '../logic/draft';
import { usePatient } from '../logic/usePatient';

interface Props {
  kind: RxKind;
  /** Called after the user has chosen another patient. */
  onChange?: (patient: Patient) => void;
}

/** The patient of a prescription, with a button to select another one. A guest has no patient yet. */
export function PrescriptionPatientPicker({ kind, onChange }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The hooks have to stay above the early return for guests: React needs the same hooks in the
  // same order on each render, also when `isGuest` changes.
  const { patient, isGuest, selectPatient } = usePatient(kind);
  if (isGuest)
    return (
      <View style={styles.guest}>
        <RenderProfileDetails label={t('uploadRX.patient')} name={t('uploadRX.Guest')} />
        <Text style={styles.hint}>{t('uploadRX.guestHint')}</Text>
      </View>
    );
  // While `patient` is undefined, `checkProfileIsComplete` finds no extensions and returns true,
  // so `showsStatus` is false.
  return (
    <PatientPicker
      label={t('uploadRX.patient')}
      patient={patient}
      onChoose={member => {
        selectPatient(member);
        // Passes on the chosen member, because `patient` still has the value of the current
        // render.
        onChange?.(member);
      }}
      showsStatus={!checkProfileIsComplete({ resource: patient })}
      isFromPharmacy
      isFixed={App_Common_Configs.APP_CONFIG_FLAGS?.app_common.isChangeProfileDisabled}
    />
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    guest: { gap: 8, padding: 12, borderWidth: 1, borderRadius: 16, borderColor: border.border_default },
    hint: { ...typography.footer_medium, color: text.text_body },
  });
