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
import { useText, type TextKey } from '@/base/texts/text';
import { renderAutomationIDs } from '../automation/ids';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource, type ResizeMode } from '../images/Graphic';

interface Props {
  source?: ImageSource | null | false | '';
  onPress?: (() => void) | null;
  label?: string;
  /** The label of a picture that has no name of its own. */
  otherwiseCalled?: string;
  /** A text beside it does the same and says what. */
  isExplained?: boolean;
  style?: StyleProp<ImageStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  resizeMode?: ResizeMode;
  automation?: string;
  /** Drawn behind it. */
  shadow?: { source?: ImageSource; style?: StyleProp<ImageStyle> };
  count?: number;
  countStyles?: { notificationImageStyle: ViewStyle; notificationText: TextStyle };
}

/** What a picture says by itself of the button that shows it. */
export const pictureNames = new Map<unknown, TextKey>([
  [CommonImages.CLOSE, 'Header.close'],
  [CommonImages.CLOSE_GREY, 'Header.close'],
  [CommonImages.ICON_SHARE, 'Header.share'],
]);

/** By this test tools find the way back; a cross is none. */
export const backID = (picture: unknown) =>
  pictureNames.has(picture) ? undefined : ZekoAutomationIds.ZEKO_HOME_AUTOMATION.BACK_ARROW;

const BADGE = 18;

/** A round badge: the more digits, the less room beside them. */
const badgeShape = (digits: number) => ({
  height: BADGE,
  minWidth: BADGE,
  borderRadius: BADGE / 2,
  paddingHorizontal: { 1: 6, 2: 2 }[digits] ?? 0,
});

/** One of the image buttons of the header. */
export function HeaderImage({ source, onPress, label, isExplained, shadow, count, ...given }: Props) {
  const t = useText();
  if (!source) return null;
  const name = pictureNames.get(source);
  return (
    <Press
      onPress={onPress}
      heldOpacity={0.6}
      accessibilityLabel={label ?? (name ? t(name) : given.otherwiseCalled)}
      aria-hidden={isExplained}
      tabIndex={isExplained ? -1 : undefined}
      style={[styles.button, given.buttonStyle]}
    >
      {!!shadow?.source && <Graphic source={shadow.source} style={[styles.behind, shadow.style]} />}
      <Graphic
        source={source}
        style={given.style}
        resizeMode={given.resizeMode}
        {...renderAutomationIDs(given.automation)}
      />
      {!!count && (
        <View style={[given.countStyles?.notificationImageStyle, badgeShape(String(count).length)]}>
          <Text maxFontSizeMultiplier={1} style={given.countStyles?.notificationText}>
            {count}
          </Text>
        </View>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  behind: { position: 'absolute' },
});
