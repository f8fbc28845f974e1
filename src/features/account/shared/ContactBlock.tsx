/*
 * Shows two buttons side by side: one opens the contact screen, the other opens the dial pad with
 * the support number. Both come from the same render helper, which treats a missing press handler
 * as a disabled button. The number goes from the prop through `useSupportNumber`, and its result
 * decides whether the call button gets a handler. The texts, the styles and the automation IDs are
 * looked up separately and meet in that helper.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { CommonImages } from '@/base/pictures/commonImages';
import type { Picture } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import { Graphic } from '@/components/images/Graphic';

const ids = ZekoAutomationIds.ZEKO_MYINSURANCE;
const { CALL_AND_CONTACT_US_CONTAINER, CALL_US_VIEW, CONTACT_US_VIEW } =
  AutomationIds.CALL_US_CONTACT_COMPONENT;

/** Lets a user who needs more help write to the service desk or call. */
export function ContactBlock({ supportNumber }: { supportNumber?: string }) {
  const t = useText();
  const { navigate } = useNavigation();
  const styles = Styles(useTokenizedTheme());
  // The call button uses this result and not the prop. If it is empty, the button stays visible
  // but can't be pressed.
  const number = useSupportNumber(supportNumber);
  // The three IDs are read by position: button, picture, label. The type is just `string[]`, so
  // the compiler doesn't notice a wrong order or a missing ID. This is a plain function called
  // during rendering, not a component, so it must not call hooks.
  const renderContactButton = (
    picture: Picture,
    label: string,
    [id, pictureID, labelID]: string[],
    onPress?: () => void,
  ) => (
    <Press
      onPress={onPress}
      disabled={!onPress}
      pressedOpacity={0.6}
      style={styles.way}
      {...renderAutomationIDs(id)}
    >
      <Graphic source={picture} style={styles.picture} {...renderAutomationIDs(pictureID)} />
      <Text style={styles.label} {...renderAutomationIDs(labelID)}>
        {label}
      </Text>
    </Press>
  );
  return (
    <View style={styles.block} {...renderAutomationIDs(CALL_AND_CONTACT_US_CONTAINER)}>
      <Text style={styles.title}>{t('HelpCenter.txtContactTitle')}</Text>
      <View style={styles.ways}>
        {renderContactButton(
          CommonImages.NEW_CONTACTUS_ICON,
          t('HelpCenter.btContactus'),
          [ids.RIGHT_BUTTON, ids.CHAT_BUTTON, CONTACT_US_VIEW],
          () => navigate('ContactUs'),
        )}
        {renderContactButton(
          CommonImages.NEW_CALL_ICON,
          t('HelpCenter.btCallus'),
          [ids.LEFT_BUTTON, ids.IC_CALL_BUUBLE, CALL_US_VIEW],
          number ? () => void openDielpad(number) : undefined,
        )}
      </View>
    </View>
  );
}

/**
 * A function and not a constant, because the colours and fonts come from the theme of the current
 * render.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    block: { alignItems: 'center', gap: 12 },
    title: { ...typography.subhead_bold, color: text.text_heading, textAlign: 'center' },
    ways: { flexDirection: 'row', justifyContent: 'center', gap: 48 },
    way: { alignItems: 'center', gap: 8 },
    picture: { width: 48, height: 48 },
    label: { ...typography.content_semibold, color: text.action, textAlign: 'center' },
  });
