import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { HIT_SLOP_LEFT_ICON } from '@/base/constants/screens';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { announceTitle } from '@/platform/screenReader';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';
import { getBackButtonId, imageLabels } from './HeaderImage';
import { HEADER_HEIGHT } from './headerStyles';
import { HelpPopUpContainer } from './HelpPopup';

const { HELP_ICON } = ZekoAutomationIds.ZEKO_HOME_AUTOMATION;

interface Props {
  title?: string;
  handleNavigation?: () => void;
  enableHelpSection?: boolean;
  /** The support number of this screen, if it isn't that of the whole app. */
  supportNumber?: string;
  /** The help popup prefers the number of the consultation call centre. */
  isDCSupport?: boolean;
  backIcon?: ImageSource;
  hideBackIcon?: boolean;
  /** The automation id of the back button, if it isn't the usual one. */
  backAutomation?: string;
  hideSeparatorLine?: boolean;
  rightIcon?: ImageSource;
  onPressRightIcon?: () => void;
  /** The label of the right icon for screen readers. */
  rightIconLabel?: string;
}

/** A header with an optional help popup. It keeps the first title that it gets. */
export function WithIconsContainer({ title, hideBackIcon = false, ...rest }: Props) {
  const t = useText();
  const getAutomationProps = useAutomationId();
  const styles = withIconsStyles(useTokenizedTheme());
  const [firstTitle, setFirstTitle] = useState(title);
  const [isHelpShown, setIsHelpShown] = useState(false);
  if (title && !firstTitle) setFirstTitle(title);
  useWhileFocused(() => announceTitle(firstTitle), firstTitle);

  return (
    <View style={[styles.row, !rest.hideSeparatorLine && styles.line]}>
      <View style={styles.start}>
        {!hideBackIcon && (
          <Press
            onPress={rest.handleNavigation}
            hitSlop={HIT_SLOP_LEFT_ICON}
            pressedOpacity={0.6}
            accessibilityLabel={t(imageLabels.get(rest.backIcon) ?? 'Header.back')}
            {...renderAutomationIDs(rest.backAutomation ?? getBackButtonId(rest.backIcon))}
          >
            <Graphic
              source={rest.backIcon ?? (isRTL() ? CommonImages.ARROW_RIGHT_BLACK : CommonImages.ARROW_LEFT)}
              style={styles.arrow}
            />
          </Press>
        )}
        {!!title && (
          <Text
            accessibilityRole="header"
            maxFontSizeMultiplier={1.5}
            style={styles.title}
            {...getAutomationProps(firstTitle)}
          >
            {firstTitle}
          </Text>
        )}
      </View>
      {rest.enableHelpSection && (
        <Press
          onPress={() => setIsHelpShown(true)}
          hitSlop={HIT_SLOP_LEFT_ICON}
          pressedOpacity={0.6}
          style={styles.help}
        >
          <Graphic
            source={CommonImages.NEW_HELP_ICON}
            style={styles.icon}
            {...renderAutomationIDs(`${HELP_ICON}image`)}
          />
          <Text
            maxFontSizeMultiplier={1.3}
            style={styles.helpText}
            {...renderAutomationIDs(`${HELP_ICON}text`)}
          >
            {t('pellioHomeScreen.headerView.help')}
          </Text>
        </Press>
      )}
      {!!rest.rightIcon && (
        <Press onPress={rest.onPressRightIcon} pressedOpacity={0.6} accessibilityLabel={rest.rightIconLabel}>
          <Graphic source={rest.rightIcon} style={styles.icon} />
        </Press>
      )}
      {isHelpShown && (
        <HelpPopUpContainer
          contactNumber={rest.supportNumber}
          isDCSupport={rest.isDCSupport}
          handleHelpClick={() => setIsHelpShown(false)}
        />
      )}
    </View>
  );
}

const withIconsStyles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
      minHeight: HEADER_HEIGHT,
      paddingHorizontal: 16,
      paddingVertical: 8,
    },
    line: { borderBottomWidth: 1, borderBottomColor: border.border_default },
    start: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
    arrow: { width: 24, height: 24, tintColor: text.text_heading },
    title: { ...typography.headline_bold, flex: 1, color: text.text_heading },
    help: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    icon: { width: 24, height: 24 },
    helpText: { ...typography.subhead_bold, color: text.action },
  });
