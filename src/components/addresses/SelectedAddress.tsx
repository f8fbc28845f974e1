import { StyleSheet, Text, View } from 'react-native';
import { subModuleCodes } from '@/base/constants/app';
import { capitalizeName } from '@/base/helpers/capitals';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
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
  /** In place of what the next two say. */
  title?: string;
  /** Somebody comes for care at home, or for a package. Otherwise something is delivered. */
  HCCart?: boolean;
  isPackage?: boolean;
  /** Whom one asks for at this address. The patient may only be staying there. */
  fullName?: string;
  /** Flat, building and place in one text. */
  address?: string;
  /** The type of the address; "Home" if it has none. */
  typeOfAddress?: string;
  /** False hides the badge. */
  showTypeOfAddress?: boolean;
  /** Given where the address may be changed. */
  onChangePress?: () => void;
  /** Given while there is no address: the card then only offers to add one. */
  onAddAddressPress?: () => void;
  /** Whoever always hands over both functions says here which of them counts. */
  showChangeButton?: boolean;
  showAddAddressButton?: boolean;
  /** Something was booked without an address; or what else is wrong with it. */
  ErrorStatus?: boolean | string;
}

/** Where somebody comes to: the address of a visit at the patient's home. */
export function SelectedAddress({ fullName, address, typeOfAddress, ErrorStatus, ...given }: Props) {
  const t = useText();
  const styles = SelectedAddressStyles(useTokenizedTheme());
  const isQuestion = !given.title && !!(given.HCCart || given.isPackage);
  const title = given.title ?? t(isQuestion ? 'Homecare.patientAddress' : 'EPharmacyCheckout.deliveryAdd');
  const { showChangeButton = !!given.onChangePress, showAddAddressButton = !!given.onAddAddressPress } =
    given;
  const block = (
    <SensitiveView style={styles.whole}>
      <View style={styles.row}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {showChangeButton && (
          <ThemedTransparentButton
            title={t('EPharmacyCheckout.changeBtn')}
            about={title}
            onPress={given.onChangePress}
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
              onPress={given.onAddAddressPress}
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
              {given.showTypeOfAddress !== false && (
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
