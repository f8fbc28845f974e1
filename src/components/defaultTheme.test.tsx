import { render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { orbiskThemes, ThemeProvider as OrbiskProvider } from '@/base/theme/orbisk';
import type { AnyTheme } from '@/base/theme/pickStyles';
import { ThemeProvider, tokenizedThemes } from '@/base/theme/tokenized';
import { RadioButtonCard } from './choices/RadioButtonCard';
import { FloatingDropdown } from './fields/FloatingDropdown';
import { FloatingInputText } from './fields/FloatingInputText';
import { FloatingMobileInput } from './fields/FloatingMobileInput';
import { InputText } from './fields/InputText';
import { MobileNumberInput } from './fields/MobileNumberInput';
import { HeaderWithIcons } from './headers/HeaderWithIcons';
import { RenderHTML } from './html/RenderHTML';
import { SearchBar } from './search/SearchBar';

const core = orbiskThemes.AE.ZEKO;
const tokens = tokenizedThemes.en;
const texts = {
  title: 'Name',
  headerTitle: 'Name',
  titleText: 'Name',
  placeholder: 'Name',
  placeholderText: 'Name',
  text: 'Name',
};

test.each(
  Object.entries({
    FloatingDropdown: [FloatingDropdown, core],
    FloatingInputText: [FloatingInputText, core],
    FloatingMobileInput: [FloatingMobileInput, core],
    HeaderWithIcons: [HeaderWithIcons, core],
    RadioButtonCard: [RadioButtonCard, core],
    SearchBar: [SearchBar, core],
    InputText: [InputText, tokens],
    MobileNumberInput: [MobileNumberInput, tokens],
    RenderHTML: [RenderHTML, tokens],
  }),
)('%s has its usual theme if the caller passes none', async (_, [component, theme]) => {
  const Component = component as ComponentType<{ theme?: AnyTheme }>;
  const renderToText = async (themeProp?: AnyTheme) => {
    await render(
      <ThemeProvider language="en">
        <OrbiskProvider country="AE">
          <Component {...texts} theme={themeProp} />
        </OrbiskProvider>
      </ThemeProvider>,
    );
    return JSON.stringify(screen.toJSON()).replace(/_r_\w+_/g, '');
  };
  expect(await renderToText()).toBe(await renderToText(theme));
});
