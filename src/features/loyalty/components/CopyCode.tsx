/*
 * Shows a code in a dashed box and copies it when the box is pressed. One flag, isUsable, drives
 * both behaviour and look: it disables the press and goes into Styles, which picks the colours of
 * the border, the text and the icon.
 */
import Copy from 'lucide-react-native/icons/copy';
import { StyleSheet, Text } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { copyCode } from '../logic/shareCode';

const { REFERRALS } = PharmacyAutomationIds;
/**
 * Built once for the module, so the icon stays the same object across renders.
 */
const copy = lineIcon(Copy);

/** A code that the user can copy, as long as it is valid. */
export function CopyCode({ code, isUsable = true }: { code: string; isUsable?: boolean }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme(), isUsable);
  // The label includes the code because screen readers read it in place of the inner text. An
  // unusable code stays visible and only loses its press.
  return (
    <Press
      disabled={!isUsable}
      accessibilityLabel={t('ReferralLanding.copy', { code })}
      onPress={() => void copyCode(code)}
      pressedOpacity={0.6}
      style={styles.code}
      {...renderAutomationIDs(REFERRALS.COPY_COUPON_BUTTON)}
    >
      <Text style={styles.text} {...renderAutomationIDs(REFERRALS.COUPON_CODE)}>
        {code}
      </Text>
      <Graphic source={copy} style={styles.icon} {...renderAutomationIDs(REFERRALS.CLIPBOARD_ICON)} />
    </Press>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme, isUsable: boolean) => {
  // Shared by the text and the icon. For an unusable code it is the body colour, while the border
  // takes the default border colour, so nothing keeps the look of an action.
  const color = isUsable ? text.action : text.text_body;
  return StyleSheet.create({
    code: {
      minHeight: 44,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderRadius: 8,
      borderColor: isUsable ? text.action : border.border_default,
    },
    text: { ...typography.subhead_bold, color },
    icon: { width: 20, height: 20, tintColor: color },
  });
};
