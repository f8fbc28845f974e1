import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton, type ThemedSubmitButtonProps } from '@/components/buttons/ThemedSubmitButton';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { FieldScroll } from '@/components/fields/FieldScroll';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ChoiceField } from '../../shared/ChoiceField';
import type { SelectField } from '../logic/profileFields';
import type { Refusal } from '../logic/refusals';
import type { FormField, ProfileFormState } from '../logic/useProfileForm';
import { DocumentDetails } from './DocumentDetails';
import { DocumentPhotos } from './DocumentPhotos';
import { DocumentType } from './DocumentType';
import { RefusalDialogs } from './RefusalDialogs';
import { RegistrationFields, type RegistrationFieldName } from './RegistrationFields';

/**
 * Returns the props with which the form finds these fields, to scroll to them. Fields in a common view share the props.
 */
export type GetFieldProps = (...names: FormField[]) => Pick<ViewProps, 'onLayout'>;

interface Props {
  profile: ProfileFormState;
  /** The fields above the document. */
  renderHeader: (getFieldProps: GetFieldProps) => ReactNode;
  /** Shown below the fields. */
  footer?: ReactNode;
  /** The fields of the registration that this form shows again. */
  registrationFields?: readonly RegistrationFieldName[];
  submitTitle: TextKey;
  buttonStyle?: ThemedSubmitButtonProps['buttonStyle'];
  /** The field to which the form scrolls when it opens. */
  initialField?: FormField;
  /** Whether the form has been saved, even if it is still open. */
  isSaved: boolean;
  refusal?: Refusal;
  setRefusal: (refusal?: Refusal) => void;
  /** Set if the code screen leads back here, because the hospital has another document for this person. */
  conflict?: { title?: string; message?: string };
}

/** The form for a profile. The document comes first, since its photo fills in other fields. */
export function ProfileForm({ profile, refusal, setRefusal, conflict = {}, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { fields, lists, errors, document, locks, change } = profile;

  const { scroll, getFieldProps, scrollToField } = useScrollToField(rest.initialField);
  const submit = async () => scrollToField(await profile.submit.mutateAsync());

  const isFocused = useIsFocused();
  const [hasContactedSupport, setHasContactedSupport] = useState(false);
  const { title, message } = conflict;
  useEffect(() => {
    if (isFocused && title && message && !hasContactedSupport)
      setRefusal({ code: CODE_MAPPING.DIFFERENT_EMIRATE_ID, title, message });
  }, [isFocused, title, message]);

  const renderHeading = (key: TextKey) => (
    <Text accessibilityRole="header" style={styles.heading}>
      {t(key)}
    </Text>
  );
  const renderChoice = (name: SelectField, label: TextKey) => (
    <SensitiveView {...getFieldProps(name)}>
      <ChoiceField
        title={t(label)}
        list={lists[name]}
        selected={fields[name]}
        error={errors[name]}
        isLong={name === 'nationality' || name === 'country'}
        precondition={
          name === 'city' && lists.country.data && !fields.country.value
            ? t('Validator.validCountry')
            : undefined
        }
        onChoose={selected => profile.choose(name, selected)}
      />
    </SensitiveView>
  );

  return (
    <>
      <FieldScroll
        ref={scroll}
        style={styles.whole}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        {rest.renderHeader(getFieldProps)}
        {renderHeading('CompleteProfile.yourDocument')}
        {renderChoice('nationality', 'CompleteProfile.Nationality')}
        <DocumentType
          document={document}
          nationality={String(fields.nationality.value)}
          isLocked={locks.type}
          onTypePress={profile.handleTypePress}
        />
        <View style={styles.photos} {...getFieldProps('photos')}>
          <Text style={styles.hint}>{t('CompleteProfile.documentHint')}</Text>
          <DocumentPhotos document={document} isLocked={locks.photos} />
        </View>
        <View {...getFieldProps('number', 'expiry', 'dob')}>
          <DocumentDetails
            document={document}
            isNumberLocked={locks.number}
            isExpiryLocked={locks.expiry}
            birthDateError={profile.birthDateError}
          />
        </View>
        {rest.registrationFields && (
          <>
            {renderHeading('CompleteProfile.yourDetails')}
            <RegistrationFields
              names={rest.registrationFields}
              fields={fields}
              errors={errors}
              onChange={change}
              getFieldProps={getFieldProps}
            />
          </>
        )}
        {renderHeading('CompleteProfile.yourAddress')}
        {renderChoice('country', 'CompleteProfile.Country')}
        {profile.division &&
          renderChoice(
            'state',
            profile.division === 'emirate' ? 'CompleteProfile.State' : 'CompleteProfile.Region',
          )}
        {renderChoice('city', 'CompleteProfile.txtCity')}
        <SensitiveView {...getFieldProps('area')}>
          <FloatingInputText
            title={t('CompleteProfile.Area')}
            textValue={fields.area}
            isError={!!errors.area}
            errorMessage={errors.area}
            maxLength={50}
            disabled={locks.area}
            onChangeText={area => change({ area })}
          />
        </SensitiveView>
        {rest.footer}
      </FieldScroll>
      <View style={styles.footer}>
        <ThemedSubmitButton
          title={t(rest.submitTitle)}
          disabled={profile.submit.isPending}
          buttonStyle={rest.buttonStyle}
          onPress={() => void submit()}
        />
      </View>
      <LeaveConfirmation isUnsaved={profile.isChanged && !rest.isSaved && !profile.submit.isPending} />
      <ConfirmationModal
        isvisible={!!profile.notice}
        description={profile.notice && t(profile.notice)}
        primaryButtonTitle={t('Button.ok')}
        onPrimaryButtonClick={profile.closeNotice}
      />
      <RefusalDialogs
        hasRegistered
        refusal={refusal}
        onClose={() => setRefusal(undefined)}
        onConfirm={() => void submit()}
        onContact={() => setHasContactedSupport(true)}
      />
    </>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flex: 1 },
    content: { gap: 20, padding: 16, paddingBottom: 32 },
    heading: { ...typography.headline_bold, marginTop: 8, color: text.text_heading },
    photos: { gap: 12 },
    hint: { ...typography.content_regular, color: text.text_body },
    footer: { padding: 16, borderTopWidth: 1, borderTopColor: border.border_default },
  });
