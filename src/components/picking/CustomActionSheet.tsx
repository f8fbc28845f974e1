import { Fragment } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { subModuleCodes } from '@/base/constants/app';
import { useCustomTheme, type OrbiskTheme } from '@/base/theme/orbisk';
import { Press } from '../buttons/Press';
import { useDoublePressFilter } from '../buttons/useDoublePressFilter';
import { Overlay, OverlayTitle } from '../dialogs/Overlay';

interface CustomActionSheetProps {
  visible: boolean;
  hide: () => void;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  message?: string;
  options?: readonly string[];
  /** The option that is separate at the bottom. It doesn't call `hide`: the caller closes the sheet. */
  cancelButtonIndex: number;
  /** The option in the colour for dangerous actions. The first option never has this colour. */
  destructiveButtonIndex?: number;
  onPress: (index: number) => void;
  automation?: object;
}

/** A list of options at the bottom of the screen, above everything else. */
export function CustomActionSheet(props: CustomActionSheetProps) {
  const { visible, hide, title, message, options = [], cancelButtonIndex, onPress } = props;
  const styles = CustomActionSheetStylesOrbisk(useCustomTheme(subModuleCodes.ZEKO));
  const { bottom } = useSafeAreaInsets();
  const isIntendedPress = useDoublePressFilter();
  if (!visible) return null;

  const choose = (index: number) => {
    hide();
    onPress(index);
  };

  return (
    <Overlay name={title ? undefined : message} onRequestClose={hide} {...props.automation}>
      <Pressable
        style={styles.backdrop}
        onPress={event => isIntendedPress(event, '') && hide()}
        accessible={false}
      />
      <View style={[styles.sheet, { marginBottom: bottom + 13 }]}>
        <View style={styles.block}>
          {(title || message) && (
            <View style={styles.heading}>
              {title && <OverlayTitle style={[styles.title, props.titleStyle]}>{title}</OverlayTitle>}
              {message && <Text style={styles.message}>{message}</Text>}
            </View>
          )}
          {options.map((option, index) => {
            if (index === cancelButtonIndex) return null;
            const isDanger = index > 0 && index === props.destructiveButtonIndex;
            return (
              <Fragment key={option}>
                <Choice
                  text={option}
                  style={[styles.choice, isDanger && styles.danger]}
                  onPress={() => choose(index)}
                />
                <View style={styles.separator} />
              </Fragment>
            );
          })}
        </View>
        <View style={styles.block}>
          <Choice
            text={options[cancelButtonIndex] ?? ''}
            style={styles.cancel}
            onPress={() => onPress(cancelButtonIndex)}
          />
        </View>
      </View>
    </Overlay>
  );
}

interface ChoiceProps {
  text: string;
  style: StyleProp<TextStyle>;
  onPress: () => void;
}

const Choice = ({ text, style, onPress }: ChoiceProps) => (
  <Press onPress={onPress} pressedOpacity={0.5}>
    <Text style={style}>{text}</Text>
  </Press>
);

export const CustomActionSheetStylesOrbisk = ({ colors, typography }: OrbiskTheme) => {
  const choice: TextStyle = { ...typography.heading_2_18_medium, textAlign: 'center', paddingVertical: 16 };
  return StyleSheet.create({
    backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.neutralColors._backdrop },
    sheet: { marginTop: 'auto', marginHorizontal: 10, gap: 7 },
    block: { backgroundColor: colors.neutralColors.white, borderRadius: 10, overflow: 'hidden' },
    heading: {
      padding: 16,
      gap: 4,
      borderBottomWidth: 1,
      borderBottomColor: colors.neutralColors._50,
    },
    title: { ...typography.subhead_16_bold, color: colors.neutralColors._700, textAlign: 'center' },
    message: { ...typography.default_14_regular, color: colors.neutralColors._400, textAlign: 'center' },
    choice: { ...choice, color: colors.primaryColors._700 },
    danger: { color: colors.alertColors.danger },
    cancel: { ...choice, color: colors.primaryBlueColors._700 },
    separator: { height: 1, backgroundColor: colors.neutralColors._50 },
  });
};
