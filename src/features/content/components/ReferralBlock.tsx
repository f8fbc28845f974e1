import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { referralEligibilitySelector } from '@/features/loyalty/data/referrals';
import { ReferralBanner } from '@/features/loyalty/shared/ReferralBanner';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** Invites those who may invite friends to do so. */
export function ReferralBlock({ data }: BlockProps) {
  const isOpen = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_APP_REFERRAL,
    keys: [FLAG_KEYS.REFERRAL_ENABLED],
  });
  const isEligible = useSelector(referralEligibilitySelector());
  if (!isOpen || !isEligible) return null;
  return (
    <ReferralBanner
      frame={banner => (
        <BlockFrame data={data}>
          <View style={styles.banner}>{banner}</View>
        </BlockFrame>
      )}
    />
  );
}

const styles = StyleSheet.create({ banner: { marginHorizontal: 16 } });
