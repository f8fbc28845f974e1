import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, type ReactNode, type Ref } from 'react';
import {
  Keyboard,
  ScrollView,
  StyleSheet,
  View,
  type ScrollViewInstance,
  type TextInputInstance,
} from 'react-native';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { SearchBar } from '@/components/search/SearchBar';
import { HIT_SLOP_LEFT_ICON } from '@/base/constants/screens';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

interface Props {
  text: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  /** The return key. */
  onSubmit?: () => void;
  /** Makes one button of the field: a screen of results leads back to the typing. */
  onPress?: () => void;
  /** To scroll what is found. */
  listRef?: Ref<ScrollViewInstance>;
  children: ReactNode;
}

/** A search field with the way back beside it, and below it what is found. Where one types, one can begin at once. */
export function SearchFrame({ text, onChangeText, placeholder, onSubmit, onPress, ...given }: Props) {
  const t = useText();
  const { goBack } = useNavigation();
  const styles = Styles(useTokenizedTheme());
  const field = useRef<TextInputInstance>(null);
  const isTyping = useIsFocused() && !onPress;
  useEffect(() => {
    if (isTyping) field.current?.focus();
  }, [isTyping]);

  const header = (
    <View style={styles.header}>
      <Press
        onPress={goBack}
        hitSlop={HIT_SLOP_LEFT_ICON}
        heldOpacity={0.6}
        accessibilityLabel={t('Header.back')}
      >
        <Graphic source={isRTL() ? CommonImages.ARROW_RIGHT_BLACK : CommonImages.ARROW_LEFT} />
      </Press>
      <SearchBar
        theme={useCustomTheme()}
        searchRef={field}
        value={text}
        onChangeText={onChangeText}
        placeholderText={placeholder}
        returnKeyType="search"
        onSubmitEditing={onSubmit}
        showButton={!!onPress}
        onPress={onPress}
        customSearchContainerStyle={styles.field}
      />
    </View>
  );
  return (
    <Screen header={header} scrolls={false}>
      <ScrollView
        ref={given.listRef}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={Keyboard.dismiss}
      >
        {given.children}
      </ScrollView>
    </Screen>
  );
}

const Styles = ({ border }: TokenizedTheme) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: 16,
      paddingVertical: 8,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    field: { flex: 1, marginHorizontal: 0 },
    content: { flexGrow: 1 },
  });
