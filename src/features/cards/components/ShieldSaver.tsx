import { StyleSheet, Text } from 'react-native';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

/** An additional offer of the insurance company, which opens on the company's own page. */
export function ShieldSaver({ offer, address }: { offer: string; address: string }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityRole="link"
      disabled={!address}
      onPress={() => void openWebAddress(address)}
      pressedOpacity={0.6}
      style={styles.strip}
    >
      <Text style={styles.text}>{offer}</Text>
      {!!address && (
        <Graphic
          source={InsuranceImages.INSURANCE_RIGHT_ICON}
          style={[styles.arrow, isRTL() && styles.mirrored]}
        />
      )}
    </Press>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    strip: {
      minHeight: 44,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      marginTop: 12,
      paddingHorizontal: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_primary_lighter,
    },
    text: { ...typography.footer_medium, flex: 1, color: text.text_heading },
    arrow: { width: 16, height: 16 },
    mirrored: { transform: [{ scaleX: -1 }] },
  });
