/*
 * Shows one of two password forms, chosen by the route's passwordCreated: a change also asks for
 * the current password, a first password doesn't. Submitting checks the values with passwordErrors
 * and sends a request only if there are no errors. Otherwise the mutation returns the name of the
 * first wrong field, and the screen scrolls there.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard, Text, View } from 'react-native';
import { analyticsPasswordError } from '@/base/analytics/events/password';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Screen } from '@/components/screen/Screen';
import { useMutation } from '@/server/network/useMutation';
import { PasswordField } from '../components/PasswordField';
import { PasswordRules } from '../components/PasswordRules';
import { SettingsHeader } from '../components/SettingsHeader';
import { passwordErrors, type Passwords } from '../logic/passwordRules';
import { changePasswordAPICall, createPasswordAPICall } from '../logic/savePassword';

/**
 * With satisfies, each text is checked to be a TextKey while the exact keys stay known to the
 * compiler.
 */
const texts = {
  change: {
    title: 'ChangePassword.title',
    next: 'ChangePassword.newPassword',
    repeated: 'ChangePassword.confirmPasswordPlaceholder',
    submit: 'ChangePassword.btnSubmit',
  },
  create: {
    title: 'ChangePassword.title2',
    next: 'ChangePassword.createNewPassword',
    repeated: 'ChangePassword.confirmPassword',
    submit: 'ChangePassword.btnSet',
  },
} as const satisfies Record<string, Record<string, TextKey>>;

/** Changes the password of the account, or creates the first one. */
export function ChangePassword({ route }: ScreenProps<'ChangePassword'>) {
  const t = useText();
  const theme = useTokenizedTheme();
  const navigation = useNavigation();
  // Only an explicit true counts, so a missing passwordCreated shows the form for the first
  // password.
  const isChange = route.params.passwordCreated === true;
  const text = texts[isChange ? 'change' : 'create'];
  const [values, setValues] = useState<Passwords>({ current: '', next: '', repeated: '' });
  const [errors, setErrors] = useState<ReturnType<typeof passwordErrors>>({});
  const { scroll, getFieldProps, scrollToField } = useScrollToField<keyof Passwords>();
  const [isHelpOpen, setIsHelpOpen] = useState(false);

  const { mutateAsync, isPending } = useMutation(async () => {
    const newErrors = passwordErrors(values, isChange);
    // Set even if there are no errors, which clears the messages of the previous attempt.
    setErrors(newErrors);
    Keyboard.dismiss();
    const errorEntries = Object.entries(newErrors);
    for (const [, error] of errorEntries) analyticsPasswordError(t(error));
    // Object.entries keeps the order of insertion, so this is the field that passwordErrors
    // reported first. With errors for next and repeated, in this order, the result is 'next'.
    if (errorEntries.length) return errorEntries[0]![0] as keyof Passwords;
    // Only the creation goes back from here, and only if it succeeded and the screen still has the
    // focus. Otherwise a user who has left meanwhile would lose another screen.
    if (isChange) await changePasswordAPICall(values);
    else if ((await createPasswordAPICall(values)) && navigation.isFocused()) navigation.goBack();
    return undefined;
  });
  const submit = async () => scrollToField(await mutateAsync());

  // The name ties together the scroll position, the value and the error of a field. Only the last
  // field gets onSubmit.
  const renderField = (name: keyof Passwords, title: TextKey, isLast = false) => (
    <View {...getFieldProps(name)}>
      <PasswordField
        title={t(title)}
        isNew={name !== 'current'}
        value={values[name]}
        errorMessage={errors[name] && t(errors[name])}
        onChange={value => {
          // Updates from the current state, so that a change in one field doesn't bring back an
          // older value of another.
          setValues(current => ({ ...current, [name]: value }));
          // Typing removes the error of this field only. Emptying the field keeps its error.
          if (value) setErrors(current => ({ ...current, [name]: undefined }));
        }}
        onSubmit={isLast ? () => void submit() : undefined}
      />
    </View>
  );

  return (
    <Screen
      scrollViewRef={scroll}
      header={<SettingsHeader title={t(text.title)} onHelp={() => setIsHelpOpen(true)} />}
      footer={
        <>
          {isChange && (
            <Text style={[theme.typography.content_regular, { color: theme.text.text_body }]}>
              {t('ChangePassword.signInAgain')}
            </Text>
          )}
          <ThemedSubmitButton title={t(text.submit)} disabled={isPending} onPress={() => void submit()} />
        </>
      }
    >
      {isChange && renderField('current', 'ChangePassword.oldPassword')}
      {renderField('next', text.next)}
      <PasswordRules password={values.next} />
      {renderField('repeated', text.repeated, true)}
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
