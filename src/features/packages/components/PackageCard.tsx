import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { ReachClinic } from '@/features/doctors/shared/ReachClinic';
import { useBookedOn } from '../logic/useBookedOn';

interface Props {
  offer: { name?: string; imageMobile?: string; packageContentSize?: number; currency?: string };
  /** For a booked package whose page doesn't say it elsewhere. */
  bookedAt?: string;
  /** Shown on pages without a summary. */
  price?: number;
  /** Where it is to be had, and the ways to reach it. */
  clinic?: { name?: string; contact?: string; latLong?: string };
  isAtHome?: boolean;
  /** Called when somebody presses the clinic's number. */
  onCall?: () => void;
}

/** Which package is bought, and where it is to be had. */
export function PackageCard({ offer, bookedAt, price, clinic, isAtHome, onCall }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { packageContentSize: count = 0 } = offer;
  const bookedOn = useBookedOn(bookedAt);
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Graphic source={offer.imageMobile} resizeMode="cover" style={styles.picture} />
        <View style={styles.texts}>
          <Text style={styles.name}>{offer.name}</Text>
          {count > 0 && <Text style={styles.fact}>{t('HealthCard.services', { count })}</Text>}
          {!!bookedOn && <Text style={styles.fact}>{bookedOn}</Text>}
          {price !== undefined && <Price amount={price} currency={offer.currency} />}
        </View>
      </View>
      {isAtHome && <Text style={styles.home}>{t('PackageCheckout.homesampleCollection')}</Text>}
      {!!clinic?.name && !isAtHome && (
        <>
          <Text style={styles.clinic}>{clinic.name}</Text>
          <ReachClinic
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
