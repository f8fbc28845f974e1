/*
 * Draws one of two steps, the choice of a country or of a language, in a shared frame. The screen
 * keeps no state of its own: useLocaleChoice decides which step is shown, holds what is selected
 * and being saved, and supplies the functions that the lists and the back button call.
 */
import { useEffect } from 'react';
import { analyticsLocaleView } from '@/base/analytics/events/locale';
import { setUserProprtyFunc } from '@/base/analytics/user';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { CommonImages } from '@/base/pictures/commonImages';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { CountryChoice } from '../components/CountryChoice';
import { LanguageChoice } from '../components/LanguageChoice';
import { LocaleFrame } from '../components/LocaleFrame';
import { useLocaleChoice } from '../logic/useLocaleChoice';

/** The first screen of a new installation. It asks for the country and, if there is a choice, for the language. */
export function LocaleSelectionScreen() {
  const localeChoice = useLocaleChoice();
  const { isLanguageShown } = localeChoice;
  usePreloadedScreens('OnBoarding');
  // Runs on the first display and on each change of step. Moving from country to language reports
  // a view with true, and going back reports one with false.
  useEffect(() => {
    setUserProprtyFunc();
    analyticsLocaleView(isLanguageShown);
  }, [isLanguageShown]);

  // The back button belongs to the language step. It is disabled during saving, so the user can't
  // return to the countries while a choice is being applied.
  return (
    <LocaleFrame
      setting={isLanguageShown ? 'language' : 'country'}
      country={localeChoice.country}
      backButton={
        isLanguageShown && (
          <Press
            onPress={localeChoice.goBack}
            disabled={localeChoice.isSaving}
            pressedOpacity={0.6}
            accessibilityLabel="Back, رجوع"
            style={{ position: 'absolute', start: 0, zIndex: 1 }}
          >
            <Graphic source={CommonImages.ARROW_LEFT} />
          </Press>
        )
      }
    >
      {isLanguageShown ? (
        <LanguageChoice
          selected={localeChoice.language}
          isWaiting={localeChoice.isSavingLanguage}
          onChoose={localeChoice.selectLanguage}
        />
      ) : (
        <CountryChoice
          selected={localeChoice.country}
          isWaiting={localeChoice.isSavingCountry}
          onChoose={localeChoice.selectCountry}
        />
      )}
    </LocaleFrame>
  );
}
