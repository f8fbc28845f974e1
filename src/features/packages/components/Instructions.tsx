import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';
import { Section } from '@/components/screen/Section';
import type { ClinicPackageDetails } from '../data/types';

/**
 * How to prepare for a package, such as not eating before a test. Buyers see this before they buy, and later on the
 * bought package.
 */
export function Instructions({ packageInstruction = [] }: Pick<ClinicPackageDetails, 'packageInstruction'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (!packageInstruction.length) return null;
  return (
    <Section title={t('PackageDetails.packageInstructions')}>
      {packageInstruction.map(({ termsAndConditionsText }, index) => (
        <View key={index} style={styles.advice}>
          <Graphic source={CommonImages.IC_INFO} style={styles.icon} {...renderAutomationIDs('info_image')} />
          <Text style={styles.text} {...renderAutomationIDs('terms_And_Conditions_Text')}>
            {preventLineBreaks(termsAndConditionsText)}
          </Text>
        </View>
      ))}
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    advice: { flexDirection: 'row', gap: 12 },
    icon: { width: 20, height: 20, tintColor: text.action },
    text: { ...typography.subhead_regular, flex: 1, color: text.text_body },
  });
