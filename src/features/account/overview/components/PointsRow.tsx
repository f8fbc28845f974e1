import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_MORE, GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { accountHolderId } from '@/base/store/patient';
import { SecurePoints } from '@/features/loyalty/shared/SecurePoints';

/** The points of whoever has signed in. Guests have none, whatever the editors' template says. */
export function PointsRow() {
  if (!useSelector(accountHolderId)) return null;
  return (
    <View style={{ marginHorizontal: 16, marginTop: 16 }}>
      <SecurePoints screenName={GA_VELMO_HOME.MORE_MENU} location={GA_MORE.BOTTOM_SHEET} />
    </View>
  );
}
