import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AmbulanceLink } from '@/components/buttons/AmbulanceLink';
import { CustomSvgUri } from '@/components/images/CustomSvgUri';
import type { InstantGuide } from '@/features/doctors/data/instantDoctor';

/**
 * Explains instant visits, and when not to wait for one. The note about emergencies is shown even without the service's
 * texts.
 */
export function Guide({ data }: InstantGuide) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { message, note, instruction } = data?.instantGPInfoScreenMessages ?? {};
  const notes = [message, note, instruction].filter(Boolean);
  return (
    <>
      {data?.instantGPInfoScreen?.map(({ imageNative, title, body }, index) => (
        <View key={index} style={styles.item}>
          <View style={styles.icon}>
            {!!imageNative && <CustomSvgUri uri={imageNative} width={28} height={28} />}
          </View>
          <View style={styles.texts}>
            <Text style={styles.title}>{title}</Text>
            {!!body && <Text style={styles.body}>{body}</Text>}
          </View>
        </View>
      ))}
      {(notes.length ? notes : [t('InstantGP.emergency')]).map((text, index) => (
        <Text key={index} style={styles.note}>
          {text}
        </Text>
      ))}
      <AmbulanceLink />
    </>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    item: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    icon: {
      width: 56,
      height: 56,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 28,
      backgroundColor: surface.surface_primary_lighter,
    },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    body: { ...typography.content_regular, color: text.text_body },
    note: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 8,
      backgroundColor: colors.status_error_50,
      color: text.text_heading,
    },
  });
