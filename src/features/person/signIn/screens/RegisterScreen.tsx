import { useRef, useState } from 'react';
import { StyleSheet, Text, View, type TextInputInstance } from 'react-native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { isRoute } from '@/base/navigation/ref';
import { leaveAfterConfirming } from '@/base/navigation/unsavedChanges';
import { ProfileImages } from '@/base/pictures/profileImages';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { Graphic } from '@/components/images/Graphic';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { BirthDateField } from '../components/BirthDateField';
import { FieldError } from '../components/FieldError';
import { FloatingTextInput } from '../components/FloatingTextInput';
import { GenderChoice } from '../components/GenderChoice';
import { LinkLine } from '../components/LinkLine';
import { LoginButton } from '../components/LoginButton';
import { LoginSheet } from '../components/LoginSheet';
import { NationalityField } from '../components/NationalityField';
import { OrSeparator } from '../components/OrSeparator';
import { PasswordPolicyChecklist } from '../components/PasswordPolicyChecklist';
import { ProviderButtons } from '../components/ProviderButtons';
import { genderOptions } from '../logic/genders';
import { useRegistration } from '../logic/useRegistration';
import { useSignInStep } from '../logic/useSignInStep';

/** The form for users whose mobile number has no account yet. */
export function RegisterScreen() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const step = useSignInStep<'RegisterScreen'>();
  const { socialProviders = [], pellio_category } = step.params;
  const providers = socialProviders.filter(({ social }) => social);
  const registration = useRegistration(step);
  const { form, errors, change, handleFocus } = registration;
  const [isPasswordFocused, setIsPasswordFocused] = useState(false);
  const configuration = useSelector(appConfigSelector);
  const isSaudi = useSelector(isSaudiMarket);

  function openTermsAndConditions(title: string) {
    const uri = configValue(configuration, 'termsAndCondition_web');
    if (isRoute('PrivacyPolicy'))
      step.open('PrivacyPolicy', {
        title,
        screen_name: 'Terms of Use',
        uri,
        pellioCategory: pellio_category,
      });
    else void openWebAddress(uri);
  }

  const firstName = useRef<TextInputInstance>(null);
  const lastName = useRef<TextInputInstance>(null);
  const email = useRef<TextInputInstance>(null);
  const password = useRef<TextInputInstance>(null);
  /** Sends the form. A text field with an error gets the focus. The other fields are visible, just above the button. */
  function submit() {
    const invalidField = registration.onPressSubmit();
    const textFields = { firstName, lastName, email, password };
    if (invalidField && invalidField in textFields)
      textFields[invalidField as keyof typeof textFields].current?.focus();
  }
  const textFieldProps = (field: 'firstName' | 'lastName' | 'email') => ({
    value: form[field],
    error: errors[field],
    onChangeText: (value: string) => change({ [field]: value }, field),
    onChangeFocus: (isFocused: boolean) => isFocused && handleFocus(field),
    isRequired: true,
    autoCorrect: false,
    // The return key moves to the next field, and the keyboard stays open.
    returnKeyType: 'next' as const,
    submitBehavior: 'submit' as const,
  });

  return (
    <LoginSheet
      step={step}
      title={t('LoginFlow.registerTitle')}
      hasBack
      // The close button closes the whole sign-in, and not only this step.
      onCross={() => leaveAfterConfirming(step.close)}
    >
      <LeaveConfirmation isUnsaved={registration.isUnfinished} />
      {!form.provider && providers.length > 0 && (
        <>
          <Text style={styles.text}>{t('LoginFlow.registerVia')}</Text>
          <ProviderButtons
            providers={providers}
            onPress={registration.onSocialIconPress}
            disabled={registration.isFilling}
          />
          <OrSeparator />
        </>
      )}
      <Text style={styles.text}>{t('LoginFlow.englishLetters')}</Text>
      <FloatingTextInput
        ref={firstName}
        label={t('LoginFlow.firstName')}
        autoComplete="given-name"
        onSubmitEditing={() => lastName.current?.focus()}
        {...textFieldProps('firstName')}
      />
      <FloatingTextInput
        ref={lastName}
        label={t('LoginFlow.lastName')}
        autoComplete="family-name"
        onSubmitEditing={() => email.current?.focus()}
        {...textFieldProps('lastName')}
      />
      <FloatingTextInput
        ref={email}
        label={t('CompleteProfile.Email')}
        inputMode="email"
        autoComplete="email"
        autoCapitalize="none"
        disabled={!!form.provider}
        onSubmitEditing={() => password.current?.focus()}
        {...textFieldProps('email')}
      />
      {form.provider ? (
        <LinkLine link={t('LoginFlow.otherEmail')} onPress={registration.forgetProvider} />
      ) : (
        <View style={styles.password}>
          <FloatingTextInput
            ref={password}
            label={t('LoginFlow.passwordLabel')}
            value={form.password}
            error={errors.password}
            onChangeText={password => change({ password }, 'password')}
            onChangeFocus={isFocused => {
              setIsPasswordFocused(isFocused);
              if (isFocused) handleFocus('password');
            }}
            isRequired
            secureTextEntry
            autoComplete="new-password"
          />
          <PasswordPolicyChecklist
            password={form.password}
            isFocused={isPasswordFocused}
            checkIfPasswordValid={registration.setIsPasswordValid}
          />
        </View>
      )}
      <GenderChoice
        options={genderOptions()}
        selectedKey={form.titleKey}
        error={errors.titleValue}
        onChoose={({ key, label }) => {
          handleFocus('titleValue');
          change({ titleKey: key, titleValue: label }, 'titleValue');
        }}
      />
      <BirthDateField
        date={form.dob}
        error={errors.dob}
        isRequired
        onOpen={() => handleFocus('dob')}
        onClose={dob => dob && change({ dob }, 'dob')}
      />
      <NationalityField
        selected={form.nationality}
        error={errors.nationality}
        onOpen={() => handleFocus('nationality')}
        onChoose={({ value, label }) => change({ nationality: { value, label } }, 'nationality')}
      />
      {/* The points programme runs in the Emirates only. */}
      {!isSaudi && (
        <View style={styles.loyalty}>
          <Graphic source={ProfileImages.POINTS} style={styles.points} />
          <Text style={[styles.text, styles.whole]}>{t('LoginFlow.loyaltyNote')}</Text>
        </View>
      )}
      {registration.hasInvalidFields && <FieldError text={t('LoginFlow.checkFields')} />}
      <LoginButton title={t('LoginFlow.register')} onPress={submit} isWaiting={registration.isRegistering} />
      <LinkLine
        text={t('LoginFlow.agreeBefore')}
        link={t('LoginFlow.termsOfUse')}
        onPress={() => openTermsAndConditions(t('LoginFlow.termsOfUse'))}
      />
    </LoginSheet>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_regular, color: text.text_body },
    whole: { flex: 1 },
    password: { gap: 8 },
    loyalty: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderRadius: 12,
      backgroundColor: surface.surface_loyalty_light,
    },
    points: { width: 28, height: 28 },
  });
