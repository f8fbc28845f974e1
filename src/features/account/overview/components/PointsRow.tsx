import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_MORE, GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { accountHolderId } from '@/base/store/patient';
import { SecurePoints } from '@/features/loyalty/shared/SecurePoints';

/** The points of a signed-in user. Guests don't see this row, even if the editors have added it for everybody. */
export function PointsRow() {
  if (!useSelector(accountHolderId)) return null;
  return (
    <View style={{ marginHorizontal: 16, marginTop: 16 }}>
      <SecurePoints screenName={GA_VELMO_HOME.MORE_MENU} location={GA_MORE.BOTTOM_SHEET} />
    </View>
  );
}
