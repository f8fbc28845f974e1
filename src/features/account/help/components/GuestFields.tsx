/*
 * Renders inputs for name, e-mail address and mobile number on top of a contact form that the
 * parent owns. Values and errors come from the form, and each edit goes back to it through its
 * change function, so nothing is stored here.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { FloatingMobileInput } from '@/components/fields/FloatingMobileInput';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { ContactForm } from '../logic/useContactForm';

/** The contact details that a guest has to enter. */
export function GuestFields({ form }: { form: ContactForm }) {
  const t = useText();
  // Fields and errors share the keys name, email and mobile. A missing or empty error text leaves
  // its field unmarked.
  const { fields, errors, change, callingCode } = form;
  // All three inputs are locked while the form is being sent, so the values on screen can't be
  // edited during the request.
  const isSending = form.send.isPending;
  return (
    <SensitiveView>
      <View style={styles.fields}>
        <FloatingInputText
          title={t('ContactUs.firstName')}
          textValue={fields.name}
          onChangeText={name => change('name', name)}
          maxLength={1000}
          disabled={isSending}
          isError={!!errors.name}
          errorMessage={errors.name}
        />
        <FloatingInputText
          title={t('ProfileDetails.EmailAddress')}
          textValue={fields.email}
          onChangeText={email => change('email', email)}
          keyboardType="email-address"
          disabled={isSending}
          isError={!!errors.email}
          errorMessage={errors.email}
        />
        <FloatingMobileInput
          title={t('ContactUs.mobile')}
          countryData={callingCode.countries}
          onMissingCountries={callingCode.refetch}
          selectedCountryData={callingCode.country}
          onSelectCountryCode={form.chooseCountry}
          disabled={isSending}
          mobileNumber={fields.mobile}
          onChangeMobile={mobile => change('mobile', mobile)}
          error={errors.mobile}
        />
      </View>
    </SensitiveView>
  );
}

/**
 * These styles need no theme, so they are created once for all renders.
 */
const styles = StyleSheet.create({ fields: { gap: 16 } });
