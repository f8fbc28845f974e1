/*
 * Loads the cards that suit the current visit and lets the patient pick one, add one or go back
 * without any. The route parameters determine the query, and the selection is kept as an ID that
 * is looked up in the latest list. Confirming hands the selected entry to the caller and closes
 * the page. Adding opens the AddInsurance form, whose new card passes through this page to the
 * caller while this page removes itself from the stack.
 */
import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { UPDATE_TYPE } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { getPatientsAllInsurance, type Coverage } from '@/features/payment/data/insurance';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { InsuranceChoice } from '../components/InsuranceChoice';
import { NoInsurance } from '../components/NoInsurance';
import type { OfferedInsuranceParams } from '../params';

/** The valid cards depend on the doctor, the type of visit, and for visits in person also on the clinic. */
function getCardParams({ selectedProfile, selectedClinic, ...visit }: OfferedInsuranceParams) {
  // With neither a patient nor a clinic there is nothing to ask for, and the page shows the empty
  // state instead of the query.
  if (!selectedProfile && !selectedClinic) return null;
  const mode = visit.selectedConsultationType?.value;
  // The clinic's extension takes precedence over its plain qmxId property.
  const clinic = getExtension(selectedClinic?.extension, 'qmxId') ?? selectedClinic?.qmxId;
  // The two checks of the mode differ on purpose of the values: "Online" gives an online query
  // without a clinic, "In-Person" adds facilityId, and a missing mode is sent as "In-Person" but
  // without facilityId.
  return {
    patient: selectedProfile?.resource.id,
    practitioner: visit.doctorDetails?.id,
    appointmentMode: mode === 'Online' ? ('Online' as const) : ('In-Person' as const),
    ...(mode === 'In-Person' && { facilityId: clinic }),
  };
}

/**
 * Lets the patient select an insurance card for the current booking, or add one. The selection applies only after the
 * patient has confirmed it.
 */
export function AddInsuranceManually({ route: { params } }: ScreenProps<'AddInsuranceManually'>) {
  const t = useText();
  const navigation = useNavigation();
  // Identifies this page in the stack, so that it can be removed while the form is on top of it.
  const { key } = useRoute();
  const tokens = useTokenizedTheme();
  const { text, typography } = tokens;
  // Stays local until confirm runs, so closing the page leaves the booking as it was.
  const [selectedId, setSelectedId] = useState<string>();
  const cardsQuery = useQuery(getCardParams(params), async cardParams => {
    const { entry = [] } = await sendRequest(getPatientsAllInsurance, {
      params: cardParams,
      showLoader: false,
    });
    return entry;
  });
  // A card may have been added meanwhile. The selection stays.
  useOnReturn(cardsQuery.refetch);
  // Without data, for example during the first load, this is empty, and the footer offers the form
  // and paying without insurance.
  const cards = cardsQuery.data ?? [];
  const { selectedProfile } = params;
  // The form closes itself. This page closes, too, so that the patient returns to the booking.
  const refreshInsuranceList = useScreenCallback('added card', (newCard: Coverage) => {
    // The booking gets the card first, before this page leaves the stack.
    params.refreshInsuranceList(newCard);
    // With source and target set, pop removes this page rather than the top one. From checkout,
    // this page and form, it leaves checkout and form. The form then goes back by itself and the
    // patient lands on the checkout.
    navigation.dispatch({ ...StackActions.pop(), source: key, target: navigation.getState()!.key });
  });
  // The type is passed only if there are cards already. In the empty state it stays undefined.
  const openForm = (type?: string) =>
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
  // If a refreshed list no longer contains the selected card, this becomes undefined and the
  // confirm button is disabled, so an outdated card can't be confirmed.
  const selectedCard = cards.find(({ resource }) => resource.id === selectedId);
  const { onInsuranceSelect } = params;
  function confirm() {
    // A second press while the page is closing finds it unfocused, so the caller isn't notified
    // twice and no further screen is closed.
    if (!selectedCard || !navigation.isFocused()) return;
    // The confirm button is rendered only if this callback exists.
    onInsuranceSelect!(selectedCard);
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
                disabled={!selectedCard}
                onPress={confirm}
              />
            )}
            <ThemedSubmitButton
              type={onInsuranceSelect && 'secondary_L'}
              title={t('MyCards.update')}
              onPress={() => openForm(UPDATE_TYPE.NEW)}
            />
          </>
        ) : (
          <>
            <ThemedSubmitButton title={t('AddInsurance.manually')} onPress={() => openForm()} />
            <ThemedTransparentButton title={t('AddInsurance.selfPay')} onPress={navigation.goBack} />
          </>
        )
      }
    >
      {selectedProfile || params.selectedClinic ? (
        <QueryBody query={cardsQuery} isEmpty={entries => !entries.length} empty={<NoInsurance />}>
          {entries => (
            <>
              <Text style={{ ...typography.content_semibold, color: text.text_body }}>
                {t('SelectInsuranceProvider.insuranceLinked', { count: entries.length })}
              </Text>
              <InsuranceChoice
                label={title}
                cards={entries}
                selectedId={selectedId}
                onSelect={setSelectedId}
              />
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
