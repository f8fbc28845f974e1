/*
 * Shows the form that asks where the patient is, with a country, a city and an area. The component
 * keeps no state of its own: usePatientLocation holds the values, both lists, the errors and the
 * saving, and the fields only display them and report changes back. The countries must be loaded
 * before the form appears, while the cities load separately and may fail without hiding it. The
 * button only starts the saving; the one navigation written here is the way back in the header.
 */
import { StyleSheet, Text } from 'react-native';
import { isEmpty } from '@/base/helpers/json';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { InputText } from '@/components/fields/InputText';
import { PickerSelect } from '@/components/fields/PickerSelect';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SectionError } from '@/components/screen/SectionError';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { usePatientLocation } from '../logic/usePatientLocation';
import { readAppointment } from '../shared/readAppointment';

/** Asks for the patient's country before a video visit. */
export function AddCountryModal({ route: { params } }: ScreenProps<'AddCountryModal'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  // The appointment comes with the route and isn't loaded again here, so the caller must pass the
  // full record.
  const booking = readAppointment(params.appoitmentDetail);
  const location = usePatientLocation(booking);
  // The explanation has a place for a name. A patient without one is called by a general word, so
  // that the sentence stays complete.
  const name = booking.patient.name ? getFamilyMemberName(booking.patient) : t('Whereabouts.patient');
  // One text serves both props: if there is a message the field is marked as wrong, otherwise both
  // are off. The field names must be those that usePatientLocation uses for its errors.
  const getErrorProps = (field: string) => ({
    isError: !!location.getError(field),
    errorMessage: location.getError(field),
  });
  // The button is locked while a save is pending, so a second press can't send the address twice.
  // The city can't be chosen as long as its list is missing or empty. Its error with the retry
  // button appears only if there are no cities at all; if a later read fails, the list already
  // loaded remains in use.
  return (
    <Screen
      header={<WithIconsContainer title={t('Whereabouts.title')} handleNavigation={goBackOrHome} />}
      footer={
        <ThemedSubmitButton
          title={t('Whereabouts.goOn')}
          disabled={location.isLoading || location.save.isPending}
          onPress={() => void location.save.mutateAsync()}
        />
      }
    >
      <QueryBody query={location.countries} isEmpty={isEmpty}>
        {countries => (
          <SensitiveView style={styles.form}>
            <Text style={styles.text}>{t('Whereabouts.why', { name })}</Text>
            <PickerSelect
              title={t('CompleteProfile.Country')}
              items={countries}
              value={location.country}
              onValueChange={location.chooseCountry}
              {...getErrorProps('country')}
            />
            <PickerSelect
              title={t('CompleteProfile.txtCity')}
              items={location.cities.data ?? []}
              value={location.city}
              onValueChange={location.chooseCity}
              disabled={!location.cities.data?.length}
              {...getErrorProps('city')}
            />
            {!location.cities.data && location.cities.error && (
              <SectionError
                message={t('Whereabouts.citiesUnread')}
                isLoading={location.cities.isFetching}
                onRetry={location.cities.refetch}
              />
            )}
            <InputText
              isLikeSelectField
              title={t('CompleteProfile.Area')}
              textValue={location.area}
              onChangeText={location.setArea}
              maxLength={100}
              {...getErrorProps('area')}
            />
          </SensitiveView>
        )}
      </QueryBody>
    </Screen>
  );
}

/**
 * A function instead of a constant, since font and colour come from the current theme.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    form: { gap: 20 },
    text: { ...typography.content_regular, color: text.text_body },
  });
