/*
 * Shows a list of reasons in a bottom sheet and hands the chosen one to the caller. ReasonSheet
 * has no open state of its own: it is visible as long as `reasons` is set, and the inner Reasons
 * is mounted only then. The choice is held in Reasons, under the name 'reason', until the button
 * passes it to `onConfirm`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useKept } from '@/base/navigation/useKept';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { OverlayScroll, OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  /** The sheet is open while there is a list. */
  reasons?: readonly string[];
  /** What becomes of the money. */
  note?: string;
  /**
   * Has to clear `reasons` in the owner, or the sheet stays visible.
   */
  onClose: () => void;
  /**
   * Gets the text of the reason exactly as it stands in the list.
   */
  onConfirm: (reason: string) => void;
}

/** Asks why somebody cancels, before they do. */
export const ReasonSheet = ({ reasons, ...given }: Props) => (
  <BottomModal visible={!!reasons} onClose={given.onClose} displayCloseButton scrolls={false}>
    {reasons && <Reasons reasons={reasons} {...given} />}
  </BottomModal>
);

/**
 * The text of a reason is its key and its value at once, so the texts must differ: two equal ones
 * would both be marked as chosen. An empty list still opens the sheet, but with nothing to choose
 * from.
 */
function Reasons({ reasons, note, onConfirm }: Props & { reasons: readonly string[] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Undefined until something is chosen. The button is disabled for that long, which is what
  // `chosen!` relies on.
  const [chosen, setChosen] = useKept<string>('reason');
  const title = t('CancellationRequest.pickerTitle');
  return (
    <View style={styles.sheet}>
      <OverlayTitle style={styles.title}>{title}</OverlayTitle>
      <Text style={styles.text}>{[note, t('CancellationRequest.subText')].filter(Boolean).join(' ')}</Text>
      <OverlayScroll>
        <RadioGroup accessibilityLabel={title}>
          {reasons.map(reason => (
            <Press
              key={reason}
              accessibilityRole="radio"
              aria-checked={chosen === reason}
              onPress={() => setChosen(reason)}
              heldOpacity={0.6}
              style={styles.reason}
            >
              <Graphic
                source={chosen === reason ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
                style={styles.mark}
              />
              <Text style={styles.reasonText}>{reason}</Text>
            </Press>
          ))}
        </RadioGroup>
      </OverlayScroll>
      <ThemedSubmitButton
        title={t('MyPackage.cancel')}
        disabled={!chosen}
        onPress={() => onConfirm(chosen!)}
      />
    </View>
  );
}

/**
 * The sheet may shrink when height is short. The modal itself doesn't scroll, so the list of
 * reasons gives way and scrolls while the title and the button keep their place.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { ...sheetContent, flexShrink: 1 },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    reason: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: 52,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    mark: { width: 22, height: 22 },
    reasonText: { ...typography.subhead_regular, flex: 1, color: text.text_heading },
  });
