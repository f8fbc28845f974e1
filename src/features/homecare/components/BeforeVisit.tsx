import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { DetailedVisit } from '../logic/bookedServices';
import { isOver } from '../logic/homecareVisits';

/** What the patient has to know before a visit: how to prepare, and whether more sessions follow. */
export function BeforeVisit({ visit }: { visit: DetailedVisit }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { bookedservices, sessions = 1, status } = visit;
  if (isOver(status?.toUpperCase())) return null;
  const preparations = new Set(
    bookedservices
      .flatMap(({ itemDetails, packageData }) => [itemDetails?.prerequisites, packageData?.prerequisites])
      .filter(Boolean),
  );
  const packages = new Set(
    bookedservices.map(({ packageName, packageData }) => packageName || packageData?.name).filter(Boolean),
  );
  // If other services are done too, only those of the package are repeated.
  const repeated = bookedservices.length > 1 && packages.size === 1 && [...packages][0];
  return (
    <>
      {preparations.size > 0 && (
        <View style={styles.prepare}>
          <Text style={styles.title}>{t('Services.servicePrerequisites')}</Text>
          {[...preparations].map(preparation => (
            <Text key={preparation} style={styles.text}>
              {preventLineBreaks(preparation)}
            </Text>
          ))}
        </View>
      )}
      {sessions > 1 && (
        <View>
          {!!repeated && <Text style={styles.title}>{preventLineBreaks(repeated)}</Text>}
          <Text style={styles.text}>{t('CareVisit.oneOf', { count: sessions })}</Text>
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
