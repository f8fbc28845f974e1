import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { addBullet } from '@/base/texts/addBullet';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Carousel } from '@/components/carousel/Carousel';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { Section } from '@/components/screen/Section';
import { ShareIcon } from '@/components/status/ShareIcon';
import { ClinicCard } from '../../components/ClinicCard';
import type { CareviaFacility, CareviaPackage } from '../../data/types';
import { picturesOf } from '../../logic/pictureOf';

interface Props {
  offer: CareviaPackage;
  clinics: readonly CareviaFacility[];
  clinic?: CareviaFacility;
  onChoose: (clinic: CareviaFacility) => void;
  onShare: () => void;
}

const availabilityTexts = {
  clinic: 'PartnerPackage.atClinic',
  home: 'PartnerPackage.atHome',
  both: 'PartnerPackage.both',
} as const;

/** The details of one of the partner's packages, for users who haven't booked it yet. */
export function PartnerBody({ offer, clinics, clinic, onChoose, onShare }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { name = '', category, duration, sub_services: services = [] } = offer;
  const availabilityText = availabilityTexts[offer.service_available_at as keyof typeof availabilityTexts];
  // Without pictures, the carousel shows the logo.
  const pictures = picturesOf(offer);
  return (
    <View>
      <View>
        <Carousel
          items={pictures.length ? pictures : ['']}
          label={name}
          renderSlide={url => (
            <ProgressiveImage
              source={{ uri: url && fastly(url, { height: 500 }) }}
              resizeMode="contain"
              style={styles.picture}
            />
          )}
        />
        <ShareIcon onShare={onShare} />
      </View>
      <View style={styles.parts}>
        <View style={styles.head}>
          {!!category && <Text style={styles.fact}>{category}</Text>}
          <Text accessibilityRole="header" style={styles.name}>
            {preventLineBreaks(name)}
          </Text>
          {!!availabilityText && <Text style={styles.fact}>{t(availabilityText)}</Text>}
          {!!duration && <Text style={styles.fact}>{t('PartnerPackage.minutes', { count: duration })}</Text>}
        </View>
        {services.length > 0 && (
          <Section
            title={t('PackageDetails.packageIncludes')}
            note={t('HealthCard.services', { count: services.length })}
          >
            {services.map((service, index) => (
              <Text key={index} style={styles.row}>
                {addBullet(service.name)}
              </Text>
            ))}
          </Section>
        )}
        {clinics.length > 0 && (
          <Section title={t('Services.availableIn', { count: clinics.length })}>
            <RadioGroup accessibilityLabel={t('Services.selectClinic')} style={styles.clinics}>
              {clinics.map(item => (
                <ClinicCard
                  key={item.id}
                  clinic={item}
                  picture={item.image}
                  isSelected={item.id === clinic?.id}
                  onPress={() => onChoose(item)}
                />
              ))}
            </RadioGroup>
          </Section>
        )}
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    picture: { width: '100%', height: 240 },
    parts: { gap: 24, padding: 16 },
    head: { gap: 4 },
    name: { ...typography.large_title_bold, color: text.text_heading },
    fact: { ...typography.content_semibold, color: text.text_body },
    row: { ...typography.subhead_regular, color: text.text_body },
    clinics: { gap: 12 },
  });
