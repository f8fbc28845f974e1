/*
 * Shows a sheet in which the patient confirms the delivery address, changes it or adds a first
 * one. It keeps no state: the number of addresses, the selected one, a load error and an obstacle
 * come from the caller, and together they decide what the card shows and whether confirming is
 * possible. Each button just calls back, so closing the sheet and moving on are left to the
 * caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { capitalizeName } from '@/base/helpers/capitals';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { OverlayTitle } from '../dialogs/Overlay';
import { SectionError } from '../screen/SectionError';
import { BottomModal } from '../sheets/BottomModal';
import { sheetContent } from '../sheets/sheetContent';
import { Badge } from '../status/Badge';

interface Props {
  visible: boolean;
  onClose: () => void;
  /**
   * The saved address that the patient confirms. It is missing if the selected address has been removed on another
   * device.
   */
  addressObject?: { userName?: string; addressType?: string; formattedAddress?: string };
  /** The number of saved addresses. */
  addressCount: number;
  /** Why the order can't be sent to this address. The patient then has to choose another one. */
  obstacle?: string;
  /** Set if the addresses couldn't be loaded: then the app doesn't know whether there are any. */
  loadError?: Parameters<typeof SectionError>[0];
  /** A hint above the button, for example about when the order is paid. */
  note?: string;
  /**
   * Reaches the confirm button alone; the buttons to change or add an address don't receive it.
   */
  isBusy?: boolean;
  /**
   * Called from one button with two titles: it offers a change if there are several addresses or
   * none is selected, and a new address if the only one is already selected. The handler has to
   * suit both.
   */
  changeAddressPress: () => void;
  /**
   * The answer doesn't say which address was confirmed, so the caller must use the one it passed
   * as `addressObject`.
   */
  ConfirmPress: (answer: { primarySelected: true }) => void;
  /**
   * Reachable only while the count is 0 and there is no `loadError`.
   */
  onPressAdd: () => void;
}

/** Asks the patient to confirm the address before the order continues. */
export function ConfirmAddressPopup({ visible, onClose, addressObject, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The count decides, not `addressObject`, because the two can disagree. With two saved addresses
  // and none selected, the patient gets the button to change, the text for an empty address and a
  // disabled confirmation, but no button to add. With a count of 0 even a given `addressObject`
  // isn't shown.
  const hasAddress = rest.addressCount > 0;
  // The card tries three cases in order: a selected address, then the load error, then the empty
  // text. An address that is already there thus wins over a failed load. The obstacle appears only
  // beside an address, yet it blocks the confirmation in any case.
  return (
    <BottomModal visible={visible} onClose={onClose}>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{t('EPharmacyCheckout.deliveryAdd')}</OverlayTitle>
        <View style={styles.row}>
          <Text style={styles.request}>{t('MyAppointments.pleaseConfirmAddress')}</Text>
          {hasAddress && (
            <ThemedTransparentButton
              title={t(
                rest.addressCount > 1 || !addressObject ? 'EPharmacyCheckout.changeBtn' : 'Checkout.AddNew',
              )}
              itemName={t('EPharmacyCheckout.deliveryAdd')}
              onPress={rest.changeAddressPress}
            />
          )}
        </View>
        <SensitiveView style={styles.card}>
          {hasAddress && addressObject ? (
            <>
              <View style={styles.row}>
                {!!addressObject.userName && (
                  <Text numberOfLines={1} style={styles.name}>
                    {capitalizeName(addressObject.userName)}
                  </Text>
                )}
                <Badge
                  text={ADDRESS_TYPES.getLocalized(addressObject.addressType ?? '')}
                  type="GREEN_SUBTLE"
                />
              </View>
              <Text style={styles.address}>{addressObject.formattedAddress}</Text>
              {!!rest.obstacle && (
                <Text style={styles.obstacle} accessibilityRole="alert">
                  {rest.obstacle}
                </Text>
              )}
            </>
          ) : rest.loadError ? (
            <SectionError {...rest.loadError} />
          ) : (
            <>
              <Text style={styles.request}>{t('EPharmacyCheckout.emptyAddressTitle')}</Text>
              {!hasAddress && (
                <ThemedSubmitButton
                  type="secondary_L"
                  title={t('EPharmacyCheckout.addAddressBtn')}
                  onPress={rest.onPressAdd}
                />
              )}
            </>
          )}
        </SensitiveView>
        {!!rest.note && <Text style={styles.address}>{rest.note}</Text>}
        <ThemedSubmitButton
          title={t('SelectInsuranceProvider.Confirm')}
          disabled={!hasAddress || !addressObject || !!rest.obstacle}
          isBusy={rest.isBusy}
          onPress={() => rest.ConfirmPress({ primarySelected: true })}
        />
      </View>
    </BottomModal>
  );
}

/**
 * Built from the theme on each render, so the colours follow a change of theme. `flexShrink` on
 * the texts in a row lets a long name or request give way, where it would otherwise push the badge
 * or button out of the card.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    request: { ...typography.subhead_regular, flexShrink: 1, color: text.text_heading },
    card: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    name: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    address: { ...typography.content_regular, color: text.text_body },
    obstacle: { ...typography.content_regular, color: text.caution_action },
  });
