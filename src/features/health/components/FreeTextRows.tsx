import { StyleSheet, View } from 'react-native';
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { FieldInput } from '@/components/fields/FieldInput';
import { Graphic } from '@/components/images/Graphic';

const MAX_ROWS = 6;
const MAX_LENGTH = 35;

/** Returns the rows for the user's own answers: one for each answer, and an empty one if there is room. */
export const toRows = (texts: readonly string[]) => (texts.length < MAX_ROWS ? [...texts, ''] : [...texts]);
/** Returns the answers in the rows, without empty and repeated ones. The last row counts even if it wasn't added. */
export const fromRows = (rows: readonly string[]) => [
  ...new Set(rows.map(text => text.trim()).filter(text => text)),
];

interface Props {
  rows: readonly string[];
  onChange: (rows: string[]) => void;
  placeholder: string;
}

/** Up to six answers in the user's own words, one in each row. */
export function FreeTextRows({ rows, onChange, placeholder }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  return (
    <View style={styles.rows}>
      {rows.map((text, index) => {
        const isAddButton = index === rows.length - 1 && rows.length < MAX_ROWS;
        return (
          // Two rows can contain the same text, so the index is the key.
          <View key={index} style={styles.row}>
            <FieldInput
              value={text}
              onChangeText={typed =>
                onChange(rows.map((row, rowIndex) => (rowIndex === index ? typed : row)))
              }
              placeholder={placeholder}
              placeholderTextColor={theme.text.text_placeholder}
              accessibilityLabel={`${placeholder} ${index + 1}`}
              maxLength={MAX_LENGTH}
              style={styles.input}
            />
            <Press
              disabled={!text.trim()}
              onPress={() =>
                onChange(isAddButton ? [...rows, ''] : rows.filter((_, rowIndex) => rowIndex !== index))
              }
              accessibilityLabel={t(isAddButton ? 'HealthProfile.addRow' : 'HealthProfile.removeRow')}
              pressedOpacity={0.6}
              style={[styles.button, !text.trim() && styles.off]}
            >
              <Graphic
                source={isAddButton ? HealthProfileIcons.PLUS_BTN : HealthProfileIcons.MINUS_BTN}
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
