import { useState } from 'react';
import { CountryChoice } from '../components/CountryChoice';
import { LocaleFrame } from '../components/LocaleFrame';
import { setEarlyCountry, earlyCountry } from '../logic/earlyCountry';

/**
 * Lets the user select a country while the app is still loading. `LocaleSelectionScreen` looks the same, and follows as
 * soon as the app is loaded. It sets up the selected country.
 */
export function EarlyCountryChoice() {
  const [country, setCountry] = useState(earlyCountry);
  return (
    <LocaleFrame setting="country" country={country}>
      <CountryChoice
        selected={country}
        isWaiting
        onChoose={newCountry => {
          setEarlyCountry(newCountry);
          setCountry(newCountry);
        }}
      />
    </LocaleFrame>
  );
}
