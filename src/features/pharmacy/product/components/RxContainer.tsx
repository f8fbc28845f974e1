import ClipboardPlus from 'lucide-react-native/icons/clipboard-plus';
import { StyleSheet, Text, View } from 'react-native';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { ConsultationOffer } from '../../components/ConsultationOffer';

const prescriptionIcon = lineIcon(ClipboardPlus);

interface Props {
  skuId: string;
  /** One of our doctors can prescribe the product in a video visit. */
  isShowConsultNow?: boolean;
}

/** Explains that a product needs a prescription, and how the buyer can get one. */
export function RxContainer({ skuId, isShowConsultNow = false }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.box}>
      <View style={styles.band}>
        <Graphic source={prescriptionIcon} style={styles.icon} />
        <View style={styles.texts}>
          <Text style={styles.title}>{t('rx.pdpRxContainerTitle')}</Text>
          <Text style={styles.text}>{t('rx.pdpRxContainerSubTitle')}</Text>
        </View>
      </View>
      {!!isShowConsultNow && (
        <ConsultationOffer itemIds={String(skuId)} referrerPage={GA_VELMO_HOME.EPharmacy_PRODUCT_DETAILS} />
      )}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { overflow: 'hidden', borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    band: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      backgroundColor: surface.surface_Rx_required,
    },
    icon: { width: 24, height: 24, tintColor: text.text_heading },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
