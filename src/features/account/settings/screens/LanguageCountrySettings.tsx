/*
 * Offers a list of countries or of languages, which differ in their options, hint and warnings.
 * Choosing an option changes only the screen's own state. The button then passes the choice to
 * updateLanguageCode, either directly or, if there are warnings, after a confirmation. The mode
 * and the initial code are fixed at the first render, because the texts and the store can change
 * while the screen is still open.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import {
  supportedCountryCodes,
  supportedLanguageCodes,
  type CountryCode,
  type LanguageCode,
} from '@/base/constants/app';
import type { ScreenProps } from '@/base/navigation/routes';
import { currentMarket } from '@/base/store/market';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { Screen } from '@/components/screen/Screen';
import { useMutation } from '@/server/network/useMutation';
import { RenderOptions } from '../components/RenderOptions';
import { SettingsHeader } from '../components/SettingsHeader';
import { updateLanguageCode } from '../logic/localeChange';
import { countries, languages } from '../logic/localeChoices';
import { useBusinessLine } from '../logic/useBusinessLine';

/**
 * Lets the user change the country or the language, depending on the title. Without a title, the screen changes the
 * language.
 */
export function LanguageCountrySettings({ route: { params } }: ScreenProps<'LanguageCountrySettings'>) {
  const t = useText();
  // The title arrives already translated. It is the heading and, compared with the translated
  // country title, also selects the mode.
  const { title = t('Settings.languageItem') } = params;
  const styles = Styles(useTokenizedTheme());
  const category = useBusinessLine();
  const { userId } = useSelector(signedInAccount);
  const country = useSelector(currentMarket);
  const language = useSelector((state: RootState) => state.userReducer.storedLanguageCode);
  // Compare the title only once, since the texts change before the app restarts.
  const [isCountry] = useState(
    () => title.toLowerCase() === t('LanguageCountrySettings.countryTitle').toLowerCase(),
  );
  // Kept from the first render. If it followed the store, the button would compare the choice with
  // the new code as soon as that is stored.
  const [currentCode] = useState(isCountry ? country : language);
  const [selectedCode, setSelectedCode] = useState(currentCode);
  const [isConfirming, setIsConfirming] = useState(false);

  // Passes only the code that this screen changes. The casts hold because a choice comes from the
  // options of the same mode, and the button is disabled while nothing is selected.
  const change = useMutation(() =>
    updateLanguageCode(
      isCountry ? { country: selectedCode as CountryCode } : { language: selectedCode as LanguageCode },
      category,
    ),
  );
  const options = isCountry ? countries(t) : languages;
  // The filter drops the conditions that don't apply, so the length tells whether to ask first. A
  // patient who uses Arabic and moves to the Emirates gets both warnings, a guest in the same case
  // only the second. A change of the language has none and is applied at once.
  const warnings = [
    isCountry && !!userId && t('LanguageCountrySettings.confirmText'),
    isCountry &&
      selectedCode === supportedCountryCodes.AE &&
      language === supportedLanguageCodes.AR &&
      t('LanguageCountrySettings.englishOnly'),
  ].filter(Boolean);

  return (
    <Screen
      header={<SettingsHeader title={title} />}
      footer={
        <ThemedSubmitButton
          title={t('LanguageCountrySettings.apply')}
          disabled={!selectedCode || selectedCode === currentCode || change.isPending}
          onPress={() => (warnings.length ? setIsConfirming(true) : void change.mutateAsync())}
        />
      }
    >
      <Text accessibilityRole="header" style={styles.hint}>
        {t(isCountry ? 'LanguageCountrySettings.countryHint' : 'LanguageCountrySettings.languageHint')}
      </Text>
      <RadioGroup>
        {options.map((item, index) => (
          <RenderOptions
            key={item.code}
            item={item}
            isSelected={item.code === selectedCode}
            onSelect={() => setSelectedCode(item.code)}
            hideDivider={index === options.length - 1}
          />
        ))}
      </RadioGroup>
      {isConfirming && (
        <ConfirmationModal
          title={t('LanguageCountrySettings.confirmTitle')}
          description={warnings.join(' ')}
          leftBtTitle={t('Button.cancel')}
          onLeftButtonClcik={() => setIsConfirming(false)}
          rightBtTitle={t('LanguageCountrySettings.confirm')}
          onRighButtonClick={() => {
            // Closes the dialog first. While the change runs, isPending keeps the button in the
            // footer disabled.
            setIsConfirming(false);
            void change.mutateAsync();
          }}
        />
      )}
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    hint: { ...typography.title_bold, marginBottom: 8, color: text.text_heading },
  });
