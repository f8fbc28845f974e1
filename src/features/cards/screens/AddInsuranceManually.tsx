import { getExtension } from '@/base/helpers/fhir';
import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { UPDATE_TYPE } from '@/base/constants/profiles';
import type { ScreenProps } from '@/base/navigation/routes';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { getPatientsAllInsurance, type Coverage } from '@/features/payment/data/insurance';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { InsuranceChoice } from '../components/InsuranceChoice';
import { NoInsurance } from '../components/NoInsurance';
import type { OfferedInsuranceParams } from '../params';

/** Which cards there are depends on the doctor, the kind of visit, and for one in person on the clinic. */
function wantedCards({ selectedProfile, selectedClinic, ...visit }: OfferedInsuranceParams) {
  if (!selectedProfile && !selectedClinic) return null;
  const mode = visit.selectedConsultationType?.value;
  const clinic = getExtension(selectedClinic?.extension, 'qmxId') ?? selectedClinic?.qmxId;
  return {
    patient: selectedProfile?.resource.id,
    practitioner: visit.doctorDetails?.id,
    appointmentMode: mode === 'Online' ? ('Online' as const) : ('In-Person' as const),
    ...(mode === 'In-Person' && { facilityId: clinic }),
  };
}

/**
 * The patient's insurance cards for the visit that is being booked, and the way to add another one. The chosen one counts
 * when it is confirmed.
 */
export function AddInsuranceManually({ route: { params } }: ScreenProps<'AddInsuranceManually'>) {
  const t = useText();
  const navigation = useNavigation();
  const { key } = useRoute();
  const tokens = useTokenizedTheme();
  const { text, typography } = tokens;
  const [chosenId, setChosenId] = useState<string>();
  const read = useQuery(wantedCards(params), async wanted => {
    const { entry = [] } = await sendRequest(getPatientsAllInsurance, { params: wanted, showLoader: false });
    return entry;
  });
  // A card may have come meanwhile. What is chosen stays so.
  useOnReturn(read.refetch);
  const cards = read.data ?? [];
  const { selectedProfile } = params;
  // The form closes itself; this page closes too, so that the booking is in front again.
  const refreshInsuranceList = useScreenCallback('added card', (added: Coverage) => {
    params.refreshInsuranceList(added);
    navigation.dispatch({ ...StackActions.pop(), source: key, target: navigation.getState()!.key });
  });
  const add = (type?: string) =>
    navigation.navigate('AddInsurance', {
      from: 'AddInsuranceManually',
      selectedProfile,
      consultationType: params.selectedConsultationType?.value,
      shouldBack: true,
      screenName: 'appointment checkout',
      pageType: 'checkout page',
      type,
      refreshInsuranceList,
    });
  const chosen = cards.find(({ resource }) => resource.id === chosenId);
  const { onInsuranceSelect } = params;
  function confirm() {
    if (!chosen || !navigation.isFocused()) return;
    onInsuranceSelect!(chosen);
    navigation.goBack();
  }
  const title = t('SelectInsuranceProvider.SelectInsuranceProviderHeader');
  return (
    <Screen
      style={styles.content}
      header={
        <HeaderWithIcons
          headerTitle={title}
          leftImage={CommonImages.CLOSE}
          leftImageOnClick={navigation.goBack}
        />
      }
      footer={
        cards.length ? (
          <>
            {onInsuranceSelect && (
              <ThemedSubmitButton
                title={t('SelectInsuranceProvider.Confirm')}
                disabled={!chosen}
                onPress={confirm}
              />
            )}
            <ThemedSubmitButton
              type={onInsuranceSelect && 'secondary_L'}
              title={t('MyCards.update')}
              onPress={() => add(UPDATE_TYPE.NEW)}
            />
          </>
        ) : (
          <>
            <ThemedSubmitButton title={t('AddInsurance.manually')} onPress={() => add()} />
            <ThemedTransparentButton title={t('AddInsurance.selfPay')} onPress={navigation.goBack} />
          </>
        )
      }
    >
      {selectedProfile || params.selectedClinic ? (
        <QueryBody query={read} isEmpty={entries => !entries.length} empty={<NoInsurance />}>
          {entries => (
            <>
              <Text style={{ ...typography.content_semibold, color: text.text_body }}>
                {t('SelectInsuranceProvider.insuranceLinked', { count: entries.length })}
              </Text>
              <InsuranceChoice label={title} cards={entries} chosenId={chosenId} onChoose={setChosenId} />
            </>
          )}
        </QueryBody>
      ) : (
        <NoInsurance />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 12 } });
