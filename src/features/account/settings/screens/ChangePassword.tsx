import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { analyticsPasswordError } from '@/base/analytics/events/password';
import type { ScreenProps } from '@/base/navigation/routes';
import { useAct } from '@/server/network/useAct';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Screen } from '@/components/screen/Screen';
import { useText, type TextKey } from '@/base/texts/text';
import { PasswordField } from '../components/PasswordField';
import { PasswordRules } from '../components/PasswordRules';
import { SettingsHeader } from '../components/SettingsHeader';
import { passwordErrors, type Passwords } from '../logic/passwordRules';
import { changePasswordAPICall, createPasswordAPICall } from '../logic/savePassword';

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

/** Changes the password of the account, or creates its first one. */
export function ChangePassword({ route }: ScreenProps<'ChangePassword'>) {
  const t = useText();
  const navigation = useNavigation();
  const isChange = route.params.passwordCreated === true;
  const text = texts[isChange ? 'change' : 'create'];
  const [values, setValues] = useState<Passwords>({ current: '', next: '', repeated: '' });
  const [errors, setErrors] = useState<ReturnType<typeof passwordErrors>>({});
  const [isHelpOpen, setIsHelpOpen] = useState(false);

  const { run: handleSubmit, isActing } = useAct(async () => {
    const found = passwordErrors(values, isChange);
    setErrors(found);
    Keyboard.dismiss();
    const faults = Object.values(found);
    if (faults.length) return faults.forEach(fault => analyticsPasswordError(t(fault)));
    if (isChange) return changePasswordAPICall(values);
    const isDone = await createPasswordAPICall(values);
    if (isDone && navigation.isFocused()) navigation.goBack();
  });

  const field = (name: keyof Passwords) => ({
    value: values[name],
    errorMessage: errors[name] && t(errors[name]),
    onChange(value: string) {
      setValues(before => ({ ...before, [name]: value }));
      if (value) setErrors(before => ({ ...before, [name]: undefined }));
    },
  });

  return (
    <Screen
      header={<SettingsHeader title={t(text.title)} onHelp={() => setIsHelpOpen(true)} />}
      footer={
        <ThemedSubmitButton title={t(text.submit)} disabled={isActing} onPress={() => void handleSubmit()} />
      }
    >
      {isChange && <PasswordField title={t('ChangePassword.oldPassword')} {...field('current')} />}
      <PasswordField title={t(text.next)} isNew {...field('next')} />
      <PasswordRules password={values.next} />
      <PasswordField title={t(text.repeated)} isNew onSubmit={handleSubmit} {...field('repeated')} />
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
