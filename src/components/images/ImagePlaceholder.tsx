import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Image } from '@/platform/images';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from './Graphic';

interface Props {
  placeholderImg?: ImageSource;
  placeholderTxt?: string;
  /** The URL of the photo. Without it the box is empty and can be pressed. */
  image?: string | null;
  onPress?: () => void;
  showDelete?: boolean;
  onPressDelete?: () => void;
}

const ids = CommonAutomationIds.IMAGE_PLACEHOLDER;

/** The box for a photo of a document. If it is empty, the user can add one. */
export function ImagePlaceholder({ image, ...rest }: Props) {
  const t = useText();
  const styles = Styles(legacyTheme);
  // Two boxes fit side by side between the margins of the screen.
  const width = (useWindowDimensions().width - 48) / 2;
  const box = [styles.box, { width, minHeight: width / 1.55 }];

  if (!image) {
    return (
      <Press
        onPress={rest.onPress}
        pressedOpacity={0.6}
        style={[box, styles.empty]}
        {...renderAutomationIDs('delete')}
      >
        <Graphic
          source={rest.placeholderImg}
          style={styles.icon}
          {...renderAutomationIDs('placeholderImg')}
        />
        <Text style={styles.caption} {...renderAutomationIDs('placeholderTxt')}>
          {rest.placeholderTxt}
        </Text>
      </Press>
    );
  }
  return (
    <View style={box} {...renderAutomationIDs('delete')}>
      <SensitiveView style={StyleSheet.absoluteFill} {...renderAutomationIDs(ids.IMAGE_COVER_STYLE)}>
        <Image
          source={image}
          contentFit="cover"
          // Photos of documents aren't stored on the device.
          cachePolicy="memory"
          style={StyleSheet.absoluteFill}
          accessibilityLabel={rest.placeholderTxt}
          {...renderAutomationIDs(ids.IMG_STYLE)}
        />
      </SensitiveView>
      {rest.showDelete && (
        <Press
          onPress={rest.onPressDelete}
          pressedOpacity={0.6}
          accessibilityLabel={t('ImagePlaceholder.delete')}
          itemName={rest.placeholderTxt}
          style={styles.delete}
        >
          <Graphic
            source={ProfileImages.IC_DELETE}
            style={styles.deleteIcon}
            {...renderAutomationIDs(ids.ICON_DELETE)}
          />
        </Press>
      )}
    </View>
  );
}

const Styles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    box: { overflow: 'hidden', borderRadius: 8 },
    empty: {
      alignItems: 'center',
      justifyContent: 'center',
      gap: 12,
      padding: 8,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderColor: colors.dotedBorderColor,
      backgroundColor: colors.mainBackground,
    },
    icon: { width: 32, height: 32 },
    caption: {
      ...fonts.DAVuved.semiBold,
      ...fontSize.fontSize15,
      color: colors.inputPlaceholderColor,
      textAlign: 'center',
    },
    delete: { position: 'absolute', top: 10, end: 10 },
    deleteIcon: { width: 30, height: 30 },
  });
