import { StyleSheet, Text, View } from 'react-native';
import { isPackage } from '@/base/helpers/homecareNeeds';
import { addBullet } from '@/base/texts/addBullet';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useToday } from '@/components/booking/useToday';
import { RenderHTML } from '@/components/html/RenderHTML';
import { InViewPort } from '@/components/visibility/InViewPort';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { PointsLine } from '../../components/PointsLine';
import type { HomecareDetails } from '../../data/services';
import { nextTimeText } from '../../logic/nextTimeText';
import { highlightsOf } from '../logic/highlights';
import { ServicePictures } from './ServicePictures';
import { ServicePrice } from './ServicePrice';

interface Props {
  service: HomecareDetails;
  routeName: string;
  /** Called when the price becomes visible or hidden. */
  onSeePrice: (isSeen: boolean) => void;
  onShare: () => void;
}

/** All information about a service that the patient needs before booking it. */
export function ServiceBody({ service, routeName, onSeePrice, onShare }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const today = useToday();
  const { name, price, services = [], shortDescription, loyaltyPoints } = service;
  const amount = toMinorUnits(price?.salesPrice || price?.originalPrice);
  const text = isPackage(service) ? service.description : service.longDescription;
  const renderHeading = (title: string) => (
    <Text accessibilityRole="header" style={styles.heading}>
      {title}
    </Text>
  );
  return (
    <View style={styles.page}>
      <ServicePictures service={service} routeName={routeName} onShare={onShare} />
      <View style={styles.part}>
        <Text accessibilityRole="header" style={styles.name}>
          {preventLineBreaks(name)}
        </Text>
        {!!service.serviceable && <Text style={styles.next}>{nextTimeText(service, today)}</Text>}
        {!!amount && (
          <InViewPort delay={400} onChange={onSeePrice}>
            <ServicePrice price={price} />
            <Text style={styles.fact}>{t('ServiceAndPackage.priceSubTxt')}</Text>
          </InViewPort>
        )}
        {!loyaltyPoints && <PointsLine amount={amount} />}
      </View>
      <View style={styles.part}>
        {renderHeading(t('ServicePage.atAGlance'))}
        {highlightsOf(service, t).map(row => (
          <View key={row.title} accessible style={styles.row}>
            <Text style={styles.rowTitle}>{row.title}</Text>
            <Text style={styles.rowText}>{row.text}</Text>
          </View>
        ))}
      </View>
      {!!(shortDescription || text) && (
        <View style={styles.part}>
          {renderHeading(t('ServicePage.about'))}
          {!!shortDescription && <RenderHTML text={shortDescription} />}
          {!!text && <RenderHTML text={text} />}
        </View>
      )}
      {services.length > 0 && (
        <View style={styles.part}>
          {renderHeading(t('Services.servicesIncluded'))}
          {services.map((includedService, index) => (
            <Text key={index} style={styles.inner}>
              {addBullet(includedService.name)}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 24, paddingBottom: 24 },
    part: { gap: 8, paddingHorizontal: 16 },
    name: { ...typography.large_title_bold, color: text.text_heading },
    next: { ...typography.content_semibold, color: text.text_body },
    heading: { ...typography.headline_bold, color: text.text_heading },
    fact: { ...typography.footer_medium, color: text.text_body },
    row: {
      flexDirection: 'row',
      gap: 16,
      paddingVertical: 8,
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    rowTitle: { ...typography.content_semibold, flex: 2, color: text.text_body },
    rowText: { ...typography.content_semibold, flex: 3, color: text.text_heading },
    inner: { ...typography.subhead_regular, color: text.text_body },
  });
