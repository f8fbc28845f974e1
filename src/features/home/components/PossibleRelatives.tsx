import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { usePossibleRelatives } from '../logic/usePossibleRelatives';

/** Asks whether people with the same phone number are relatives. The card lies over the page, without moving it. */
export function PossibleRelatives() {
  const t = useText();
  const { navigate } = useNavigation();
  const styles = Styles(useTokenizedTheme());
  const { people, dismiss } = usePossibleRelatives();
  if (!people.length) return null;
  return (
    <View style={styles.card}>
      <Press
        onPress={() => navigate('FamilyProfileFound', { profilesData: { body: people }, fromZekoFlow: true })}
        pressedOpacity={0.6}
        style={styles.button}
      >
        <Graphic source={CommonImages.PLACEHOLDER_FAMILY} style={styles.picture} />
        <View style={styles.texts}>
          <Text style={styles.title}>{t('FoundFamily.title')}</Text>
          <Text style={styles.hint}>{t('FoundFamily.hint')}</Text>
        </View>
      </Press>
      <Press onPress={dismiss} pressedOpacity={0.6} accessibilityLabel={t('Header.close')}>
        <Graphic source={CommonImages.CLOSE_GREY} style={styles.close} />
      </Press>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      position: 'absolute',
      start: 16,
      end: 16,
      bottom: 16,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderRadius: 16,
      backgroundColor: surface.surface_card,
      boxShadow: [{ offsetX: 0, offsetY: 4, blurRadius: 16, color: hexToRgba(surface.surface_shadow, 0.16) }],
    },
    button: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
    picture: { width: 56, height: 44 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    hint: { ...typography.content_regular, color: text.text_body },
    close: { width: 24, height: 24 },
  });
