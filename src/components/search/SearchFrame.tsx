import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, type ReactNode, type Ref } from 'react';
import {
  Keyboard,
  ScrollView,
  StyleSheet,
  Text,
  View,
  type ScrollViewInstance,
  type TextInputInstance,
} from 'react-native';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { AmbulanceLink } from '@/components/buttons/AmbulanceLink';
import { Screen } from '@/components/screen/Screen';
import { SearchHeader } from '@/components/search/SearchHeader';
import { visuallyHidden } from '@/components/visibility/visuallyHidden';

/** Matches words for an ambulance or an emergency, even with a wrong ending, but not the Arabic word for first aid. */
const emergencyWords = /ambul[ae][nc]|emerg[ae][nc]|[اإأ]سعاف(?!ات)|طوار/i;

interface Props {
  text: string;
  onChangeText: (text: string) => void;
  /** The number of results, if the user types on this screen. */
  resultCount: number | undefined;
  placeholder: string;
  /** Called by the return key. */
  onSubmit?: () => void;
  /** Makes the field a button: on a screen of results it leads back to the search. */
  onPress?: () => void;
  /** The scroll view of the results. */
  listRef?: Ref<ScrollViewInstance>;
  children: ReactNode;
}

/** A search field with a back button, and the results below it. If the user types on this screen, the field has the focus. */
export function SearchFrame({ text, onChangeText, placeholder, onSubmit, onPress, ...rest }: Props) {
  const inputRef = useRef<TextInputInstance>(null);
  const isTyping = useIsFocused() && !onPress;
  useEffect(() => {
    if (isTyping) inputRef.current?.focus();
  }, [isTyping]);

  const header = (
    <SearchHeader
      searchRef={inputRef}
      value={text}
      onChangeText={onChangeText}
      placeholderText={placeholder}
      returnKeyType="search"
      onSubmitEditing={onSubmit}
      showButton={!!onPress}
      resultCount={rest.resultCount}
      onPress={onPress}
      inputProps={renderAutomationIDs(AutomationIds.SEARCH_SCREEN.SEARCH_BAR)}
    />
  );
  return (
    <Screen
      header={
        <>
          {/* The name of the screen, with which screen readers start: before all results. */}
          <Text accessibilityRole="header" style={visuallyHidden}>
            {placeholder}
          </Text>
          {header}
        </>
      }
      scrolls={false}
    >
      <ScrollView
        ref={rest.listRef}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={Keyboard.dismiss}
      >
        {emergencyWords.test(text) && (
          <View style={styles.emergency}>
            <AmbulanceLink />
          </View>
        )}
        {rest.children}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 }, emergency: { padding: 16 } });
