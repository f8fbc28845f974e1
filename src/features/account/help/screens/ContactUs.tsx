import { StyleSheet, View } from 'react-native';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { extractFirstName } from '@/base/helpers/fhirPatient';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { ContactPerson } from '../components/ContactPerson';
import { GuestFields } from '../components/GuestFields';
import { QuestionFields } from '../components/QuestionFields';
import { useContactForm } from '../logic/useContactForm';

/** Lets the user send a message to the service desk. */
export function ContactUs() {
  const t = useText();
  const form = useContactForm();
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'person' | 'question'>();
  const button = form.isSent
    ? { title: t('ContactUs.gotoHome'), onPress: openHome }
    : {
        title: t('ContactUs.send'),
        onPress: async () => scrollToField(await form.send.mutateAsync()),
        disabled: form.send.isPending,
      };
  return (
    <Screen
      scrollViewRef={scroll}
      style={styles.page}
      header={<WithIconsContainer title={t('ContactUs.ContactUsHeader')} handleNavigation={goBackOrHome} />}
      footer={<ThemedSubmitButton {...button} />}
    >
      {form.isSent ? (
        <PlaceholderView
          image={ProfileImages.PROFILE_EDIT_REQUEST}
          title={`${t('ContactUs.thanks')} ${capitalizeFirstLetter(extractFirstName(form.fields.name))}!`}
          description={t('ContactUs.thanksDiscription')}
        />
      ) : (
        <>
          <View {...getFieldProps('person')}>
            {form.isGuest ? <GuestFields form={form} /> : <ContactPerson form={form} />}
          </View>
          <View style={styles.page} {...getFieldProps('question')}>
            <QuestionFields form={form} />
          </View>
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { gap: 16 } });
