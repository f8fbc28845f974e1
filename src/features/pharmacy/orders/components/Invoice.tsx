/*
 * Draws one pressable row that starts the invoice mutation from useInvoice. The row is disabled
 * while the mutation is pending, so a second press can't start another download in the meantime.
 */
import Download from 'lucide-react-native/icons/download';
import { StyleSheet, Text } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { green } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { useInvoice } from '../logic/useInvoice';

const downloadIcon = lineIcon(Download, { color: green._700 });

/** A button that saves the invoice of an order as a file. */
export function Invoice({ orderId }: { orderId: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { mutateAsync, isPending } = useInvoice(orderId);
  // Both texts are used twice: shown separately at the two ends of the row, and joined into one
  // label so that a screen reader announces the button as a whole.
  const [title, action] = [t('MyOrderDetails.Invoice'), t('MyOrderDetails.Download')];
  return (
    <Press
      accessibilityLabel={joinLabels(title, action)}
      disabled={isPending}
      onPress={() => void mutateAsync()}
      pressedOpacity={0.6}
      style={styles.row}
    >
      <Text style={styles.title}>{title}</Text>
      <Graphic source={downloadIcon} style={styles.icon} />
      <Text style={styles.action}>{action}</Text>
    </Press>
  );
}

/**
 * The title's flex pushes the icon and the action to the far end. The minimum height of 44 keeps
 * the row easy to touch, and the negative margin takes back 12 points of the space below it.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 6,
      minHeight: 44,
      marginBottom: -12,
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    title: { ...typography.content_regular, flex: 1, color: text.text_heading },
    icon: { width: 18, height: 18 },
    action: { ...typography.content_bold, color: text.action },
  });
