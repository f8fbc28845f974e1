import { StyleSheet, Text, View } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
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
  /** The saved address that is to be confirmed. There is none when the one in use has been removed elsewhere. */
  addressObject?: { userName?: string; addressType?: string; formattedAddress?: string };
  /** How many the person has saved. */
  addressCount: number;
  /** Why nothing goes to this address. It has to be another one then. */
  obstacle?: string;
  /** The addresses couldn't be read, so nobody knows whether there are any. */
  unread?: Parameters<typeof SectionError>[0];
  /** What else is good to know before, such as when one pays. */
  note?: string;
  isBusy?: boolean;
  changeAddressPress: () => void;
  ConfirmPress: (answer: { primarySelected: true }) => void;
  onPressAdd: () => void;
}

/** Asks whether things are to go to this address, before the journey goes on. */
export function ConfirmAddressPopup({ visible, onClose, addressObject, ...given }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const hasAddress = given.addressCount > 0;
  return (
    <BottomModal visible={visible} onClose={onClose}>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{t('EPharmacyCheckout.deliveryAdd')}</OverlayTitle>
        <View style={styles.row}>
          <Text style={styles.request}>{t('MyAppointments.pleaseConfirmAddress')}</Text>
          {hasAddress && (
            <ThemedTransparentButton
              title={t(
                given.addressCount > 1 || !addressObject ? 'EPharmacyCheckout.changeBtn' : 'Checkout.AddNew',
              )}
              about={t('EPharmacyCheckout.deliveryAdd')}
              onPress={given.changeAddressPress}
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
              {!!given.obstacle && (
                <Text style={styles.obstacle} accessibilityRole="alert">
                  {given.obstacle}
                </Text>
              )}
            </>
          ) : given.unread ? (
            <SectionError {...given.unread} />
          ) : (
            <>
              <Text style={styles.request}>{t('EPharmacyCheckout.emptyAddressTitle')}</Text>
              {!hasAddress && (
                <ThemedSubmitButton
                  type="secondary_L"
                  title={t('EPharmacyCheckout.addAddressBtn')}
                  onPress={given.onPressAdd}
                />
              )}
            </>
          )}
        </SensitiveView>
        {!!given.note && <Text style={styles.address}>{given.note}</Text>}
        <ThemedSubmitButton
          title={t('SelectInsuranceProvider.Confirm')}
          disabled={!hasAddress || !addressObject || !!given.obstacle}
          isBusy={given.isBusy}
          onPress={() => given.ConfirmPress({ primarySelected: true })}
        />
      </View>
    </BottomModal>
  );
}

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
