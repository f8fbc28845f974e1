import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { DetailedVisit } from '../logic/bookedServices';
import { isOver } from '../logic/homecareVisits';

/** What its patient has to know before a visit: how to prepare, and that it is the first of several. */
export function BeforeVisit({ visit }: { visit: DetailedVisit }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { bookedservices, sessions = 1, status } = visit;
  if (isOver(status?.toUpperCase())) return null;
  const ways = new Set(
    bookedservices
      .flatMap(({ itemDetails, packageData }) => [itemDetails?.prerequisites, packageData?.prerequisites])
      .filter(Boolean),
  );
  const packages = new Set(
    bookedservices.map(({ packageName, packageData }) => packageName || packageData?.name).filter(Boolean),
  );
  // Beside other services, only what belongs to the package is done again.
  const repeated = bookedservices.length > 1 && packages.size === 1 && [...packages][0];
  return (
    <>
      {ways.size > 0 && (
        <View style={styles.prepare}>
          <Text style={styles.title}>{t('Services.servicePrerequisites')}</Text>
          {[...ways].map(way => (
            <Text key={way} style={styles.text}>
              {way}
            </Text>
          ))}
        </View>
      )}
      {sessions > 1 && (
        <View>
          {!!repeated && <Text style={styles.title}>{repeated}</Text>}
          <Text style={styles.text}>{t('CareVisit.firstOf', { count: sessions })}</Text>
        </View>
      )}
    </>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    prepare: { gap: 4, padding: 12, borderRadius: 8, backgroundColor: surface.surface_primary_lighter },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_heading },
  });
