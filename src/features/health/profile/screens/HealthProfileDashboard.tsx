/*
 * Shows the health cards of the signed-in account, or `GuestHealth` if nobody is signed in.
 * Signed-in users can reach the customize screen in two ways, through the gear in the header and
 * through the hint below the cards, and both use the same handler.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { CustomizeHint } from '../components/CustomizeHint';
import { GuestHealth } from '../components/GuestHealth';
import { HealthCards } from '../components/HealthCards';

/** The health profile of a patient, with the latest data of each part. */
export function HealthProfileDashboard() {
  const t = useText();
  const { navigate } = useNavigation();
  // An account without a user id counts as a guest. This decides about the content and the gear
  // together, so guests aren't offered a screen that sorts cards they don't see.
  const isGuest = !useSelector(signedInAccount).userId;
  // Shared by the header and `CustomizeHint`, so both lead to the same place.
  const customize = () => navigate('HealthProfileCustomize');
  return (
    <Screen
      style={styles.page}
      header={
        <HeaderWithIcons
          headerTitle={t('HealthProfileOnboarding.title')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightImage1={!isGuest && ProfileImages.GEAR_ICON}
          rightImage1Label={t('HealthProfileOnboarding.configHeader')}
          rightImage1OnClick={customize}
        />
      }
    >
      {isGuest ? (
        <GuestHealth />
      ) : (
        <>
          <HealthCards />
          <CustomizeHint onCustomize={customize} />
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { gap: 16 } });
