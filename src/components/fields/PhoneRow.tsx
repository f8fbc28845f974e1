import type { Ref } from 'react';
import {
  StyleSheet,
  Text,
  View,
  type ImageStyle,
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';
import { FieldInput } from './FieldInput';
import { LeftToRight } from './LeftToRight';

export interface PhoneRowStyles {
  touchableView?: StyleProp<ViewStyle>;
  countryImage: ImageStyle;
  countryCode: StyleProp<TextStyle>;
  downArrow: StyleProp<ImageStyle>;
  verticalSeparator: ViewStyle;
  textInput: StyleProp<TextStyle>;
}

interface Props extends Omit<TextInputProps, 'style'> {
  /** The text input of the number. */
  ref?: Ref<TextInputInstance>;
  styles: PhoneRowStyles;
  /** The style of the row, with its box or line. */
  style: StyleProp<ViewStyle>;
  flag?: ImageSource | null;
  /** The country code with "+". */
  code?: string;
  onPressCountry: () => void;
  isCountryDisabled?: boolean;
}

/** The flag and country code, which open the list of countries, and the number. */
export function PhoneRow({ styles, style, flag, code, onPressCountry, isCountryDisabled, ...input }: Props) {
  const t = useText();
  return (
    <LeftToRight fills>
      <View style={style}>
        <Press
          onPress={onPressCountry}
          disabled={isCountryDisabled}
          accessibilityLabel={`${t('CountryPicker.title')} ${code ?? ''}`}
          style={[shapes.country, styles.touchableView]}
        >
          {/* The flag loads later than the code, which must not move then. */}
          <View style={{ minWidth: styles.countryImage.width }}>
            <Graphic source={flag} style={styles.countryImage} />
          </View>
          <Text style={[styles.countryCode, shapes.leftToRight]}>{code}</Text>
          <Graphic source={CommonImages.ARROW_DOWN_GREY} style={[shapes.arrow, styles.downArrow]} />
        </Press>
        <View style={[shapes.separator, styles.verticalSeparator]} />
        <FieldInput
          returnKeyType="done"
          autoComplete="tel-national"
          textContentType="telephoneNumber"
          {...input}
          style={[styles.textInput, shapes.leftToRight]}
        />
      </View>
    </LeftToRight>
  );
}

const shapes = StyleSheet.create({
  country: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  arrow: { width: 16, height: 16 },
  separator: { width: 1, height: 20 },
  leftToRight: { writingDirection: 'ltr', textAlign: 'left' },
});
