import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { PointsEarned } from '@/components/money/PointsEarned';
import { appConfigSelector } from '@/server/configuration/appConfig';

interface Props {
  /** In whole minor units. */
  amount?: number;
  /**
   * The points for each unit of the price, if the configuration doesn't contain them. Without this value the usual
   * number applies.
   */
  defaultRate?: number;
}

/** The points that a booking earns. */
export function PointsLine({ amount = 0, defaultRate }: Props) {
  const perUnit = configValue(useSelector(appConfigSelector), 'secure_points', defaultRate);
  return <PointsEarned points={Math.floor(Math.round(amount * perUnit) / 100)} />;
}
