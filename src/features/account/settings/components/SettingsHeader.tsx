/*
 * Wraps HeaderWithIcons with the title style, the back button and the optional help button of the
 * settings. The navigation state decides about the back button, and the onHelp prop about the
 * help.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { NAVIGATION_TYPE } from '@/base/constants/screens';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';

const { HELP_ICON } = ZekoAutomationIds.ZEKO_HOME_AUTOMATION;

interface Props {
  title: string;
  /**
   * Without this function, both the help icon and the help text are left out. With it, a press on
   * either one runs it.
   */
  onHelp?: () => void;
}

/** The header of the settings screens. The back button is hidden on the first screen of a stack. */
export function SettingsHeader({ title, onHelp }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const navigation = useNavigation();
  const { key } = useRoute();
  const { type, routes } = navigation.getState()!;
  // Compares keys, since a key identifies one entry of the stack, whereas the same screen name can
  // occur in several. In another type of navigator, such as tabs, there is no back button.
  const hasBack = type === NAVIGATION_TYPE.STACK && routes[0]!.key !== key;
  return (
    <HeaderWithIcons
      headerTitle={title}
      headerTitleStyle={[typography.headline_bold, { color: text.text_heading }]}
      leftImage={hasBack && CommonImages.ARROW_LEFT}
      leftImageOnClick={navigation.goBack}
      rightImage1={onHelp && CommonImages.NEW_HELP_ICON}
      rightImage1OnClick={onHelp}
      rightImageAutomation={`${HELP_ICON}image`}
      rightText={onHelp && t('OtpInput.HelpTitle')}
      rightTextOnClick={onHelp}
      rightTextStyle={typography.content_bold}
      rightTextAutomation={`${HELP_ICON}text`}
    />
  );
}
