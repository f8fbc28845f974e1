import { useNavigation } from '@react-navigation/native';
import MapPin from 'lucide-react-native/icons/map-pin';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { topicIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { AddressCard } from '../components/AddressCard';
import { useAddressList } from '../logic/useAddressList';

const emptyStateImage = topicIcon(MapPin);

/** The saved addresses, to manage them or to choose one. */
export function ChangeAddress({ route: { params = {} } }: ScreenProps<'EpharmChangeAddress'>) {
  const t = useText();
  const navigation = useNavigation();
  const list = useAddressList(params);
  const [isConfirming, setIsConfirming] = useState(false);
  useEffect(() => () => params.successCallback?.(list.latestSelection.current), []);

  const emptyState = (
    <PlaceholderView
      image={emptyStateImage}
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
                // Home visits at another address have other available times, so the user has to confirm the change.
                onPress={params.HCCart && list.isSelectionNew ? () => setIsConfirming(true) : list.confirm}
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
        emptyState
      ) : (
        <QueryBody query={list.addressesQuery} isEmpty={saved => !saved.length} empty={emptyState}>
          {saved => {
            const cards = saved.map(address => (
              <AddressCard
                key={address.id}
                address={address}
                isDefaultSelectedAddress={list.isPending || list.isInUse(address)}
                isSelected={address.id === list.selectedId}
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
        isvisible={isConfirming}
        title={t('HomecareCart.slotsAvailability')}
        description={`${t('HomecareCart.slotAvaMsg')} ${t('HomecareCart.slotAvaReselect')}`}
        leftBtTitle={t('EpharmacyAddress.Cancel')}
        onLeftButtonClcik={() => {
          setIsConfirming(false);
          list.selectAddress(undefined);
        }}
        rightBtTitle={t('HomecareCart.proceed')}
        onRighButtonClick={() => {
          setIsConfirming(false);
          list.confirm();
        }}
      />
      <BiometricOffer />
    </Screen>
  );
}

const styles = StyleSheet.create({ cards: { gap: 16 } });
