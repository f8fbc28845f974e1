import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '../images/Graphic';
import { LiveView } from '../visibility/LiveView';
import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';

interface Props extends ChoiceRowProps {
  /** The error message. It is shown under the row, and the box turns red. */
  error?: string;
  boxAtEnd?: boolean;
  /** The automation id of the box. */
  boxID?: string;
}

/** A text with a checkbox: a consent, or one of several options. */
export function CheckBoxRow({ error, boxAtEnd, boxID, ...row }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View>
      <ChoiceRow
        {...row}
        role="checkbox"
        markAtEnd={boxAtEnd}
        mark={
          <Graphic
            source={row.isOn ? CommonImages.CHECKBOX_BLUE : PharmacyImages.UNCHECK_CHECKBOX}
            style={[styles.box, !!error && styles.wrong]}
            {...renderAutomationIDs(boxID)}
          />
        }
      />
      <LiveView style={!boxAtEnd && styles.besideBox}>
        {!!error && (
          <View style={styles.fault}>
            <Graphic source={CommonImages.IC_INFO} style={styles.sign} {...renderAutomationIDs('ic_info')} />
            <Text style={styles.error}>{error}</Text>
          </View>
        )}
      </LiveView>
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { width: 24, height: 24 },
    wrong: { tintColor: border.border_error },
    besideBox: { marginStart: 36 },
    fault: { flexDirection: 'row', gap: 6 },
    sign: { width: 16, height: 16 },
    error: { ...typography.footer_medium, flexShrink: 1, color: text.caution_action },
  });
