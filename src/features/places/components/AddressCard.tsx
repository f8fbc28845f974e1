import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { Graphic } from '@/components/images/Graphic';
import { Badge } from '@/components/status/Badge';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { SavedAddress } from '../data/addressDetails';
import { addressLine } from '../shared/addressText';

interface Props {
  address: SavedAddress;
  editAddress: () => void;
  /** Called after the user has confirmed the deletion. */
  removeAddress: () => void;
  /** The address in use can't be deleted. */
  isDefaultSelectedAddress: boolean;
  /** Pass this if the user chooses an address from the list: the card then has a radio button. */
  setSelected?: () => void;
  isSelected?: boolean;
}

/** A saved address, with buttons to edit and delete it. */
export function AddressCard({ address, setSelected, isSelected = false, ...rest }: Props) {
  const t = useText();
  const styles = AddressCardStyles(useTokenizedTheme());
  const [isConfirming, setIsConfirming] = useState(false);
  const type = ADDRESS_TYPES.getLocalized(address.addressType ?? '');

  const addressText = addressLine(address);

  const texts = (
    <View style={styles.texts}>
      <View style={styles.tags}>
        <Badge text={type} type="GREEN_SUBTLE" />
        {!!address.primary && <Badge text={t('EpharmacyAddress.PrimaryAddress')} type="DARK_BLUE_SUBTLE" />}
      </View>
      {!!address.userName && (
        <Text numberOfLines={1} style={styles.name}>
          {address.userName}
        </Text>
      )}
      <Text style={styles.details}>{addressText}</Text>
    </View>
  );

  return (
    <SensitiveView style={styles.card}>
      {setSelected ? (
        <Press
          accessibilityRole="radio"
          aria-checked={isSelected}
          onPress={setSelected}
          pressedOpacity={0.7}
          style={styles.choice}
        >
          <Graphic
            source={isSelected ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
            style={styles.radio}
          />
          {texts}
        </Press>
      ) : (
        <View style={styles.choice}>{texts}</View>
      )}
      <View style={styles.actions}>
        <ThemedTransparentButton
          title={t('EpharmacyAddress.Remove')}
          itemName={addressText}
          disabled={rest.isDefaultSelectedAddress}
          onPress={() => setIsConfirming(true)}
          buttonStyle={styles.action}
          textStyle={styles.remove}
        />
        <ThemedTransparentButton
          title={t('EpharmacyAddress.Edit')}
          itemName={addressText}
          onPress={rest.editAddress}
          buttonStyle={styles.action}
        />
      </View>
      <ConfirmationModal
        isvisible={isConfirming}
        title={t('EpharmacyAddress.RemoveAddress')}
        description={t('EpharmacyAddress.DoYouWantToRemoveAddress')}
        leftBtTitle={t('EpharmacyAddress.Cancel')}
        onLeftButtonClcik={() => setIsConfirming(false)}
        rightBtTitle={t('EpharmacyAddress.Remove')}
        onRighButtonClick={() => {
          setIsConfirming(false);
          rest.removeAddress();
        }}
      />
    </SensitiveView>
  );
}

const AddressCardStyles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    choice: { flexDirection: 'row', gap: 12, padding: 16 },
    radio: { width: 24, height: 24 },
    texts: { flex: 1, gap: 8 },
    tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    details: { ...typography.content_regular, color: text.text_body },
    actions: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingHorizontal: 16,
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    action: { minHeight: 48 },
    remove: { color: text.caution_action },
  });
