import {
  StyleSheet,
  Text,
  View,
  type ImageStyle,
  type StyleProp,
  type TextProps,
  type ViewStyle,
} from 'react-native';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic, type ImageSource } from '../images/Graphic';

interface Props extends Pick<TextProps, 'numberOfLines' | 'ellipsizeMode' | 'testID'> {
  text: string;
  leftImage?: ImageSource | null;
  rightImage?: ImageSource | null;
  /** `backgroundColor` is the colour of the tag. */
  style?: StyleProp<ViewStyle>;
  textStyle?: TextProps['style'];
  /** The style of both images. Without a `tintColor` they keep their own colours. */
  imageStyle?: StyleProp<ImageStyle>;
  /** The automation id of the left image. */
  imageID?: string;
}

/** A short text on a coloured background, with an image before or after it. Badges and status labels use it. */
export function Tag({ text, leftImage, rightImage, style, textStyle, imageStyle, imageID, ...rest }: Props) {
  return (
    <View style={[styles.tag, style]}>
      <Graphic source={leftImage} style={[styles.image, imageStyle]} {...renderAutomationIDs(imageID)} />
      <Text numberOfLines={1} {...rest} style={[styles.text, textStyle]}>
        {text}
      </Text>
      <Graphic source={rightImage} style={[styles.image, imageStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    gap: 2,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
  },
  text: { flexShrink: 1 },
  image: { width: 12, height: 12 },
});
