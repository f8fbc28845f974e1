import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, type ReactNode, type Ref } from 'react';
import {
  Keyboard,
  ScrollView,
  StyleSheet,
  Text,
  type ScrollViewInstance,
  type TextInputInstance,
} from 'react-native';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Screen } from '@/components/screen/Screen';
import { SearchHeader } from '@/components/search/SearchHeader';
import { visuallyHidden } from '@/components/visibility/visuallyHidden';

interface Props {
  text: string;
  onChangeText: (text: string) => void;
  /** How much fits the text, where one types. */
  found: number | undefined;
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
  const field = useRef<TextInputInstance>(null);
  const isTyping = useIsFocused() && !onPress;
  useEffect(() => {
    if (isTyping) field.current?.focus();
  }, [isTyping]);

  const header = (
    <SearchHeader
      searchRef={field}
      value={text}
      onChangeText={onChangeText}
      placeholderText={placeholder}
      returnKeyType="search"
      onSubmitEditing={onSubmit}
      showButton={!!onPress}
      found={given.found}
      onPress={onPress}
      inputProps={renderAutomationIDs(AutomationIds.SEARCH_SCREEN.SEARCH_BAR)}
    />
  );
  return (
    <Screen
      header={
        <>
          {/* By which the window is named, and where a screen reader begins: before all that is found. */}
          <Text accessibilityRole="header" style={visuallyHidden}>
            {placeholder}
          </Text>
          {header}
        </>
      }
      scrolls={false}
    >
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

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
