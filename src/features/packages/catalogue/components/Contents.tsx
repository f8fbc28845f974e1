import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Section } from '@/components/screen/Section';
import type { ClinicPackageDetails } from '../../data/types';

/** So many are shown until somebody asks for all. */
const FIRST = 6;

/** What is examined. */
export function Contents({ offer }: { offer: ClinicPackageDetails }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isWhole, setIsWhole] = useState(false);
  const { packageContents = [], packageContentSize: count = packageContents.length } = offer;
  const isCut = !isWhole && packageContents.length > FIRST;
  return (
    <Section
      title={t('PackageDetails.packageIncludes')}
      note={t('HealthCard.services', { count })}
      noteID="package_content_size_"
    >
      {packageContents.slice(0, isCut ? FIRST : undefined).map(({ services }, index) => (
        <Text key={index} style={styles.row} {...renderAutomationIDs('services')}>{`•  ${services}`}</Text>
      ))}
      {isCut && (
        <Press
          itemName={t('PackageDetails.packageIncludes')}
          onPress={() => setIsWhole(true)}
          pressedOpacity={0.6}
          style={styles.more}
        >
          <Text style={styles.moreText}>{t('PackageDetails.all')}</Text>
        </Press>
      )}
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { ...typography.subhead_regular, color: text.text_body },
    more: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
    moreText: { ...typography.content_bold, color: text.action },
  });
