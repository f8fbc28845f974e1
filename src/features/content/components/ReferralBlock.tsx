import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { referralEligibilitySelector } from '@/features/loyalty/data/referrals';
import { ReferralBanner } from '@/features/loyalty/shared/ReferralBanner';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** Asks the user to invite friends. It is hidden from users who can't. */
export function ReferralBlock({ data }: BlockProps) {
  const isEnabled = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_APP_REFERRAL,
    keys: [FLAG_KEYS.REFERRAL_ENABLED],
  });
  const isEligible = useSelector(referralEligibilitySelector());
  if (!isEnabled || !isEligible) return null;
  return (
    <ReferralBanner
      renderFrame={banner => (
        <BlockFrame data={data}>
          <View style={styles.banner}>{banner}</View>
        </BlockFrame>
      )}
    />
  );
}

const styles = StyleSheet.create({ banner: { marginHorizontal: 16 } });
