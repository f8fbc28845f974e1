/*
 * Confirms a sent prescription and sums up the patient, the payer and the address. What it shows
 * comes from the route's parameters and not from the draft, so the summary doesn't depend on what
 * happens to the draft afterwards. The parameters also decide between the wording for the pharmacy
 * and the one for care at home, and whether there is a button that leads to the order.
 */
import { useNavigation } from '@react-navigation/native';
import Check from 'lucide-react-native/icons/check';
import { StyleSheet } from 'react-native';
import { openHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { discIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { green } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { CurrentStatus } from '../../components/CurrentStatus';
import { LabeledValue } from '../../components/LabeledValue';
import { Disclaimer } from '../../shared/Disclaimer';
import { rxSettings } from '../logic/rxSettings';

/**
 * Created once for the module, so the image stays the same object across renders.
 */
const doneIcon = discIcon(Check, green._700);

/** Confirms that a prescription was sent. */
export function RxSuccessful({ route: { params } }: ScreenProps<'RxSuccessful'>) {
  // `orderId` and `address` may be absent, and their button and row are then left out.
  // `isOfFirstTry` means that the details belong to an earlier attempt, so they can differ from
  // the user's last selection. The page says so only for the pharmacy, because the text for care
  // at home takes precedence.
  const { orderId, address, insurer, isFromUploadHomecare, isOfFirstTry, patientName, paymentType } = params;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // With insurance, the insurer's name is shown, or a general text if the name is absent or empty.
  // Any other payment type counts as paying oneself: 'Self Pay' gives the text of
  // `uploadRX.byMyself`, even if an insurer was passed.
  const payer = paymentType === 'Insurance' ? insurer || t('uploadRX.byInsurance') : t('uploadRX.byMyself');
  return (
    <Screen
      businessLine={rxSettings[isFromUploadHomecare ? 'homecare' : 'pharmacy'].businessLine}
      style={{ gap: 24 }}
      header={<HeaderWithIcons leftImage={CommonImages.CLOSE} leftImageOnClick={openHome} />}
      footer={
        <>
          {!!orderId && (
            <ThemedSubmitButton
              title={t('uploadRX.seeOrder')}
              onPress={() => navigate('MyOrderDetails', { order_id: orderId, isRxOrder: true })}
            />
          )}
          <ThemedSubmitButton type="secondary_L" title={t('uploadRX.toHome')} onPress={openHome} />
        </>
      }
    >
      <PlaceholderView
        image={doneIcon}
        customPlaceholderStyle={styles.sign}
        cutomContainerStyle={styles.head}
        title={t('uploadRX.sent')}
        description={
          isFromUploadHomecare ? t('uploadRX.sentHomecare') : isOfFirstTry ? t('Payment.arrived') : undefined
        }
      />
      {!isFromUploadHomecare && <CurrentStatus processingStatus statusMsg={t('uploadRX.sentPharmacy')} />}
      <SensitiveView style={styles.facts}>
        <LabeledValue name={t('uploadRX.patient')} value={patientName} />
        <LabeledValue name={t('uploadRX.whoPays')} value={payer} />
        {!!address && <LabeledValue name={t('uploadRX.whereTo')} value={address} />}
      </SensitiveView>
      <Disclaimer name="erxDisclaimer" />
    </Screen>
  );
}

/**
 * `flexGrow: 0` keeps the placeholder at the height of its content, so that the status and the
 * facts follow directly below it.
 */
const Styles = ({ border }: TokenizedTheme) =>
  StyleSheet.create({
    sign: { width: 64, height: 64 },
    head: { flexGrow: 0 },
    facts: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
  });
