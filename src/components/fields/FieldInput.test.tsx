import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { showTexts } from '@/base/texts/text';
import { SearchBar } from '../search/SearchBar';
import { InputText } from './InputText';
import { MobileNumberInput } from './MobileNumberInput';

it.each([
  ['en', ['left', 'left', 'left']],
  ['ar', ['right', 'right', 'left']],
] as const)(
  'in %s, names and search texts are aligned to the side where reading begins',
  async (language, sides) => {
    showTexts(language, {});
    await render(
      <>
        <InputText placeholder="Name" />
        <SearchBar placeholderText="Search" resultCount={undefined} />
        <MobileNumberInput placeholder="Mobile" />
      </>,
    );
    const inputs = screen.getAllByPlaceholderText(/./);
    expect(inputs.map(({ props }) => StyleSheet.flatten(props.style).textAlign)).toEqual(sides);
  },
);
