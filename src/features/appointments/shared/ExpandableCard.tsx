import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  title: string;
  /** As it stands first. */
  shouldExpandCard?: boolean;
  /** Stands in another card, and is only set off from what is above. */
  disableBorder?: boolean;
  children: ReactNode;
}

/** A title that shows and hides what belongs to it. */
export function ExpandableCard({ title, shouldExpandCard = false, disableBorder, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(shouldExpandCard);
  return (
    <View style={disableBorder ? styles.part : styles.card}>
      <Press
        accessibilityRole="button"
        accessibilityLabel={title}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        heldOpacity={0.6}
        style={styles.head}
      >
        <Text style={disableBorder ? styles.partTitle : styles.title}>{title}</Text>
        <Graphic
          source={isOpen ? CommonImages.ARROW_UP_GREY : CommonImages.ARROW_DOWN_GREY}
          style={styles.arrow}
        />
      </Press>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    part: { borderTopWidth: 1, borderTopColor: border.border_default },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingVertical: 8 },
    title: { ...typography.subhead_bold, flex: 1, color: text.text_heading },
    partTitle: { ...typography.content_semibold, flex: 1, color: text.text_heading },
    arrow: { width: 24, height: 24 },
    body: { gap: 12, paddingBottom: 16 },
  });
