import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';

// The settings of the round gauges on pages outside this repository. Our own pages use `Scale`.

/** For values in this range, the pointer is turned by `offset` degrees, and moved by `left` and `top`. */
interface GaugeCondition {
  range: [from: number, to: number];
  offset: number;
  left: number;
  top: number;
  color?: string;
  /** Represents all values of a range without an upper limit. */
  value?: number;
}

const row = (range: GaugeCondition['range'], offset: number, left: number, top: number): GaugeCondition => ({
  range,
  offset,
  left,
  top,
});

/** @public `isFromDetails` is true on the page of the readings, where the gauge is larger than on a card. */
export function bmiIndexConditions({
  theme: { colors } = legacyTheme,
  isFromDetails = false,
}: { theme?: Pick<LegacyTheme, 'colors'>; isFromDetails?: boolean } = {}): GaugeCondition[] {
  const bySize = (large: number, small: number) => (isFromDetails ? large : small);
  return [
    { ...row([0, 18.4], -44, bySize(24, 26), 26), color: colors.bmiLow },
    { ...row([18.5, 24.9], -20, 24, 26), color: colors.bmiModerate },
    { ...row([25, 29.9], 0, 24, bySize(24, 26)), color: colors.bmiHigh },
    { ...row([30, 34.9], 40, 24, bySize(22, 24)), color: colors.bmiVeryHigh },
    { ...row([35, 39.9], 65, 26, bySize(22, 24)), color: colors.bmiExtreme },
    { ...row([40, Infinity], 100, bySize(35, 28), bySize(26, 22)), color: colors.bmiRisk, value: 40 },
  ];
}

/** @public */
export const hba1cConditions = (): GaugeCondition[] => [
  row([0, 0.5], -44, 26, 26),
  row([0.6, 3], -20, 24, 26),
  row([3, 5.7], 0, 22, 26),
  row([5.8, 6], 25, 22, 24),
  row([6.1, 6.2], 45, 24, 23),
  row([6.3, 6.4], 66, 24, 22),
  row([6.5, 8], 88, 26, 22),
  row([8.1, 12], 105, 28, 22),
  { ...row([12.1, Infinity], 120, 30, 25), value: 15 },
];
