import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { ProfileImages } from '@/base/pictures/profileImages';
import { signedInAccount } from '@/base/store/patient';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { Worth } from '../components/Worth';
import { readBalance } from '../data/balance';

/** The points that a member of the programme has collected, and what they are worth. Others see nothing of it. */
export function PointsBalance() {
  const { surface } = useTokenizedTheme();
  const balance = useSelector(serviceDataReducerSelector).secureDetails;
  const { userId } = useSelector(signedInAccount);
  // Paying collects points, and spends them. What was read last stays when it fails.
  useOnReturn(() => void (userId && readBalance(userId).catch(() => {})));
  if (balance?.availablePoints == null) return null;
  return (
    // As the line with the address above it: legible by day and by night.
    <View style={[styles.line, { backgroundColor: surface.surface_card }]}>
      <Graphic source={ProfileImages.POINTS} style={styles.icon} />
      <Worth balance={balance} />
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
