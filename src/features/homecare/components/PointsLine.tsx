import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { PointsEarned } from '@/components/money/PointsEarned';
import { appConfigSelector } from '@/server/configuration/appConfig';

/** The points that a booking earns. `amount` is in whole minor units. */
export function PointsLine({ amount = 0 }: { amount?: number }) {
  const perUnit = configValue(useSelector(appConfigSelector), 'secure_points');
  return <PointsEarned points={Math.floor(Math.round(amount * perUnit) / 100)} />;
}
