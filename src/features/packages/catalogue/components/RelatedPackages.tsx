/*
 * Shows packages related to the one on screen, under a title. The ids come from the parent:
 * `packageId` selects the packages, and `profileId` is passed on to the row.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ForPatient } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { PackageRow } from '../../shared/PackageRow';
import { usePackages } from '../../shared/usePackages';

/**
 * Serves as both the screen name and the referrer in the analytics of the row.
 */
const referrerPage = 'package detail';

/** A row of similar packages. Hidden if there are none. */
export function RelatedPackages({ packageId, profileId }: ForPatient & { packageId: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const packages = usePackages({ relatedTo: packageId });
  // An empty result removes the title too. This return has to stay below the hooks, since React
  // needs the same hooks in each render.
  if (!packages.length) return null;
  const section = t('PackageDetails.related');
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {section}
      </Text>
      <PackageRow
        packages={packages}
        profileId={profileId}
        analyticsContext={{ section, screenName: referrerPage, pageType: 'package page', referrerPage }}
      />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    title: { ...typography.subhead_bold, paddingHorizontal: 16, color: text.text_heading },
  });
