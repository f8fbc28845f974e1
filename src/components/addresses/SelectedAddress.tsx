import { StyleSheet, Text, View } from 'react-native';
import { subModuleCodes } from '@/base/constants/app';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { capitalizeName } from '@/base/helpers/capitals';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { BusinessLine } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { HomecareAutomationIds } from '../automation/homecareIds';
import { renderAutomationIDs } from '../automation/ids';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { Graphic } from '../images/Graphic';
import { Badge } from '../status/Badge';

interface Props {
  /** Replaces the title that follows from `HCCart` and `isPackage`. */
  title?: string;
  /** True if a nurse comes to the patient, for care at home or for a package. Otherwise something is delivered. */
  HCCart?: boolean;
  isPackage?: boolean;
  /** The contact person at this address. The patient may only be staying there. */
  fullName?: string;
  /** Flat, building and area in one text. */
  address?: string;
  /** The type of the address; "Home" if it has none. */
  typeOfAddress?: string;
  /** False hides the badge. */
  showTypeOfAddress?: boolean;
  /** Set if the user may change the address. */
  onChangePress?: () => void;
  /** Set while there is no address: the card then only has a button to add one. */
  onAddAddressPress?: () => void;
  /** For callers that always pass both functions: says which button is shown. */
  showChangeButton?: boolean;
  showAddAddressButton?: boolean;
  /** `true` if an address is still missing, or a text that says what is wrong with the address. */
  ErrorStatus?: boolean | string;
}

/** The address of a delivery, or of a visit at the patient's home. */
export function SelectedAddress({ fullName, address, typeOfAddress, ErrorStatus, ...rest }: Props) {
  const t = useText();
  const styles = SelectedAddressStyles(useTokenizedTheme());
  const isQuestion = !rest.title && !!(rest.HCCart || rest.isPackage);
  const title = rest.title ?? t(isQuestion ? 'Homecare.patientAddress' : 'EPharmacyCheckout.deliveryAdd');
  const { showChangeButton = !!rest.onChangePress, showAddAddressButton = !!rest.onAddAddressPress } = rest;
  const block = (
    <SensitiveView style={styles.whole}>
      <View style={styles.row}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {showChangeButton && (
          <ThemedTransparentButton
            title={t('EPharmacyCheckout.changeBtn')}
            itemName={title}
            onPress={rest.onChangePress}
            textStyle={styles.change}
            textAutomationID={renderAutomationIDs(HomecareAutomationIds.HC_CART.CHANGE_ADDRESS)}
          />
        )}
      </View>
      <View style={[styles.card, !!ErrorStatus && styles.faulty]}>
        {showAddAddressButton ? (
          <>
            {!isQuestion && <Text style={styles.nothing}>{t('EPharmacyCheckout.emptyAddressTitle')}</Text>}
            <ThemedSubmitButton
              type="secondary_L"
              title={t('EPharmacyCheckout.addAddressBtn')}
              onPress={rest.onAddAddressPress}
            />
          </>
        ) : (
          <>
            <View style={styles.row}>
              {!!fullName && (
                <Text numberOfLines={1} style={styles.name}>
                  {capitalizeName(fullName)}
                </Text>
              )}
              {rest.showTypeOfAddress !== false && (
                <Badge
                  text={ADDRESS_TYPES.getLocalized(typeOfAddress || ADDRESS_TYPES.HOME)}
                  type="ROYAL_BLUE_SUBTLE"
                />
              )}
            </View>
            <Text numberOfLines={3} style={styles.address}>
              {address}
            </Text>
          </>
        )}
        {!!ErrorStatus && (
          <View style={styles.fault} accessibilityRole="alert">
            <Graphic source={CommonImages.INFO_RED} style={styles.icon} />
            <Text style={styles.faultText}>
              {typeof ErrorStatus === 'string' ? ErrorStatus : t('HomecareCart.addressMessage')}
            </Text>
          </View>
        )}
      </View>
    </SensitiveView>
  );
  return <BusinessLine value={subModuleCodes.HomeCare}>{block}</BusinessLine>;
}

const SelectedAddressStyles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12 },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    change: typography.content_bold,
    card: {
      gap: 8,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    faulty: { borderColor: border.border_error },
    nothing: { ...typography.subhead_regular, color: text.text_heading, textAlign: 'center' },
    name: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    address: { ...typography.content_regular, color: text.text_body },
    fault: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    icon: { width: 20, height: 20 },
    faultText: { ...typography.content_regular, flexShrink: 1, color: text.caution_action },
  });
