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
  /** The label of an image that has none in `imageLabels`. */
  fallbackLabel?: string;
  /** A text beside the image does the same when pressed, so screen readers and the keyboard skip the image. */
  isLabelledByText?: boolean;
  style?: StyleProp<ImageStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  resizeMode?: ResizeMode;
  automation?: string;
  /** Drawn behind the image. */
  shadow?: { source?: ImageSource; style?: StyleProp<ImageStyle> };
  count?: number;
  countStyles?: { notificationImageStyle: ViewStyle; notificationText: TextStyle };
}

/** The labels of images that always mean the same. */
export const imageLabels = new Map<unknown, TextKey>([
  [CommonImages.CLOSE, 'Header.close'],
  [CommonImages.CLOSE_GREY, 'Header.close'],
  [CommonImages.ICON_SHARE, 'Header.share'],
]);

/** The automation id of the back button. A button that closes the screen, or shares something, has none. */
export const getBackButtonId = (picture: unknown) =>
  imageLabels.has(picture) ? undefined : ZekoAutomationIds.ZEKO_HOME_AUTOMATION.BACK_ARROW;

const BADGE = 18;

/** The badge is round. The more digits it contains, the smaller is its padding. */
const badgeShape = (digits: number) => ({
  height: BADGE,
  minWidth: BADGE,
  borderRadius: BADGE / 2,
  paddingHorizontal: { 1: 6, 2: 2 }[digits] ?? 0,
});

/** An image button of the header. */
export function HeaderImage({ source, onPress, label, isLabelledByText, shadow, count, ...rest }: Props) {
  const t = useText();
  if (!source) return null;
  const name = imageLabels.get(source);
  return (
    <Press
      onPress={onPress}
      pressedOpacity={0.6}
      accessibilityLabel={label ?? (name ? t(name) : rest.fallbackLabel)}
      aria-hidden={isLabelledByText}
      tabIndex={isLabelledByText ? -1 : undefined}
      style={[styles.button, rest.buttonStyle]}
    >
      {!!shadow?.source && <Graphic source={shadow.source} style={[styles.behind, shadow.style]} />}
      <Graphic
        source={source}
        style={rest.style}
        resizeMode={rest.resizeMode}
        {...renderAutomationIDs(rest.automation)}
      />
      {!!count && (
        <View style={[rest.countStyles?.notificationImageStyle, badgeShape(String(count).length)]}>
          <Text maxFontSizeMultiplier={1} style={rest.countStyles?.notificationText}>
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
