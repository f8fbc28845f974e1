/*
 * Shows the search fields side by side, with one piece of text state behind those that are
 * connected. Typing in a connected field calls `setText`, and the new value then reaches the
 * others, their result counts and the text inside SearchFrame. The button-like SearchBar and
 * SearchFrame both have an `onPress` that empties this shared text. The camera settings sheet
 * stands apart and depends only on the open flag of its example.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { legacyTheme } from '@/base/theme/legacy';
import { CameraSettingsSheet } from '@/components/search/CameraSettingsSheet';
import { SearchBar } from '@/components/search/SearchBar';
import { SearchBarAt } from '@/components/search/SearchBarAt';
import { SearchFrame } from '@/components/search/SearchFrame';
import { SearchHeader } from '@/components/search/SearchHeader';
import { Example } from '../Example';
import { FocusedScreen } from '../FocusedScreen';
import { OpenableExample } from '../OpenableExample';
import { sampleText } from '../samples';

export default function Search() {
  // The sample is merely the initial value: `useState` ignores its argument on later renders, so
  // typed text is not overwritten when `sampleText` runs again.
  const [text, setText] = useState(sampleText('Vitamin D', 'فيتامين د'));
  // Spread into each connected field so that value, setter and count stay together. The count is
  // simply the number of characters: "Vitamin D" gives 9, and clearing the field gives 0. Fields
  // rendered without this object neither show the shared text nor change it.
  const input = { value: text, onChangeText: setText, resultCount: text.length };
  const placeholderText = sampleText('Doctor, speciality or symptom', 'طبيب أو تخصص أو أعراض');
  // SearchFrame takes the shared text under its own prop names, `text` and `placeholder`, so
  // `input` cannot be spread there. It passes `resultCount` as undefined explicitly, as does the
  // second SearchBar, to show the case where no count is known.
  return (
    <FocusedScreen>
      <Example name="SearchBar">
        <SearchBar {...input} placeholderText={placeholderText} showImage barcodeScanIconEnabled />
        <SearchBar placeholderText={placeholderText} showImage resultCount={undefined} />
        <SearchBar theme={legacyTheme} {...input} placeholderText={placeholderText} />
      </Example>
      <Example name="SearchBar as a button, with the typed hint">
        <SearchBar showImage showButton hideclose barcodeScanIconEnabled onPress={() => setText('')} />
      </Example>
      <Example name="SearchBarAt">
        <SearchBarAt {...input} placeholderText={placeholderText} />
        <SearchBarAt placeholderText={placeholderText} />
      </Example>
      <Example name="SearchHeader">
        <SearchHeader {...input} placeholderText={placeholderText} />
      </Example>
      <Example name="SearchFrame">
        <View style={{ height: 240 }}>
          <SearchFrame
            text={text}
            onChangeText={setText}
            placeholder={placeholderText}
            resultCount={undefined}
            onPress={() => setText('')}
          >
            <Text>{text}</Text>
          </SearchFrame>
        </View>
      </Example>
      <OpenableExample name="CameraSettingsSheet">
        {(isOpen, close) => <CameraSettingsSheet isShown={isOpen} hide={close} />}
      </OpenableExample>
    </FocusedScreen>
  );
}
