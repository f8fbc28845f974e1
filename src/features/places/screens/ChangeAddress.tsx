import MapPin from 'lucide-react-native/icons/map-pin';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { topicIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { AddressCard } from '../components/AddressCard';
import { useAddressList } from '../logic/useAddressList';

const noAddresses = topicIcon(MapPin);

/** The saved addresses: to look after them, or to choose one for a journey. */
export function ChangeAddress({ route: { params = {} } }: ScreenProps<'EpharmChangeAddress'>) {
  const t = useText();
  const navigation = useNavigation();
  const list = useAddressList(params);
  const [isAsking, setIsAsking] = useState(false);
  useEffect(() => () => params.successCallback?.(list.taken.current), []);

  const nothing = (
    <PlaceholderView
      image={noAddresses}
      title={t('EpharmacyAddress.noAddess')}
      description={t('EpharmacyAddress.notAddedAddress')}
    >
      {list.isGuest && <SignInButton referrerPage="EpharmChangeAddress" />}
    </PlaceholderView>
  );

  return (
    <Screen
      header={
        <WithIconsContainer
          title={t(list.isManaging ? 'EpharmacyAddress.myAddresses' : 'EpharmacyAddress.chooseLocation')}
          handleNavigation={navigation.goBack}
        />
      }
      footer={
        !list.isGuest && (
          <>
            {list.hasSelection && (
              <ThemedSubmitButton
                title={t('EpharmacyAddress.useThisAddress')}
                disabled={list.isPending}
                // Another address has other times for a visit.
                onPress={params.HCCart ? () => setIsAsking(true) : list.confirm}
              />
            )}
            <ThemedSubmitButton
              type="secondary_L"
              title={t('EpharmacyAddress.addNewAddress')}
              icon={CommonImages.ICON_PLUS}
              onPress={() => list.openMap()}
            />
          </>
        )
      }
    >
      {list.isGuest ? (
        nothing
      ) : (
        <QueryBody query={list.saved} isEmpty={saved => !saved.length} empty={nothing}>
          {saved => {
            const cards = saved.map(address => (
              <AddressCard
                key={address.id}
                address={address}
                isDefaultSelectedAddress={list.isPending || list.isInUse(address)}
                isSelected={address.id === list.chosenId}
                setSelected={list.isManaging ? undefined : () => list.selectAddress(address)}
                editAddress={() => list.openMap(address)}
                removeAddress={() => list.remove(address)}
              />
            ));
            const Group = list.isManaging ? View : RadioGroup;
            return <Group style={styles.cards}>{cards}</Group>;
          }}
        </QueryBody>
      )}
      <ConfirmationModal
        isvisible={isAsking}
        title={t('HomecareCart.slotsAvailability')}
        description={`${t('HomecareCart.slotAvaMsg')} ${t('HomecareCart.slotAvaReselect')}`}
        leftBtTitle={t('EpharmacyAddress.Cancel')}
        onLeftButtonClcik={() => {
          setIsAsking(false);
          list.selectAddress(undefined);
        }}
        rightBtTitle={t('HomecareCart.proceed')}
        onRighButtonClick={() => {
          setIsAsking(false);
          list.confirm();
        }}
      />
      <BiometricOffer />
    </Screen>
  );
}

const styles = StyleSheet.create({ cards: { gap: 16 } });
