import { View } from 'react-native';
import { GA_MORE } from '@/base/analytics/names/homeEvents';
import { SecurePoints } from '@/features/loyalty/shared/SecurePoints';

/** The points of whoever has signed in. */
export const PointsRow = () => (
  <View style={{ marginHorizontal: 16, marginTop: 16 }}>
    <SecurePoints screenName="more_menu" location={GA_MORE.BOTTOM_SHEET} />
  </View>
);
