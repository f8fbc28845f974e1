/*
 * Renders either a hint for guests or the patient picker, depending on what usePatient returns for
 * the given kind. If APP_CONFIG_FLAGS is not set, `isFixed` is undefined instead of the read
 * throwing.
 */
import { StyleSheet, Text } from 'react-native';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ForWhom } from '@/features/person/shared/ForWhom';
import type { RxKind } from '../logic/draft';
import { usePatient } from '../logic/usePatient';

/** For whom a prescription is. Of a guest nobody knows yet. */
export function ForPatient({ kind }: { kind: RxKind }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { patient, isGuest, choose } = usePatient(kind);
  // This return must stay below the hooks, so that their order is the same when `isGuest` changes
  // between renders.
  if (isGuest) return <Text style={styles.guest}>{t('uploadRX.guestHint')}</Text>;
  return (
    <ForWhom
      label={t('uploadRX.patient')}
      patient={patient}
      onChoose={choose}
      isFixed={App_Common_Configs.APP_CONFIG_FLAGS?.app_common.isChangeProfileDisabled}
    />
  );
}

/**
 * `overflow: 'hidden'` makes the background of the Text follow the rounded corners on iOS.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    guest: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 12,
      overflow: 'hidden',
      color: text.text_heading,
      backgroundColor: surface.surface_primary_lighter,
    },
  });
