import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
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
import { returnToField } from '../fields/cursor';
import { FieldInput } from '../fields/FieldInput';
import { Graphic } from '../images/Graphic';
import { ResultCount } from './ResultCount';

type FieldProps = Pick<TextInputProps, 'autoFocus' | 'editable' | 'keyboardAppearance' | 'onChangeText'>;

interface CommonProps extends FieldProps {
  value?: string;
  placeholderText?: string;
  onSubmitEditing?: () => void;
  onEndEditing?: () => void;
  blurOnSubmit?: boolean;
  returnKeyType?: TextInputProps['returnKeyType'] | '';
  searchRef?: Ref<TextInputInstance>;
  /** The search icon. */
  showImage?: boolean;
  /** The automation id of the clear button. */
  clearID?: string;
  /** The automation id of the bar if it is a button. */
  buttonID?: string;
  /** Never shows the clear button. */
  hideclose?: boolean;
  onPress?: () => void;
  textInputStyle?: StyleProp<TextStyle>;
  customSearchContainerStyle?: StyleProp<ViewStyle>;
  customSearchIconStyle?: StyleProp<ImageStyle>;
  /** Further props of the platform's text input. */
  inputProps?: TextInputProps;
}

/**
 * The props of both search bars. The parent stores the text. With `showButton` the whole bar is a button. Otherwise
 * `resultCount` is the number of results, as soon as it is known: screen readers announce it.
 */
export type SearchFieldProps = CommonProps &
  ({ showButton: true; resultCount?: undefined } | { showButton?: boolean; resultCount: number | undefined });

type Props = SearchFieldProps & {
  styles: {
    bar: ViewStyle;
    focusedBar: ViewStyle;
    icon: ImageStyle;
    input: TextStyle;
    hint: { color: string };
  };
  /** Shown while the field is empty and has no placeholder. */
  hint?: ReactNode;
  /** Shown at the end of the bar. */
  children?: ReactNode;
};

export function SearchField({ value = '', onChangeText, styles, hint, children, ...rest }: Props) {
  const t = useText();
  const label = rest.placeholderText || t('Search.field');
  const [isFocused, setIsFocused] = useState(false);
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle(rest.searchRef, () => input.current!);
  return (
    <View
      style={[sharedStyles.row, styles.bar, rest.customSearchContainerStyle, isFocused && styles.focusedBar]}
    >
      {rest.showImage && (
        <Graphic
          source={CommonImages.IC_SEARCH}
          style={[styles.icon, rest.customSearchIconStyle]}
          {...renderAutomationIDs('search_Icon')}
        />
      )}
      <View style={sharedStyles.field} aria-hidden={rest.showButton}>
        {!value && !rest.placeholderText && hint && <View style={sharedStyles.hint}>{hint}</View>}
        {/* A button needs no text input, so the home screen doesn't wait for the code of text inputs. */}
        {rest.showButton ? (
          <Text numberOfLines={1} style={[styles.input, rest.textInputStyle, !value && styles.hint]}>
            {value || rest.placeholderText}
          </Text>
        ) : (
          <FieldInput
            ref={input}
            style={[sharedStyles.input, styles.input, rest.textInputStyle]}
            value={value}
            onChangeText={onChangeText}
            placeholder={rest.placeholderText}
            placeholderTextColor={styles.hint.color}
            accessibilityLabel={label}
            editable={rest.editable}
            autoFocus={rest.autoFocus}
            submitBehavior={(rest.blurOnSubmit ?? true) ? 'blurAndSubmit' : 'submit'}
            returnKeyType={rest.returnKeyType || 'default'}
            keyboardAppearance={rest.keyboardAppearance}
            onSubmitEditing={() => rest.onSubmitEditing?.()}
            onEndEditing={() => rest.onEndEditing?.()}
            onFocus={() => setIsFocused(true)}
            onBlur={() => setIsFocused(false)}
            {...rest.inputProps}
          />
        )}
      </View>
      <ResultCount count={rest.resultCount} />
      {rest.showButton && (
        <Press
          style={isHeld => [
            StyleSheet.absoluteFill,
            // This overlay is the only part of the bar that shows the press.
            isHeld && {
              opacity: 0.15,
              borderRadius: styles.bar.borderRadius,
              backgroundColor: styles.hint.color,
            },
          ]}
          onPress={rest.onPress}
          accessibilityLabel={value || label}
          {...renderAutomationIDs(rest.buttonID)}
        />
      )}
      {!!value && !rest.hideclose && (
        <Press
          style={sharedStyles.clear}
          onPress={() => {
            onChangeText?.('');
            returnToField(input.current);
          }}
          pressedOpacity={0.6}
          accessibilityLabel={t('Search.clear')}
        >
          <Graphic
            source={CommonImages.CLOSE_SEARCH}
            style={sharedStyles.clearIcon}
            {...renderAutomationIDs(rest.clearID ?? 'close_Btn')}
          />
        </Press>
      )}
      {children}
    </View>
  );
}

const sharedStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1, justifyContent: 'center', minHeight: 44 },
  hint: { position: 'absolute', start: 0, end: 0, pointerEvents: 'none' },
  input: { minHeight: 44, paddingVertical: 0, outlineStyle: 'solid', outlineWidth: 0 },
  clear: { padding: 14 },
  clearIcon: { width: 16, height: 16 },
});
