/*
 * Lays out the details of one package from top to bottom, as pure display of its props.
 * PackageDetails spreads the result of readPackageWithClinics into them, so clinics that couldn't
 * be read arrive as a missing `clinics`. The default turns that into an empty list, and the
 * section then disappears together with its title, just as it does when no clinic offers the
 * package.
 */
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { Section } from '@/components/screen/Section';
import { ClinicCard } from '../../components/ClinicCard';
import { ExpiryBadge } from '../../components/ExpiryBadge';
import { Instructions } from '../../components/Instructions';
import type { ClinicPackageDetails, PackageFacility } from '../../data/types';
import { Contents } from './Contents';
import { HowItWorks } from './HowItWorks';

interface Props {
  offer: ClinicPackageDetails;
  /** The nearest clinics that offer the package. */
  clinics?: readonly PackageFacility[];
}

/** The details of a package, for users who haven't bought it yet. */
export function OfferBody({ offer, clinics = [] }: Props) {
  // Both hooks run on each render, before any markup is built, because the labels and the styles
  // depend on them.
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The `!!` matters in front of `&&`: a bare empty string would be rendered as it is, and React
  // Native can't show text outside a Text. A missing flag hides its line.
  return (
    <View>
      <Graphic source={offer.imageMobile} resizeMode="cover" style={styles.picture} />
      <View style={styles.parts}>
        <View style={styles.head}>
          <Text accessibilityRole="header" style={styles.name}>
            {preventLineBreaks(offer.name)}
          </Text>
          {!!offer.isHomeSampleCollectionAllowed && <Text style={styles.fact}>{t('HealthCard.home')}</Text>}
          {!!offer.isPellioExclusive && <Text style={styles.fact}>{t('HealthCard.exclusive')}</Text>}
          <ExpiryBadge packageExpiryDate={offer.packageExpiryDate} />
        </View>
        <Contents offer={offer} />
        <Instructions {...offer} />
        {clinics.length > 0 && (
          <Section title={t('PackageDetails.where')}>
            {clinics.map(clinic => (
              <ClinicCard key={clinic.id} clinic={clinic} picture={clinic.facilityImageMobile?.[0]} />
            ))}
          </Section>
        )}
        <HowItWorks />
      </View>
    </View>
  );
}

/**
 * A function instead of a constant, because the fonts and colours come from the theme, which is
 * known only while rendering.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    picture: { width: '100%', height: 200 },
    parts: { gap: 24, padding: 16 },
    head: { gap: 4 },
    name: { ...typography.large_title_bold, color: text.text_heading },
    fact: { ...typography.content_semibold, color: text.text_body },
  });
