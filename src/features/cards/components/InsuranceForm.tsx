import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { goBackOrHome } from '@/base/navigation/home';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { emiratesIdFormatter } from '@/features/person/data/identityNumbers';
import { Consent } from '@/features/person/shared/Consent';
import { DateField } from '@/features/person/shared/DateField';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { InsuranceFormState, InsuranceMethod } from '../logic/useInsuranceForm';
import { InsuranceHolder } from './InsuranceHolder';
import { ProviderField } from './ProviderField';

interface Props {
  form: InsuranceFormState;
  patient?: Patient;
  pellioCategory?: string;
}

/** The form that adds an insurance for a patient. */
export function InsuranceForm({ form, patient, pellioCategory }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const [today] = useState(() => new Date());
  const { fields, errors, change } = form;
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'fields' | 'consent'>();
  const getError = (field: keyof typeof errors) => errors[field] && t(errors[field]);
  return (
    <Screen
      scrollViewRef={scroll}
      style={styles.content}
      header={<WithIconsContainer title={t('AddInsurance.title')} handleNavigation={goBackOrHome} />}
      footer={
        <ThemedSubmitButton
          title={t('AddInsurance.submit')}
          disabled={form.isAdding}
          onPress={async () => scrollToField(await form.submit())}
        />
      }
    >
      {patient && <InsuranceHolder patient={patient} />}
      {form.hasChoice && (
        <SegmentControl
          isEdit
          segments={[
            { key: 'emiratesId', label: t('AddInsurance.byEmiratesId') },
            { key: 'card', label: t('AddInsurance.byCard') },
          ]}
          value={form.method}
          onPressSegment={(_, key) => form.setMethod(key as InsuranceMethod)}
        />
      )}
      {form.method === 'card' ? (
        <SensitiveView style={styles.fields} {...getFieldProps('fields')}>
          <ProviderField
            provider={fields.provider}
            error={getError('provider')}
            onChoose={provider => change({ provider })}
          />
          <FloatingInputText
            title={t('AddInsurance.number')}
            textValue={fields.number}
            isError={!!errors.number}
            errorMessage={getError('number')}
            maxLength={40}
            returnKeyType="done"
            onChangeText={value => change({ number: convertArabicToEnglishNumbers(value) })}
          />
          <DateField
            title={t('AddInsurance.expiry')}
            date={fields.expiry}
            startsAt={fields.expiry ?? today}
            earliest={today}
            error={getError('expiry')}
            onChoose={expiry => change({ expiry })}
          />
        </SensitiveView>
      ) : (
        <SensitiveView style={styles.fields} {...getFieldProps('fields')}>
          <Text style={{ ...typography.content_regular, color: text.text_body }}>
            {t('AddInsurance.withEmiratesId')}
          </Text>
          <FloatingInputText
            title={t('CompleteProfile.EmiratesID')}
            textValue={fields.emiratesId}
            isError={!!errors.emiratesId}
            errorMessage={getError('emiratesId')}
            maxLength={18}
            inputMode="numeric"
            returnKeyType="done"
            onChangeText={value => change({ emiratesId: emiratesIdFormatter(value) })}
          />
          <DateField
            title={t('AddInsurance.expiry')}
            date={fields.emiratesExpiry}
            startsAt={fields.emiratesExpiry ?? today}
            earliest={today}
            error={getError('emiratesExpiry')}
            onChoose={emiratesExpiry => change({ emiratesExpiry })}
          />
        </SensitiveView>
      )}
      <View {...getFieldProps('consent')}>
        <Consent
          isAgreed={form.isAgreed}
          isMissing={form.isConsentMissing}
          onChange={form.setIsAgreed}
          pellioCategory={pellioCategory}
        />
      </View>
      <LeaveConfirmation isUnsaved={form.hasUnsavedChanges} />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 20 }, fields: { gap: 20 } });
