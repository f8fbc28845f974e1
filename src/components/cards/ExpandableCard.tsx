import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '../visibility/joinLabels';

interface Props {
  title: string;
  /** Shown below the title. */
  text?: string;
  /** Shown beside the title: the state of the contents, for example a badge. */
  mark?: ReactNode;
  /** The text of `mark` for screen readers. */
  markText?: string;
  /** Whether the card is open at first. */
  shouldExpandCard?: boolean;
  /** For a card inside another card: only draws a line above it. */
  disableBorder?: boolean;
  onOpen?: () => void;
  children: ReactNode;
}

/** A card that shows and hides its contents when the title is pressed. */
export function ExpandableCard({
  title,
  text,
  mark,
  shouldExpandCard = false,
  disableBorder,
  ...rest
}: Props) {
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(shouldExpandCard);
  function toggle() {
    if (!isOpen) rest.onOpen?.();
    setIsOpen(!isOpen);
  }
  return (
    <View style={disableBorder ? styles.part : styles.card}>
      <Press
        accessibilityRole="button"
        accessibilityLabel={joinLabels(title, text, rest.markText)}
        aria-expanded={isOpen}
        onPress={toggle}
        pressedOpacity={0.6}
        style={styles.head}
      >
        <View style={styles.about}>
          <View style={styles.texts}>
            <Text style={disableBorder ? styles.partTitle : styles.title}>{preventLineBreaks(title)}</Text>
            {!!text && <Text style={styles.text}>{preventLineBreaks(text)}</Text>}
          </View>
          {mark}
        </View>
        <Graphic
          source={isOpen ? CommonImages.ARROW_UP_GREY : CommonImages.ARROW_DOWN_GREY}
          style={styles.arrow}
        />
      </Press>
      {isOpen && <View style={styles.body}>{rest.children}</View>}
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
    // With large text, the mark moves below the title.
    about: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
    texts: { flexGrow: 1, flexShrink: 1, flexBasis: 130, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    partTitle: { ...typography.content_semibold, color: text.text_heading },
    text: { ...typography.footer_medium, color: text.text_body },
    arrow: { width: 24, height: 24 },
    body: { gap: 12, paddingBottom: 16 },
  });
