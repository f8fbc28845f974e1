import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { addBullet } from '@/base/texts/addBullet';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Section } from '@/components/screen/Section';
import type { ClinicPackageDetails } from '../../data/types';

/** The number of examinations that are shown until the user asks for all. */
const INITIAL_COUNT = 6;

/** The list of examinations in a package. */
export function Contents({ offer }: { offer: ClinicPackageDetails }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [showsAll, setShowsAll] = useState(false);
  const { packageContents = [], packageContentSize: count = packageContents.length } = offer;
  const isShortened = !showsAll && packageContents.length > INITIAL_COUNT;
  return (
    <Section
      title={t('PackageDetails.packageIncludes')}
      note={t('HealthCard.services', { count })}
      noteID="package_content_size_"
    >
      {packageContents.slice(0, isShortened ? INITIAL_COUNT : undefined).map(({ services }, index) => (
        <Text key={index} style={styles.row} {...renderAutomationIDs('services')}>
          {addBullet(services)}
        </Text>
      ))}
      {isShortened && (
        <Press
          itemName={t('PackageDetails.packageIncludes')}
          onPress={() => setShowsAll(true)}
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
