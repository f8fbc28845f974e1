import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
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

const places = {
  clinic: 'PartnerPackage.atClinic',
  home: 'PartnerPackage.atHome',
  both: 'PartnerPackage.both',
} as const;

/** All that there is to know of a package of the partner's before one books it. */
export function PartnerBody({ offer, clinics, clinic, onChoose, onShare }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { name = '', category, duration, sub_services: services = [] } = offer;
  const where = places[offer.service_available_at as keyof typeof places];
  // Without any the logo stands in their place.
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
              resizeMode="cover"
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
            {name}
          </Text>
          {!!where && <Text style={styles.fact}>{t(where)}</Text>}
          {!!duration && <Text style={styles.fact}>{t('PartnerPackage.minutes', { count: duration })}</Text>}
        </View>
        {services.length > 0 && (
          <Section
            title={t('PackageDetails.packageIncludes')}
            note={t('HealthCard.services', { count: services.length })}
          >
            {services.map((service, index) => (
              <Text key={index} style={styles.row}>{`•  ${service.name ?? ''}`}</Text>
            ))}
          </Section>
        )}
        {clinics.length > 0 && (
          <Section title={t('Services.availableIn', { count: clinics.length })}>
            <RadioGroup accessibilityLabel={t('Services.selectClinic')} style={styles.clinics}>
              {clinics.map(one => (
                <ClinicCard
                  key={one.id}
                  clinic={one}
                  picture={one.image}
                  isChosen={one.id === clinic?.id}
                  onPress={() => onChoose(one)}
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
