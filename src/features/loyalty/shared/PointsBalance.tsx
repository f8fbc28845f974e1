import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { ProfileImages } from '@/base/pictures/profileImages';
import { signedInAccount } from '@/base/store/patient';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { PointsValue } from '../components/PointsValue';
import { readBalance } from '../data/balance';

/** The points of a member of the programme, and their value. Hidden for everybody else. */
export function PointsBalance() {
  const { surface } = useTokenizedTheme();
  const balance = useSelector(serviceDataReducerSelector).secureDetails;
  const { userId } = useSelector(signedInAccount);
  // A purchase changes the points. If reading them fails, the stored balance stays.
  useOnReturn(() => void (userId && readBalance(userId).catch(() => {})));
  if (balance?.availablePoints == null) return null;
  return (
    // This looks like the address line above, so that it's legible in both themes.
    <View style={[styles.line, { backgroundColor: surface.surface_card }]}>
      <Graphic source={ProfileImages.POINTS} style={styles.icon} />
      <PointsValue balance={balance} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    minHeight: 36,
    marginTop: 4,
    paddingHorizontal: 12,
    borderRadius: 18,
  },
  icon: { width: 18, height: 18 },
});
