import { StyleSheet, Text } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { InputText } from '@/components/fields/InputText';
import { PickerSelect } from '@/components/fields/PickerSelect';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { SectionError } from '@/components/screen/SectionError';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { isEmpty } from '@/base/helpers/json';
import { useWhereabouts } from '../logic/useWhereabouts';
import { readAppointment } from '../shared/readAppointment';

/** Asks, before a video visit, in which country the patient is. */
export function AddCountryModal({ route: { params } }: ScreenProps<'AddCountryModal'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const where = useWhereabouts(readAppointment(params.appoitmentDetail));
  const fault = (field: string) => ({ isError: !!where.faultOf(field), errorMessage: where.faultOf(field) });
  return (
    <Screen
      header={<WithIconsContainer title={t('Whereabouts.title')} handleNavigation={goBackOrHome} />}
      footer={
        <ThemedSubmitButton
          title={t('Whereabouts.goOn')}
          disabled={where.isReading || where.save.isPending}
          onPress={() => void where.save.mutate()}
        />
      }
    >
      <QueryBody query={where.countries} isEmpty={isEmpty}>
        {countries => (
          <SensitiveView style={styles.form}>
            <Text style={styles.text}>{t('Whereabouts.why')}</Text>
            <PickerSelect
              title={t('CompleteProfile.Country')}
              items={countries}
              value={where.country}
              onValueChange={where.chooseCountry}
              {...fault('country')}
            />
            <PickerSelect
              title={t('CompleteProfile.txtCity')}
              items={where.cities.data ?? []}
              value={where.city}
              onValueChange={where.chooseCity}
              disabled={!where.cities.data?.length}
              {...fault('city')}
            />
            {!where.cities.data && where.cities.error && (
              <SectionError
                message={t('Whereabouts.citiesUnread')}
                isLoading={where.cities.isLoading}
                onRetry={where.cities.refetch}
              />
            )}
            <InputText
              isLikeSelectField
              title={t('CompleteProfile.Area')}
              textValue={where.area}
              onChangeText={where.setArea}
              maxLength={100}
              {...fault('area')}
            />
          </SensitiveView>
        )}
      </QueryBody>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    form: { gap: 20 },
    text: { ...typography.content_regular, color: text.text_body },
  });
