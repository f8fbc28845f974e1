import { useState } from 'react';
import { reportLoginEvent } from '@/base/analytics/events/signIn';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { dateFormatUAE } from '@/base/helpers/dates';
import { reuseUnchanged } from '@/base/helpers/json';
import { store } from '@/base/store/store';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import {
  authUserRegister,
  oauthCallback,
  type LoginAnswer,
  type LoginProvider,
} from '@/server/network/authService';
import { refusalCodes } from '@/server/network/endpoints/loginService';
import { handleAuthErrorMessage } from '@/server/network/errorTexts';
import type { ApiError } from '@/server/network/send';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { authErrorToast, errorMessageToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { genderOptions } from './genders';
import { getProviderCode } from './providerCode';
import {
  validateFieldsAbove,
  emptyForm,
  type RegistrationErrors,
  type RegistrationField,
} from './registrationForm';
import { SOCIAL_PROVIDERS } from './socialProviders';
import { useSignIn } from './useSignIn';
import type { SignInStep } from './useSignInStep';

/** Phone keyboards write the apostrophe of O'Neil as ’, which the medical systems can't read. */
const normalizeName = (name: string) => name.trim().replaceAll('’', "'");

const initiationSource = () =>
  (store.getState().userReducer.gaInitiationSource || undefined)?.initiationSource;

/** The state of the registration form, and its actions. */
export function useRegistration(step: SignInStep) {
  const { countryCode = '', mobileNumber = '', authSessionId = '' } = step.params;
  const { socialProviders, screen_name } = step.params;
  const session = { authSessionId, mobileNumber, countryCode };
  const signIn = useSignIn(countryCode);
  const { surface, text } = useTokenizedTheme();
  const [form, setForm] = useState(emptyForm);
  const [errors, setErrors] = useState<RegistrationErrors>({});
  const [isPasswordValid, setIsPasswordValid] = useState(false);
  const [hasBegun, setHasBegun] = useState(false);
  const [hasInvalidFields, setHasInvalidFields] = useState(false);

  const reportFailure = (error: string, err_type: string, option = form.provider || 'manual') =>
    reportLoginEvent(GA_KEYCLOAK_LOGIN.BASIC_REGISTRATION_FAIL, {
      screen_name: GA_SCREEN_NAME.Basic_Registration,
      country_code: countryCode || null,
      error,
      err_type,
      option,
      initiation_source: initiationSource(),
    });

  function triggerRegisterEvent(provider = 'manual') {
    reportLoginEvent(GA_KEYCLOAK_LOGIN.BASIC_REGISTRATION_INITIATION, {
      screen_name: GA_KEYCLOAK_LOGIN.BASIC_REGISTRATION,
      country_code: countryCode,
      initiation_source: initiationSource(),
      option: provider,
    });
  }

  /** Checks the fields above this one, and returns the first field that is wrong. */
  function validateUpToField(field: RegistrationField, isReported = false) {
    const { errors: newErrors, firstInvalidField } = validateFieldsAbove(field, form, isPasswordValid);
    setErrors(previous => ({ ...previous, ...newErrors }));
    if (isReported)
      for (const error of Object.values(newErrors)) if (error) reportFailure(error, ERROR_TYPE.VALIDATION);
    return firstInvalidField;
  }

  /**
   * Called if the e-mail address already has an account: asks for the password of that account. It may be a relative's,
   * so the form stays open below. Earlier steps would now send codes to that account's address, so they close.
   */
  function openAccount({ errorMessage, maskedEmail }: LoginAnswer['body']) {
    errorMessageToast(errorMessage);
    step.openWithoutEarlierSteps('LoginEmailWithPassword', {
      ...session,
      socialProviders,
      maskedEmail,
      isFromRegistration: true,
    });
  }

  const register = useMutation(async () => {
    const { provider } = form;
    try {
      const { body } = await sendRequest(authUserRegister, {
        params: {
          ...session,
          firstName: normalizeName(form.firstName),
          lastName: normalizeName(form.lastName),
          email: form.email.toLowerCase().trim(),
          roles: 'PATIENT',
          gender: form.titleKey.trim(),
          nationality: form.nationality.value,
          dob: dateFormatUAE(form.dob!),
          emailVerified: !!provider,
          password: provider ? undefined : form.password,
        },
      });
      if (!step.isCurrent()) return;
      if (body.errorCode === refusalCodes.EMAIL_HAS_ACCOUNT) openAccount(body);
      // The body of this answer is the token itself.
      else if (body.accessToken) await signIn(body as { accessToken: string }, provider || 'manual');
    } catch (raised) {
      if (isDropped(raised)) return;
      const error = raised as ApiError;
      const message = handleAuthErrorMessage(error as object);
      reportFailure(message, ERROR_TYPE.API_ERROR);
      if (error.data?.errors?.[0]?.error_code === refusalCodes.EMAIL_REFUSED)
        setErrors(previous => ({ ...previous, email: message }));
      else errorMessageToast(message);
    }
  });

  /** Fills in the form with the provider's data. */
  async function getOAuthCallback(provider: string, code: string) {
    try {
      const { body } = await sendRequest(oauthCallback, {
        params: { provider, code, ...session, newUser: true },
      });
      if (!step.isCurrent()) return;
      if (body.errorCode === refusalCodes.EMAIL_HAS_ACCOUNT) return openAccount(body);
      const gender = genderOptions().find(({ key }) => key === body.gender);
      const { firstName = '', lastName = '', email = '', nationality = '' } = body;
      setForm(previous => ({
        ...previous,
        firstName,
        lastName,
        email,
        // The provider has only confirmed something if it returns an e-mail address.
        provider: email && (body.provider ?? ''),
        uaePassUserType: body.userType,
        birthYear: body.birthYear,
        nationality: { label: nationality, value: nationality },
        titleKey: gender?.key ?? '',
        titleValue: gender?.label ?? '',
      }));
      setErrors({});
      triggerRegisterEvent(body.provider);
    } catch (error) {
      if (isDropped(error)) return;
      reportFailure(handleAuthErrorMessage(error as object), ERROR_TYPE.API_ERROR, provider);
      authErrorToast(error);
    }
  }

  const fillFromProvider = useMutation(async (provider: LoginProvider) => {
    const { providerName } = provider;
    reportLoginEvent(GA_KEYCLOAK_LOGIN.SOCIAL_MEDIA_CLICK, { screen_name, option: providerName });
    try {
      const code = await getProviderCode(provider, {
        viaUaePass: providerName === SOCIAL_PROVIDERS.UAE_PASS,
        colours: { bar: surface.surface_primary, controls: text.button_action },
      });
      if (code && step.isCurrent()) await getOAuthCallback(providerName, code);
    } catch (error) {
      authErrorToast(error);
    }
  });

  return {
    form,
    errors,
    setIsPasswordValid,
    /** Whether the last press on the button has found an error. */
    hasInvalidFields,
    isRegistering: register.isPending,
    isFilling: fillFromProvider.isPending,
    /** Whether the user would lose input by leaving. While a request is pending, the app may open the next page. */
    isUnfinished:
      reuseUnchanged(emptyForm, form) !== emptyForm && !register.isPending && !fillFromProvider.isPending,
    onSocialIconPress: fillFromProvider.mutateAsync,
    change(changed: Partial<typeof form>, field: RegistrationField) {
      setForm(previous => ({ ...previous, ...changed }));
      setErrors(previous => ({ ...previous, [field]: '' }));
      setHasInvalidFields(false);
    },
    /** Called when a field gets the focus: the fields above it are checked. */
    handleFocus(field: RegistrationField) {
      if (!hasBegun && !form.provider) triggerRegisterEvent();
      setHasBegun(true);
      validateUpToField(field);
    },
    /** Lets the user enter another e-mail address than the provider's. */
    forgetProvider: () => setForm(previous => ({ ...previous, provider: '', email: '' })),
    /** Sends the form. Returns the first field with an error, if there is one. */
    onPressSubmit() {
      const firstInvalidField = validateUpToField('nationality', true);
      setHasInvalidFields(!!firstInvalidField);
      if (!firstInvalidField) void register.mutateAsync();
      return firstInvalidField;
    },
  };
}
