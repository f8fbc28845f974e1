import { StyleSheet, View } from 'react-native';
import { ReferralBanner } from '@/features/loyalty/shared/ReferralBanner';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** Invites to recommend the application to friends. */
export const ReferralBlock = ({ data }: BlockProps) => (
  <ReferralBanner
    frame={banner => (
      <BlockFrame data={data}>
        <View style={styles.banner}>{banner}</View>
      </BlockFrame>
    )}
  />
);

const styles = StyleSheet.create({ banner: { marginHorizontal: 16 } });
