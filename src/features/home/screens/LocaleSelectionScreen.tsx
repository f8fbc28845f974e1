import { useEffect } from 'react';
import { analyticsLocaleView } from '@/base/analytics/events/locale';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { setUserProprtyFunc } from '@/base/analytics/user';
import { CommonImages } from '@/base/pictures/commonImages';
import { CountryChoice } from '../components/CountryChoice';
import { LanguageChoice } from '../components/LanguageChoice';
import { LocaleFrame } from '../components/LocaleFrame';
import { useLocaleChoice } from '../logic/useLocaleChoice';

/** The first screen of a new installation: the country, then the language where there is a choice of it. */
export function LocaleSelectionScreen() {
  const choice = useLocaleChoice();
  const { isLanguageShown } = choice;
  usePreloadedScreens('OnBoarding');
  useEffect(() => {
    setUserProprtyFunc();
    analyticsLocaleView(isLanguageShown);
  }, [isLanguageShown]);

  return (
    <LocaleFrame
      question={isLanguageShown ? 'language' : 'country'}
      country={choice.country}
      back={
        isLanguageShown && (
          <Press
            onPress={choice.goBack}
            disabled={choice.isSaving}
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
          chosen={choice.language}
          isWaiting={choice.isSavingLanguage}
          onChoose={choice.chooseLanguage}
        />
      ) : (
        <CountryChoice
          chosen={choice.country}
          isWaiting={choice.isSavingCountry}
          onChoose={choice.chooseCountry}
        />
      )}
    </LocaleFrame>
  );
}
