import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import type { RootState } from '@/base/store/state';
import { languageInUse, useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { useGlucoseConfig } from '../../logic/bandsShown';
import { cards } from '../logic/cards';
import { useViewChoice } from '../logic/useViewChoice';

/** Puts cards of the dashboard away, and back. */
export function Customize() {
  const t = useText();
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  const { view, choose } = useViewChoice(userId);
  const { customizeText = {}, customizeTextAr } = useGlucoseConfig();
  const names = (languageInUse() === 'ar' && customizeTextAr) || customizeText;
  return (
    <Screen
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={t('HealthProfileOnboarding.configHeader')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      <View style={styles.rows}>
        {Object.values(cards).map(({ key, title }) => (
          <SwitchRow
            key={key}
            label={names[key] ?? t(title)}
            isOn={view[key] !== false}
            onChange={isOn => choose(key, isOn)}
          />
        ))}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({ rows: { gap: 4 } });
