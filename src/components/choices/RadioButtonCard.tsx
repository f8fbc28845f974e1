import type { ReactNode } from 'react';
import {
  StyleSheet,
  Text,
  View,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import type { LegacyTheme } from '@/base/theme/legacy';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';

interface Props {
  theme?: AnyTheme;
  selected?: boolean;
  onSelect?: () => void;
  disabled?: boolean;
  titleText?: string;
  descriptionText?: string;
  titleImage?: ImageSource | null;
  /** A logo at the end of the row. */
  icon?: ImageSource | null;
  /** Shown below the row. A press on it selects the option, too. */
  renderExtendView?: ReactNode;
  btnStyle?: StyleProp<ViewStyle>;
  txtStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  customTextContainerStyle?: StyleProp<ViewStyle>;
  titleImageStyle?: StyleProp<ImageStyle>;
  /** For the radio button. */
  iconStyle?: StyleProp<ImageStyle>;
}

/** One option of a `RadioGroup`, as a row. */
export function RadioButtonCard({ theme, selected = false, disabled = false, titleText, ...rest }: Props) {
  const getAutomationProps = useAutomationId();
  const styles = pickStyles(useThemeOr(theme), {
    legacy: RadioButtonCardStyles,
    orbisk: RadioButtonCardOrbiskStyles,
  });
  return (
    <Press
      onPress={rest.onSelect}
      disabled={disabled}
      pressedOpacity={0.7}
      accessibilityRole="radio"
      aria-checked={selected}
      style={[styles.card, rest.btnStyle]}
    >
      <View style={styles.row}>
        {disabled ? (
          <View style={styles.disc} />
        ) : (
          <Graphic
            source={selected ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
            style={[styles.mark, rest.iconStyle]}
            {...renderAutomationIDs('radio_select_or_unselect')}
          />
        )}
        <View style={[styles.texts, !!rest.icon && styles.besideLogo, rest.customTextContainerStyle]}>
          <Graphic
            source={rest.titleImage}
            style={[styles.titleImage, rest.titleImageStyle]}
            {...renderAutomationIDs('title_Image')}
          />
          {!!titleText && (
            <Text
              style={[styles.title, disabled && styles.disabledText, rest.txtStyle]}
              {...getAutomationProps(titleText)}
            >
              {titleText}
            </Text>
          )}
          {!!rest.descriptionText && (
            <Text
              style={[styles.description, disabled && styles.disabledText, rest.descriptionStyle]}
              {...renderAutomationIDs('description_Text')}
            >
              {rest.descriptionText}
            </Text>
          )}
        </View>
        <Graphic source={rest.icon} style={styles.logo} {...renderAutomationIDs('logo')} />
      </View>
      {rest.renderExtendView}
    </Press>
  );
}

const shapes = StyleSheet.create({
  card: { marginHorizontal: 16, paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  mark: { width: 24, height: 24 },
  texts: { flexShrink: 1, gap: 4 },
  besideLogo: { paddingEnd: 40 },
  titleImage: { width: 42, height: 17 },
  logo: { position: 'absolute', start: '92%', width: 20, height: 20 },
});

const RadioButtonCardStyles = ({ colors, fonts, fontSize }: LegacyTheme) => ({
  ...shapes,
  ...StyleSheet.create({
    disc: {},
    title: { ...fonts.DAVuved.semiBold, ...fontSize.fontSize15, color: colors.tangaroa },
    description: { ...fonts.DAVuved.regular, ...fontSize.fontSize13, color: colors.subText },
    disabledText: {},
  }),
});

const RadioButtonCardOrbiskStyles = ({ colors: { neutralColors }, typography }: OrbiskTheme) => ({
  ...shapes,
  ...StyleSheet.create({
    disc: { width: 24, height: 24, borderRadius: 12, backgroundColor: neutralColors._25 },
    title: { ...typography.subtle_14_semiBold, color: neutralColors._900 },
    description: { ...typography.default_12_regular, color: neutralColors._400 },
    disabledText: { color: neutralColors._300 },
  }),
});
