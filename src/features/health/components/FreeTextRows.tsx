import { StyleSheet, View } from 'react-native';
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { FieldInput } from '@/components/fields/FieldInput';
import { Graphic } from '@/components/images/Graphic';

const MOST = 6;
const LONGEST = 35;

/** The rows in which somebody writes their own answers: those there are, and an empty one while there is room. */
export const rowsFor = (texts: readonly string[]) => (texts.length < MOST ? [...texts, ''] : [...texts]);
/** The answers in the rows, without empty and repeated ones. The last one counts even if its plus wasn't pressed. */
export const textsIn = (rows: readonly string[]) => [
  ...new Set(rows.map(text => text.trim()).filter(text => text)),
];

interface Props {
  rows: readonly string[];
  onChange: (rows: string[]) => void;
  placeholder: string;
}

/** Up to six answers in somebody's own words, each in a row of its own. */
export function FreeTextRows({ rows, onChange, placeholder }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  return (
    <View style={styles.rows}>
      {rows.map((text, index) => {
        const adds = index === rows.length - 1 && rows.length < MOST;
        return (
          // Two rows can hold the same text, so the place is the key.
          <View key={index} style={styles.row}>
            <FieldInput
              value={text}
              onChangeText={typed => onChange(rows.with(index, typed))}
              placeholder={placeholder}
              placeholderTextColor={theme.text.text_placeholder}
              accessibilityLabel={`${placeholder} ${index + 1}`}
              maxLength={LONGEST}
              style={styles.input}
            />
            <Press
              disabled={!text.trim()}
              onPress={() => onChange(adds ? [...rows, ''] : rows.toSpliced(index, 1))}
              accessibilityLabel={t(adds ? 'HealthProfile.addRow' : 'HealthProfile.removeRow')}
              pressedOpacity={0.6}
              style={[styles.button, !text.trim() && styles.off]}
            >
              <Graphic
                source={adds ? HealthProfileIcons.PLUS_BTN : HealthProfileIcons.MINUS_BTN}
                style={styles.icon}
              />
            </Press>
          </View>
        );
      })}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    rows: { gap: 12 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    input: {
      ...typography.subhead_regular,
      flex: 1,
      textAlign: 'start',
      // Browsers give inputs a minimum width.
      minWidth: 0,
      minHeight: 48,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_control,
      color: text.text_heading,
    },
    button: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 22,
      backgroundColor: surface.surface_primary_light,
    },
    off: { opacity: 0.4 },
    icon: { width: 20, height: 20, tintColor: text.action },
  });
