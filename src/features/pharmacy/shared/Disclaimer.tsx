import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { getConfigValueByLang } from '@/base/helpers/appConfig';
import { isTimeBetween } from '@/base/helpers/dayTimes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { appConfigSelector } from '@/server/configuration/appConfig';

const ids = PharmacyAutomationIds.PRESCRIPTION_ORDER;

interface Props {
  /** The name of the notice's entry in the configuration. The entry may name hours in which the notice is hidden. */
  name: string;
}

/** A notice from the configuration, such as that prescriptions aren't read at night. */
export function Disclaimer({ name: entryName }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const notice = useSelector(state => {
    const entry = appConfigSelector(state as never)?.find(({ name }) => name === entryName);
    // The text "false" counts as active, too: the service switches the notice off with an empty field.
    if (!entry?.active || isTimeBetween(entry.minValue, entry.maxValue)) return '';
    return getConfigValueByLang(entry) as string;
  });
  if (!notice) return null;
  return (
    <Text style={styles.text} {...renderAutomationIDs(ids.DISCLAIMER)}>
      <Text style={styles.label}>{t('Prescription_eRx.Disclaimer')}</Text>
      <Text {...renderAutomationIDs(ids.DISCLAIMER_WORDS)}>{notice}</Text>
    </Text>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 12,
      overflow: 'hidden',
      color: text.text_heading,
      backgroundColor: surface.surface_warning_light,
    },
    label: { ...typography.content_bold },
  });
