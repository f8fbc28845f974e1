import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { ClinicContactButtons } from '@/features/doctors/shared/ClinicContactButtons';
import { useBookingDateText } from '../logic/useBookingDateText';

interface Props {
  offer: { name?: string; imageMobile?: string; packageContentSize?: number; currency?: string };
  /** For a booked package, on screens that don't show the date anywhere else. */
  bookedAt?: string;
  /** For screens without a price summary. */
  price?: number;
  /** The clinic of the package, with its phone number and location. */
  clinic?: { name?: string; contact?: string; latLong?: string };
  isAtHome?: boolean;
  /** Called when the user presses the clinic's phone number. */
  onCall?: () => void;
}

/** The package, and where it takes place. */
export function PackageCard({ offer, bookedAt, price, clinic, isAtHome, onCall }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { packageContentSize: count = 0 } = offer;
  const bookingDate = useBookingDateText(bookedAt);
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Graphic source={offer.imageMobile} resizeMode="cover" style={styles.picture} />
        <View style={styles.texts}>
          <Text style={styles.name}>{preventLineBreaks(offer.name)}</Text>
          {count > 0 && <Text style={styles.fact}>{t('HealthCard.services', { count })}</Text>}
          {!!bookingDate && <Text style={styles.fact}>{bookingDate}</Text>}
          {price !== undefined && <Price amount={price} currency={offer.currency} />}
        </View>
      </View>
      {!!isAtHome && <Text style={styles.home}>{t('PackageCheckout.homesampleCollection')}</Text>}
      {!!clinic?.name && !isAtHome && (
        <>
          <Text style={styles.clinic}>{clinic.name}</Text>
          <ClinicContactButtons
            name={clinic.name}
            contact={{ contactNumber: clinic.contact }}
            location={clinic.latLong}
            onCall={onCall}
            ids={{ location: AutomationIds.PACKAGES.LOCATION_ICON }}
          />
        </>
      )}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    picture: { width: 72, height: 72, borderRadius: 8 },
    texts: { flex: 1, gap: 4 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    fact: { ...typography.content_regular, color: text.text_body },
    clinic: { ...typography.content_semibold, color: text.text_heading },
    home: { ...typography.content_semibold, color: text.text_highlight_primary },
  });
