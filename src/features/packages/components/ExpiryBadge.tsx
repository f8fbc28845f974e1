import Timer from 'lucide-react-native/icons/timer';
import { StyleSheet, Text, View } from 'react-native';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';
import { serverNow } from '@/server/network/clock';
import { timeLeft } from '../logic/timeLeft';

const timer = lineIcon(Timer);
const { PACKAGES } = AutomationIds;
/** The badge shows minutes, so this is often enough. */
const UPDATE_INTERVAL_MS = 10_000;

/** Shows the time left until an offer ends, during its last week. */
export function ExpiryBadge({ packageExpiryDate }: { packageExpiryDate?: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const now = usePeriodicValue(serverNow, UPDATE_INTERVAL_MS);
  const remaining = timeLeft(packageExpiryDate, now);
  if (!remaining) return null;
  const { days, hours, minutes } = remaining;
  const parts = [
    !!days && t('PackageListing.days', { count: days }),
    t('PackageListing.hours', { value: hours }),
    t('PackageListing.minutes', { value: minutes }),
  ];
  return (
    <View style={styles.badge}>
      <Text style={styles.label}>{t('PackageListing.OfferExpires')}</Text>
      <View style={styles.time}>
        <Graphic source={timer} style={styles.icon} {...renderAutomationIDs(PACKAGES.TIMER_IMAGE)} />
        <Text style={styles.left} {...renderAutomationIDs(PACKAGES.OFFER_EXPIRY)}>
          {parts.filter(Boolean).join(' : ')}
        </Text>
      </View>
    </View>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    badge: {
      alignSelf: 'flex-start',
      borderWidth: 2,
      borderRadius: 4,
      borderColor: colors.status_error_50,
      backgroundColor: colors.neutral_0,
    },
    label: { ...typography.footer_bold, paddingHorizontal: 4, color: text.text_heading },
    time: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 4,
      paddingHorizontal: 4,
      backgroundColor: colors.status_error_50,
    },
    icon: { width: 14, height: 14, tintColor: text.caution_action },
    left: { ...typography.footer_bold, color: text.caution_action },
  });
