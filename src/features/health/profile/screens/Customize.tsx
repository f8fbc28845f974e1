/*
 * Lists the dashboard cards with a switch to show or hide each one and an arrow to move it up. The
 * order comes from the Redux store and goes back there as a whole new list, which renders the rows
 * again. Visibility goes through `useViewChoice` instead, for the signed-in account. Both take
 * effect at once, so there is no save button.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { signedInAccount } from '@/base/store/patient';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { currentLanguage, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DIMMED_OPACITY, Press } from '@/components/buttons/Press';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { useGlucoseConfig } from '../../logic/readingDisplay';
import { cards, sortCards, moveUp } from '../logic/cards';
import { useViewChoice } from '../logic/useViewChoice';

const { setHealthCardOrder } = userPreferencesCreators;

/** Hides, shows and sorts the cards of the dashboard. */
export function Customize() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userId } = useSelector(signedInAccount);
  // The stored order passes through `sortCards` before use, and `moveUp` below starts from this
  // sorted list, so a move matches what the user sees.
  const order = sortCards(useSelector((state: RootState) => state.userReducer.healthCardOrder));
  // `isShown(key) !== false` below counts a card without a stored choice as shown: only an
  // explicit `false` turns the switch off.
  const { isShown, choose } = useViewChoice(userId);
  // The default keeps the lookup of `names[key]` from failing if the config has no names.
  const { customizeText = {}, customizeTextAr } = useGlucoseConfig();
  // In Arabic without Arabic names, the general names from the config are used, ahead of the
  // translated titles.
  const names = (currentLanguage() === 'ar' && customizeTextAr) || customizeText;
  return (
    <Screen
      header={
        <HeaderWithIcons
          headerTitle={t('HealthProfileOnboarding.configHeader')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      <View style={styles.rows}>
        {order.map((kind, index) => {
          // `kind` identifies a card in the order, `key` in the visibility choices and the
          // configured names. Don't swap them.
          const { key, title } = cards[kind];
          // Only a missing name falls back to the translated title.
          const name = names[key] ?? t(title);
          // The first row has index 0, so `!index` disables and dims its arrow: it can't move any
          // higher.
          return (
            <View key={kind} style={styles.row}>
              <View style={styles.choice}>
                <SwitchRow label={name} isOn={isShown(key) !== false} onChange={isOn => choose(key, isOn)} />
              </View>
              <Press
                aria-label={t('HealthProfileOnboarding.moveUp', { name })}
                disabled={!index}
                onPress={() => store.dispatch(setHealthCardOrder(moveUp(order, kind)))}
                pressedOpacity={DIMMED_OPACITY}
                style={[styles.arrow, !index && { opacity: DIMMED_OPACITY }]}
              >
                <Graphic source={CommonImages.ARROW_UP_GREY} style={styles.icon} />
              </Press>
            </View>
          );
        })}
      </View>
    </Screen>
  );
}

/**
 * A radius of 20, half of the 40 by 40 button, makes the arrow's border a circle.
 */
const Styles = ({ border }: TokenizedTheme) =>
  StyleSheet.create({
    rows: { gap: 4 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    choice: { flex: 1 },
    arrow: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 20,
      borderColor: border.border_default,
    },
    icon: { width: 20, height: 20 },
  });
