import { useState, type ReactNode, type Ref } from 'react';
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
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { FieldInput } from '../fields/FieldInput';
import { Graphic } from '../images/Graphic';
import { FoundCount } from './FoundCount';

type FieldProps = Pick<TextInputProps, 'autoFocus' | 'editable' | 'keyboardAppearance' | 'onChangeText'>;

interface Common extends FieldProps {
  value?: string;
  placeholderText?: string;
  onSubmitEditing?: () => void;
  onEndEditing?: () => void;
  blurOnSubmit?: boolean;
  returnKeyType?: TextInputProps['returnKeyType'] | '';
  searchRef?: Ref<TextInputInstance>;
  /** The search icon. */
  showImage?: boolean;
  /** How test tools know the clear button here. */
  clearID?: string;
  /** How test tools know the bar where it is a button. */
  buttonID?: string;
  /** Never shows the clear button. */
  hideclose?: boolean;
  onPress?: () => void;
  textInputStyle?: StyleProp<TextStyle>;
  customSearchContainerStyle?: StyleProp<ViewStyle>;
  customSearchIconStyle?: StyleProp<ImageStyle>;
  /** Whatever else the platform's input can do. */
  inputProps?: TextInputProps;
}

/**
 * What both search bars take. The text is the caller's to keep. `showButton` makes one button of the whole bar. Where one
 * types, `found` is how much fits, once that is known: it is said to those who don't see the list.
 */
export type SearchFieldProps = Common &
  ({ showButton: true; found?: undefined } | { showButton?: boolean; found: number | undefined });

type Props = SearchFieldProps & {
  styles: {
    bar: ViewStyle;
    focusedBar: ViewStyle;
    icon: ImageStyle;
    input: TextStyle;
    hint: { color: string };
  };
  /** Stands in the field's place while it is empty and has no hint of its own. */
  hint?: ReactNode;
  /** At the end of the bar. */
  children?: ReactNode;
};

export function SearchField({ value = '', onChangeText, styles, hint, children, ...given }: Props) {
  const t = useText();
  const name = given.placeholderText || t('Search.field');
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={[shared.row, styles.bar, given.customSearchContainerStyle, isFocused && styles.focusedBar]}>
      {given.showImage && (
        <Graphic
          source={CommonImages.IC_SEARCH}
          style={[styles.icon, given.customSearchIconStyle]}
          {...renderAutomationIDs('search_Icon')}
        />
      )}
      <View style={shared.field} aria-hidden={given.showButton}>
        {!value && !given.placeholderText && hint && <View style={shared.hint}>{hint}</View>}
        {/* Nobody writes into a button, and the home needn't wait for what it takes to write. */}
        {given.showButton ? (
          <Text numberOfLines={1} style={[styles.input, given.textInputStyle, !value && styles.hint]}>
            {value || given.placeholderText}
          </Text>
        ) : (
          <FieldInput
            ref={given.searchRef}
            style={[shared.input, styles.input, given.textInputStyle]}
            value={value}
            onChangeText={onChangeText}
            placeholder={given.placeholderText}
            placeholderTextColor={styles.hint.color}
            accessibilityLabel={name}
            editable={given.editable}
            autoFocus={given.autoFocus}
            submitBehavior={(given.blurOnSubmit ?? true) ? 'blurAndSubmit' : 'submit'}
            returnKeyType={given.returnKeyType || 'default'}
            keyboardAppearance={given.keyboardAppearance}
            onSubmitEditing={() => given.onSubmitEditing?.()}
            onEndEditing={() => given.onEndEditing?.()}
            onFocus={() => setIsFocused(true)}
            onBlur={() => setIsFocused(false)}
            {...given.inputProps}
          />
        )}
      </View>
      <FoundCount count={given.found} />
      {given.showButton && (
        <Press
          style={isHeld => [
            StyleSheet.absoluteFill,
            // Nothing else of the bar shows that it was touched.
            isHeld && {
              opacity: 0.15,
              borderRadius: styles.bar.borderRadius,
              backgroundColor: styles.hint.color,
            },
          ]}
          onPress={given.onPress}
          accessibilityLabel={value || name}
          {...renderAutomationIDs(given.buttonID)}
        />
      )}
      {!!value && !given.hideclose && (
        <Press
          style={shared.clear}
          onPress={() => onChangeText?.('')}
          heldOpacity={0.6}
          accessibilityLabel={t('Search.clear')}
        >
          <Graphic
            source={CommonImages.CLOSE_SEARCH}
            style={shared.clearIcon}
            {...renderAutomationIDs(given.clearID ?? 'close_Btn')}
          />
        </Press>
      )}
      {children}
    </View>
  );
}

const shared = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1, justifyContent: 'center', minHeight: 44 },
  hint: { position: 'absolute', start: 0, end: 0, pointerEvents: 'none' },
  input: { minHeight: 44, paddingVertical: 0, outlineStyle: 'solid', outlineWidth: 0 },
  clear: { padding: 14 },
  clearIcon: { width: 16, height: 16 },
});
