import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { RenderHTML } from '@/components/html/RenderHTML';
import type { Coupon } from '../../data/checkout';
import { openCatalogueLink } from '../../shared/openCatalogueLink';

interface Props {
  coupon: Coupon;
  isActing: boolean;
  onApply: () => void;
  /** It leads elsewhere. */
  onLeave: () => void;
}

/** What a coupon gives, for what, and why it doesn't fit if it doesn't. */
export function CouponCard({ coupon, isActing, onApply, onLeave }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const tokens = useTokenizedTheme();
  const styles = Styles(tokens);
  const { title, subTitle, fullDescription, isApplicable, errorMessage, deepLinkUrlApp: link } = coupon;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text style={styles.code}>{title}</Text>
          <Text style={styles.text}>{subTitle}</Text>
        </View>
        {isApplicable && (
          <ThemedTransparentButton
            theme={theme}
            title={t('EPharmacyCheckout.applyCouponCodeCamelCaseBtn')}
            disabled={isActing}
            onPress={onApply}
            buttonStyle={styles.button}
          />
        )}
      </View>
      {!isApplicable && !!errorMessage && <Text style={styles.reason}>{errorMessage}</Text>}
      {!!fullDescription && <RenderHTML theme={tokens} text={fullDescription} />}
      {!!link && (
        <ThemedTransparentButton
          theme={theme}
          title={coupon.deepLinkText || t('EPharmacyCheckout.ViewEligibleProducts')}
          onPress={() => {
            onLeave();
            openCatalogueLink(link);
          }}
          buttonStyle={styles.link}
        />
      )}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    code: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    reason: { ...typography.content_semibold, color: text.caution_action },
    button: { minHeight: 44 },
    link: { minHeight: 44, alignSelf: 'flex-start' },
  });
