import { StyleSheet, Text, View } from 'react-native';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Badge } from '@/components/status/Badge';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { SavedAddress } from '../data/addressDetails';
import { addressLine } from '../shared/addressText';

interface Props {
  address: SavedAddress;
  isInUse: boolean;
  onPress: () => void;
}

/** A saved address in a list from which the user chooses the delivery address. */
export function SavedAddressCard({ address, isInUse, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <SensitiveView>
      <Press
        accessibilityRole="radio"
        aria-checked={isInUse}
        onPress={onPress}
        pressedOpacity={0.7}
        style={[styles.card, isInUse && styles.inUse]}
      >
        <View style={styles.head}>
          <Badge text={ADDRESS_TYPES.getLocalized(address.addressType ?? '')} type="GREEN_SUBTLE" />
          <Text numberOfLines={1} style={styles.name}>
            {address.userName}
          </Text>
          {isInUse && <Graphic source={CommonImages.IC_CHECK_BLUE} style={styles.mark} />}
        </View>
        <Text numberOfLines={2} style={styles.details}>
          {addressLine(address)}
        </Text>
      </Press>
    </SensitiveView>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    inUse: { borderColor: border.border_information },
    head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    name: { ...typography.subhead_bold, flex: 1, color: text.text_heading },
    mark: { width: 20, height: 20 },
    details: { ...typography.content_regular, color: text.text_body },
  });
