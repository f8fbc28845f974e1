import { useState } from 'react';
import { Text, View } from 'react-native';
import { SearchBar } from '@/components/search/SearchBar';
import { SearchBarAt } from '@/components/search/SearchBarAt';
import { SearchFrame } from '@/components/search/SearchFrame';
import { SearchHeader } from '@/components/search/SearchHeader';
import { CameraSettingsSheet } from '@/components/search/CameraSettingsSheet';
import { legacyTheme } from '@/base/theme/legacy';
import { InFront } from '../InFront';
import { Opener } from '../Opener';
import { say } from '../samples';
import { Specimen } from '../Specimen';

export default function Search() {
  const [text, setText] = useState(say('Vitamin D', 'فيتامين د'));
  const typed = { value: text, onChangeText: setText, found: text.length };
  const placeholderText = say('Doctor, speciality or symptom', 'طبيب أو تخصص أو أعراض');
  return (
    <InFront>
      <Specimen name="SearchBar">
        <SearchBar {...typed} placeholderText={placeholderText} showImage barcodeScanIconEnabled />
        <SearchBar placeholderText={placeholderText} showImage found={undefined} />
        <SearchBar theme={legacyTheme} {...typed} placeholderText={placeholderText} />
      </Specimen>
      <Specimen name="SearchBar as a button, with the typed hint">
        <SearchBar showImage showButton hideclose barcodeScanIconEnabled onPress={() => setText('')} />
      </Specimen>
      <Specimen name="SearchBarAt">
        <SearchBarAt {...typed} placeholderText={placeholderText} />
        <SearchBarAt placeholderText={placeholderText} />
      </Specimen>
      <Specimen name="SearchHeader">
        <SearchHeader {...typed} placeholderText={placeholderText} />
      </Specimen>
      <Specimen name="SearchFrame">
        <View style={{ height: 240 }}>
          <SearchFrame
            text={text}
            onChangeText={setText}
            placeholder={placeholderText}
            found={undefined}
            onPress={() => setText('')}
          >
            <Text>{text}</Text>
          </SearchFrame>
        </View>
      </Specimen>
      <Opener name="CameraSettingsSheet">
        {(isOpen, close) => <CameraSettingsSheet isShown={isOpen} hide={close} />}
      </Opener>
    </InFront>
  );
}
