import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { AddressDetail } from '../components/AddressDetail';
import { AreaWaitlistSheet } from '../components/AreaWaitlistSheet';
import { PinMap } from '../components/PinMap';
import { PlacePanel } from '../components/PlacePanel';
import { PlaceSearch } from '../components/PlaceSearch';
import { usePlaceConfirmation } from '../logic/usePlaceConfirmation';
import { usePlaceUnderPin } from '../logic/usePlaceUnderPin';
import { useWaitlistOffer } from '../logic/useWaitlistOffer';

/** Lets the user choose a place on the map for deliveries. Some callers also need the building and the flat. */
export function LocationSelection({ route: { params = {} } }: ScreenProps<'EpharmLocationSelection'>) {
  const t = useText();
  const navigation = useNavigation();
  const [searchText, setSearchText] = useState('');
  const { odaAddress, showOutOfArea, hideODABottomSheet } = useWaitlistOffer(params);
  const confirmation = usePlaceConfirmation(params);
  const pin = usePlaceUnderPin(params, ({ details, isLocationFound, isServiceable }) => {
    if (isLocationFound && !isServiceable) showOutOfArea(details);
  });
  const place = pin.place?.details;

  // Events of this screen are reported under the business line of the previous screen.
  useEffect(() => {
    navigation.setParams({ dynamic_props: { pellio_category: params.pellioCategory } } as never);
  }, []);

  const leaveConfirmation = <LeaveConfirmation isUnsaved={confirmation.hasUnsavedChanges} />;
  if (confirmation.isFormShown && place)
    return (
      <>
        <AddressDetail
          place={place}
          form={confirmation.form}
          setForm={confirmation.setForm}
          isUnchanged={confirmation.isUnchanged(place)}
          isLoading={confirmation.isSaving}
          onBack={confirmation.backConfirm}
          onError={confirmation.logSaveAddressDetailsError}
          onSave={() => void confirmation.validationCompleted(place)}
        />
        {leaveConfirmation}
      </>
    );

  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={t('EpharmacyAddress.deliveryLocation')}
          handleNavigation={navigation.goBack}
          hideSeparatorLine
        />
      }
      footer={
        <PlacePanel
          place={pin.place}
          hasFailed={!!pin.error}
          onRetry={pin.refetch}
          onConfirm={() => {
            pin.ignoreSuggestion();
            confirmation.confirmLocation(place!);
          }}
        />
      }
    >
      <PinMap
        map={pin.map}
        region={pin.region}
        onRegionChange={region => {
          setSearchText('');
          pin.onRegionChange(region);
        }}
        onShowDevice={pin.showDevice}
      >
        <PlaceSearch text={searchText} onChangeText={setSearchText} onPick={pin.showPlace} />
      </PinMap>
      {leaveConfirmation}
      {odaAddress && (
        <AreaWaitlistSheet extractedAddressDetails={odaAddress} closeBottomSheet={hideODABottomSheet} />
      )}
    </Screen>
  );
}
