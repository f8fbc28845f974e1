import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getConfigValueByLang } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { CancelAppiontment } from '@/features/appointments/shared/CancelAppiontment';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { HomecareBooking } from '../../data/bookingRecord';
import { useCancelling } from '../logic/useCancelling';

/** The policy has no name of its own in the configuration. */
const POLICY = 'Homecare FAQ';

interface Props {
  booking: HomecareBooking;
  onCancelled: () => void;
}

/** Cancels a booking, after a look at what that means. */
export function CancelPart({ booking, onCancelled }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const entry = useSelector(appConfigSelector)?.find(({ description }) => description === POLICY);
  const uri: string = getConfigValueByLang(entry);
  const [isOpen, setIsOpen] = useState(false);
  const cancelling = useCancelling(booking, () => {
    setIsOpen(false);
    onCancelled();
  });
  return (
    <View style={styles.part}>
      {!!uri && (
        <Text style={styles.text}>
          {t('CareVisit.beforeCancelling')}{' '}
          <Text
            accessibilityRole="link"
            style={styles.link}
            onPress={() => navigate('PrivacyPolicy', { title: t('CareVisit.policy'), uri })}
          >
            {t('CareVisit.policy')}
          </Text>
        </Text>
      )}
      <ThemedSubmitButton
        theme={theme}
        type={theme.submitButtonTypes(theme).secondary_L}
        title={t('CareVisit.cancel')}
        onPress={() => setIsOpen(true)}
      />
      <CancelAppiontment
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        isCancelling={cancelling.isActing}
        cancelUserAppointment={(reason, isTyped) =>
          void cancelling.run(reason, isTyped ? t('CancelAppointment.others') : reason)
        }
      />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    part: { gap: 12 },
    text: { ...typography.content_regular, color: text.text_body },
    link: { color: text.action, textDecorationLine: 'underline' },
  });
