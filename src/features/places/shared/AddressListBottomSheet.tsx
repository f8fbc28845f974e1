import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  analyticsAddNewAddress,
  analyticsAddressList,
  analyticsSelectAddress,
} from '@/base/analytics/events/addresses';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { SavedAddressChoice } from '../components/SavedAddressChoice';
import type { SavedAddress } from '../data/addressDetails';
import { chooseAddress } from '../logic/chooseAddress';
import { addNewAddress, choosePlace, manageAddresses } from '../logic/openAddressScreens';
import { notifyScreensOfAddress } from '../logic/setDeliveryAddress';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** False if the address has to be a saved one, and not just a place on the map. */
  showDiffLocationButton?: boolean;
}

const { CATEGORY_ZEKO } = GA_TABBAR_EVENT;

/** Lets the user choose the delivery address from the saved ones. */
export const AddressListBottomSheet = ({ visible, onClose, ...rest }: Props) => (
  <BottomModal visible={visible} onClose={onClose}>
    {visible && <Content {...rest} onClose={onClose} />}
  </BottomModal>
);

function Content({ onClose, showDiffLocationButton = true }: Omit<Props, 'visible'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const route = useRoute();
  const params = route.params as ScreenViewParams | undefined;
  useEffect(() => analyticsAddressList(params), []);

  const closeAndOpen = (open: () => void) => () => {
    onClose();
    open();
  };

  async function choose(address: SavedAddress) {
    onClose();
    const addressInUse = await chooseAddress(address);
    if (!addressInUse) return;
    analyticsSelectAddress(params, CATEGORY_ZEKO);
    notifyScreensOfAddress(addressInUse, route.name, {});
  }

  function onAddAddress() {
    analyticsAddNewAddress(params, CATEGORY_ZEKO);
    addNewAddress({ routeToBeNavigated: route.name, navigateOnce: true });
  }

  const renderButton = (title: string, open: () => void, leftIcon = CommonImages.GPS) => (
    <ThemedTransparentButton
      title={title}
      leftIcon={leftIcon}
      onPress={closeAndOpen(open)}
      buttonStyle={styles.button}
    />
  );

  return (
    <View style={styles.content}>
      <View style={styles.head}>
        <OverlayTitle style={styles.title}>{t('EpharmacyAddress.chooseLocation')}</OverlayTitle>
        <ThemedTransparentButton
          title={t('EpharmacyAddress.manage')}
          onPress={closeAndOpen(manageAddresses)}
          buttonStyle={styles.button}
        />
      </View>
      {showDiffLocationButton && renderButton(t('EpharmacyAddress.useDifferentLocation'), choosePlace)}
      <SavedAddressChoice onChoose={address => void choose(address)} />
      {renderButton(t('EpharmacyAddress.addNewAddress'), onAddAddress, CommonImages.ICON_PLUS)}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { ...sheetContent, flexShrink: 1 },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
    title: { ...typography.title_bold, flexShrink: 1, color: text.text_heading },
    button: { alignSelf: 'flex-start', minHeight: 44, gap: 4 },
  });
