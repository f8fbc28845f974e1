/*
 * Fills the place of a reading's details while there are none, with an icon, a title, a text and
 * perhaps a button for adding one. Icon and texts come from the configured template of the kind,
 * and each falls back on its own to a built-in one. Whether `onAdd` is given decides about the
 * button and also about some of these fallbacks.
 */
import { StyleSheet, Text, View } from 'react-native';
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { localizedField } from '../../logic/questions';
import { useBodyTemplate } from '../../logic/readingDisplay';
import { vitalOf, type VitalKind } from '../logic/vitals';

/**
 * Only kinds with an icon of their own stand here. For any other, `onAdd` decides: with it the
 * icon is GLUCOSE, without it LIPIDS.
 */
const icons: Partial<Record<VitalKind, keyof typeof HealthProfileIcons>> = {
  pressure: 'PRESSURE',
  height: 'HEIGHT_SCALE',
  weight: 'WEIGHT_SCALE',
};

interface Props {
  /**
   * Selects the template, the built-in icon, and the name spoken for the button.
   */
  kind: VitalKind;
  /** Missing for values that only laboratories measure. */
  onAdd?: () => void;
}

/** Shown if there are no readings of a kind yet. Explains the value, and lets the user add a reading. */
export function EmptyDetailView({ kind, onAdd }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // May be undefined, hence the `?.` and the fallbacks below.
  const texts = useBodyTemplate(kind);
  // The fallbacks use `||`, so an empty configured text is replaced as well as a missing one. Only
  // a built-in icon is tinted; a configured one keeps its own colours. The button shows just the
  // word for adding, but its spoken label also names the value.
  return (
    <View style={styles.whole}>
      <View style={styles.disc}>
        <Graphic
          source={texts?.icon || HealthProfileIcons[icons[kind] ?? (onAdd ? 'GLUCOSE' : 'LIPIDS')]}
          style={[styles.icon, !texts?.icon && styles.tinted]}
        />
      </View>
      <Text style={styles.title}>{localizedField(texts, 'title') || t('HealthProfile.noReadings')}</Text>
      <Text style={styles.text}>
        {preventLineBreaks(localizedField(texts, 'subTitle')) ||
          t(onAdd ? 'HealthProfile.addPressure' : 'HealthProfile.addLipids')}
      </Text>
      {onAdd && (
        <Press
          onPress={onAdd}
          accessibilityLabel={`${t('HealthProfile.Add')}: ${t(vitalOf(kind).title)}`}
          pressedOpacity={0.6}
          style={styles.button}
        >
          <Text style={styles.link}>{t('HealthProfile.Add')}</Text>
        </Press>
      )}
    </View>
  );
}

/**
 * The disc is a circle because its radius of 32 is half of its size. The button has minimum sizes
 * only, so it can grow with large letters.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { alignItems: 'center', gap: 8, paddingVertical: 8 },
    disc: {
      width: 64,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 32,
      backgroundColor: surface.surface_primary_light,
    },
    icon: { width: 32, height: 32 },
    tinted: { tintColor: text.action },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, textAlign: 'center', color: text.text_body },
    button: {
      minWidth: 133,
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: 4,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: text.action,
    },
    link: { ...typography.subhead_bold, color: text.action },
  });
