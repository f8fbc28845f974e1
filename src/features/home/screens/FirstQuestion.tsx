import { useState } from 'react';
import { CountryChoice } from '../components/CountryChoice';
import { LocaleFrame } from '../components/LocaleFrame';
import { answerEarly, earlyAnswer } from '../logic/earlyAnswer';

/**
 * The choice of country while the application is still loading. The screen that follows looks the same, and sets up what
 * is chosen here.
 */
export function FirstQuestion() {
  const [country, setCountry] = useState(earlyAnswer);
  return (
    <LocaleFrame question="country" country={country}>
      <CountryChoice
        chosen={country}
        isWaiting
        onChoose={chosen => {
          answerEarly(chosen);
          setCountry(chosen);
        }}
      />
    </LocaleFrame>
  );
}
