import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import type { ProgrammeService } from '../data/programme';

/** A vertical list of the programme's services. */
export function ServiceCards({ services }: { services: readonly ProgrammeService[] }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.list}>
      {services.map(({ title, description, imageLink }, index) => (
        <View key={index} style={styles.card}>
          <ProgressiveImage
            source={{ uri: imageLink }}
            showDefaultLogo={false}
            resizeMode="cover"
            style={styles.picture}
          />
          <View style={styles.texts}>
            <Text style={styles.title} {...renderAutomationIDs(`title_${index + 1}`)}>
              {preventLineBreaks(title)}
            </Text>
            {!!description && (
              <Text style={styles.description} {...renderAutomationIDs(`description_${index + 1}`)}>
                {preventLineBreaks(description)}
              </Text>
            )}
          </View>
        </View>
      ))}
    </View>
  );
}

const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    list: { gap: 12 },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    picture: { width: 78, height: 68, borderRadius: 8, backgroundColor: colors.secondary_50 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    description: { ...typography.content_regular, color: text.text_body },
  });
