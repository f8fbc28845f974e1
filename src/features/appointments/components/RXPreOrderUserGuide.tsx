/*
 * Shows a one-off animated explanation over the whole screen. Timers started on mount flip the
 * example switch on and off again, then reveal the button that closes the guide. Nothing here
 * changes a real setting or remembers that the guide was seen; the parent learns of the end
 * through `onClose` and has to remove the component.
 */
import CornerLeftDown from 'lucide-react-native/icons/corner-left-down';
import CornerRightDown from 'lucide-react-native/icons/corner-right-down';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { VisitAutomationIds } from '@/components/automation/visitIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Toggle } from '@/components/choices/Toggle';
import { Overlay, OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { TransitionView } from '@/platform/movement';

/**
 * The arrows are named by start and end rather than left and right, because they are mirrored in
 * right-to-left languages together with the row they stand in.
 */
const ArrowToStart = mirroredInRTL(lineIcon(CornerLeftDown));
const ArrowToEnd = mirroredInRTL(lineIcon(CornerRightDown));

const ids = VisitAutomationIds.PRE_ORDER_GUIDE;

/**
 * All three delays count from mounting, not from one another. The switch is on from 1.5 to 3
 * seconds, and the button follows one second after it goes off. Changing one delay doesn't move
 * the others.
 */
const ON_MS = 1500;
const OFF_MS = 3000;
const READY_MS = 4000;

/** Explains the switch for medicines once: an example switch moves by itself, in front of the dimmed screen. */
export function RXPreOrderUserGuide({ onClose }: { onClose: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Darker than the backdrop of other dialogs, since it contains white text.
  const backdropColor = hexToRgba(neutral._backdrop.slice(0, 7), 0.95);
  // Only the timers change this value; the example switch gets no handler, so a tap on it has no
  // effect here.
  const [isOn, setIsOn] = useState(false);
  // Controls both the opacity and `disabled` of the button. They belong together, since a view
  // with zero opacity could still receive presses.
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    const steps = [
      setTimeout(() => setIsOn(true), ON_MS),
      setTimeout(() => setIsOn(false), OFF_MS),
      setTimeout(() => setIsReady(true), READY_MS),
    ];
    // The guide can close before the last timer fires, so the remaining ones are cancelled.
    // Clearing a timer that has already fired does nothing.
    return () => steps.forEach(clearTimeout);
  }, []);
  // `onRequestClose` gets `onClose` directly, so such a request ends the guide even before the
  // button is ready. The button keeps its space while hidden, so the title and the example don't
  // jump when it fades in.
  return (
    <Overlay visible animationType="fade" onRequestClose={onClose}>
      <View accessibilityViewIsModal style={[styles.page, { backgroundColor: backdropColor }]}>
        <View style={styles.head}>
          <Graphic source={ArrowToStart} style={styles.arrow} {...renderAutomationIDs(ids.ARROW_START)} />
          <OverlayTitle style={styles.title}>{t('MyAppointments.rxPreOrderTitle')}</OverlayTitle>
          <Graphic source={ArrowToEnd} style={styles.arrow} {...renderAutomationIDs(ids.ARROW_END)} />
        </View>
        <View style={styles.card}>
          <Text style={styles.label}>{t('RxDelivery.title')}</Text>
          <Toggle isOn={isOn} />
        </View>
        <TransitionView properties={['opacity']} ms={500} style={[styles.answer, !isReady && styles.hidden]}>
          <ThemedSubmitButton
            title={t('MyAppointments.okayGotItButton')}
            disabled={!isReady}
            onPress={onClose}
          />
        </TransitionView>
      </View>
    </Overlay>
  );
}

/**
 * The title and the arrows lie directly on the dark backdrop and so take the colour for text on
 * buttons, while the label lies on the card and uses the normal heading colour.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { flex: 1, justifyContent: 'center', gap: 16, padding: 16 },
    head: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', gap: 12 },
    arrow: { width: 28, height: 28, tintColor: text.button_action },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.button_action, textAlign: 'center' },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderRadius: 12,
      backgroundColor: surface.surface_card,
    },
    label: { ...typography.content_regular, flex: 1, color: text.text_heading },
    answer: { alignSelf: 'center', minWidth: 126 },
    hidden: { opacity: 0 },
  });
