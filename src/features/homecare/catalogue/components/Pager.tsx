/*
 * Renders the position in a paged list between two arrow buttons. It keeps no page of its own: a
 * press reports the target page through onTurn, and the display changes when the parent passes a
 * new one.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

/**
 * Mirrored for right-to-left layouts, where the previous page lies on the right.
 */
const [previousIcon, nextIcon] = [
  mirroredInRTL(lineIcon(ChevronLeft)),
  mirroredInRTL(lineIcon(ChevronRight)),
];

interface Props {
  /**
   * Counts from 1, as the limits in the button helper show.
   */
  page: number;
  pages: number;
  onTurn: (page: number) => void;
}

/** The current page of a list, with buttons for the previous and the next one. Hidden for a list with a single page. */
export function Pager({ page, pages, onTurn }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Has to stay below the hooks: pages can go from 1 to 2 between renders, and React needs the
  // same hook calls each time.
  if (pages < 2) return null;
  const button = (label: string, source: typeof previousIcon, to: number) => {
    // On page 1 of 3, the previous button would lead to 0, so it is disabled and grey, while the
    // next one leads to 2.
    const exists = to >= 1 && to <= pages;
    return (
      <Press
        onPress={() => onTurn(to)}
        disabled={!exists}
        pressedOpacity={0.6}
        accessibilityLabel={label}
        style={styles.button}
      >
        <Graphic source={source} style={[styles.arrow, !exists && styles.off]} />
      </Press>
    );
  };
  return (
    <View style={styles.pager}>
      {button(t('ServiceList.previous'), previousIcon, page - 1)}
      <Text style={styles.page}>{`${page} / ${pages}`}</Text>
      {button(t('ServiceList.next'), nextIcon, page + 1)}
    </View>
  );
}

const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    pager: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 24, paddingTop: 8 },
    button: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 22,
      borderColor: border.border_default,
    },
    arrow: { width: 20, height: 20, tintColor: text.action },
    off: { tintColor: colors.neutral_300 },
    page: { ...typography.subhead_bold, color: text.text_heading },
  });
