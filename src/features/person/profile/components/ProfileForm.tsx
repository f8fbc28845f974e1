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
import type { ChosenField } from '../logic/profileFields';
import type { Refusal } from '../logic/refusals';
import type { FormField, ProfileFormState } from '../logic/useProfileForm';
import { ChoiceField } from '../../shared/ChoiceField';
import { DocumentDetails } from './DocumentDetails';
import { DocumentPhotos } from './DocumentPhotos';
import { DocumentType } from './DocumentType';
import { RefusalDialogs } from './RefusalDialogs';
import { RegisterDetails, type RegisteredName } from './RegisterDetails';

/** Remembers the position of fields, to scroll to. Several that stand together have the position of the first. */
export type At = (...names: FormField[]) => Pick<ViewProps, 'onLayout'>;

interface Props {
  profile: ProfileFormState;
  /** The fields above the document. */
  head: (at: At) => ReactNode;
  /** What stands below the fields. */
  foot?: ReactNode;
  /** The fields of the registration that are asked again here. */
  names?: readonly RegisteredName[];
  submitTitle: TextKey;
  buttonStyle?: ThemedSubmitButtonProps['buttonStyle'];
  /** The field to scroll to at first. */
  start?: FormField;
  /** The form has done its work, even if it is still there. */
  isSaved: boolean;
  refusal?: Refusal;
  setRefusal: (refusal?: Refusal) => void;
  /** Set when the code step leads back here, because the hospital has another document for this person. */
  conflict?: { title?: string; message?: string };
}

/** The document comes first, since its photo fills in other fields. */
export function ProfileForm({ profile, refusal, setRefusal, conflict = {}, ...given }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { fields, lists, errors, document, locks, change } = profile;

  const { scroll, at, scrollToField } = useScrollToField(given.start);
  const submit = async () => scrollToField(await profile.submit.mutate());

  const isFocused = useIsFocused();
  const [isContacted, setIsContacted] = useState(false);
  const { title, message } = conflict;
  useEffect(() => {
    if (isFocused && title && message && !isContacted)
      setRefusal({ code: CODE_MAPPING.DIFFERENT_EMIRATE_ID, title, message });
  }, [isFocused, title, message]);

  const heading = (key: TextKey) => (
    <Text accessibilityRole="header" style={styles.heading}>
      {t(key)}
    </Text>
  );
  const choice = (name: ChosenField, label: TextKey) => (
    <SensitiveView {...at(name)}>
      <ChoiceField
        title={t(label)}
        list={lists[name]}
        chosen={fields[name]}
        error={errors[name]}
        isLong={name === 'nationality' || name === 'country'}
        onChoose={chosen => profile.choose(name, chosen)}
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
        {given.head(at)}
        {heading('CompleteProfile.yourDocument')}
        {choice('nationality', 'CompleteProfile.Nationality')}
        <DocumentType
          document={document}
          nationality={String(fields.nationality.value)}
          isLocked={locks.type}
          onWanted={profile.wantType}
        />
        <View style={styles.photos} {...at('photos')}>
          <Text style={styles.hint}>{t('CompleteProfile.documentHint')}</Text>
          <DocumentPhotos document={document} isLocked={locks.photos} />
        </View>
        <View {...at('number', 'expiry', 'dob')}>
          <DocumentDetails
            document={document}
            isNumberLocked={locks.number}
            isExpiryLocked={locks.expiry}
            birthDateError={profile.birthDateError}
          />
        </View>
        {given.names && (
          <>
            {heading('CompleteProfile.yourDetails')}
            <RegisterDetails names={given.names} fields={fields} errors={errors} onChange={change} at={at} />
          </>
        )}
        {heading('CompleteProfile.yourAddress')}
        {choice('country', 'CompleteProfile.Country')}
        {profile.division &&
          choice(
            'state',
            profile.division === 'emirate' ? 'CompleteProfile.State' : 'CompleteProfile.Region',
          )}
        {choice('city', 'CompleteProfile.txtCity')}
        <SensitiveView {...at('area')}>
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
        {given.foot}
      </FieldScroll>
      <View style={styles.footer}>
        <ThemedSubmitButton
          title={t(given.submitTitle)}
          disabled={profile.submit.isPending}
          buttonStyle={given.buttonStyle}
          onPress={() => void submit()}
        />
      </View>
      <LeaveConfirmation isDue={profile.isChanged && !given.isSaved && !profile.submit.isPending} />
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
        onContact={() => setIsContacted(true)}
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
