/*
 * Lays a hint over the screen that points at a copy of the gear button and explains it with a
 * small sample of cards. Whether the user has already dismissed it is read through isDismissed,
 * and closing it records that through dismiss. Every way out goes through close, so the hint
 * counts as seen whether the user confirms it, goes back or presses the gear.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { ProfileImages } from '@/base/pictures/profileImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Toggle } from '@/components/choices/Toggle';
import { Overlay, OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { useQuery } from '@/server/network/useQuery';
import { cards } from '../logic/cards';
import { isDismissed, dismiss } from '../logic/hints';

/** The cards in the small example of the hint. */
const sample = [cards.pressure, cards.lipids, cards.glucose];

/** Shows each user once where they can arrange the dashboard. */
export function CustomizeHint({ onCustomize }: { onCustomize: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { top } = useSafeAreaInsets();
  const { userId } = useSelector(signedInAccount);
  // The answer is kept per user, so another account on the same device gets its own hint.
  const dismissedQuery = useQuery(userId || null, id => isDismissed('hint', id));
  // Hides the hint at once. The query result isn't updated by close and would still say false, so
  // it couldn't do this alone.
  const [isClosed, setIsClosed] = useState(false);
  // Saving the dismissal isn't awaited, and the hint disappears without waiting for it.
  function close() {
    setIsClosed(true);
    void dismiss('hint', userId);
  }
  // The comparison with false matters: while the query is loading or has failed, data is undefined
  // and the hint stays hidden, so it doesn't flash up for somebody who has dismissed it. The gear
  // closes the hint before it calls onCustomize, so the overlay doesn't stay above what that
  // opens. In the sample, the second card is switched off to show both states; it is hidden from
  // screen readers and its toggles have no handler.
  return (
    <Overlay visible={dismissedQuery.data === false && !isClosed} animationType="fade" onRequestClose={close}>
      <View style={[styles.background, { paddingTop: top + 12 }]}>
        <Press
          onPress={() => {
            close();
            onCustomize();
          }}
          accessibilityLabel={t('HealthProfileOnboarding.configHeader')}
          style={styles.button}
        >
          <Graphic source={ProfileImages.GEAR_ICON} style={styles.icon} />
        </Press>
        <View style={styles.arrow} />
        <View style={styles.card}>
          <OverlayTitle style={styles.title}>{t('HealthProfile.hintTitle')}</OverlayTitle>
          <Text style={styles.text}>{t('HealthProfile.hint')}</Text>
          <View aria-hidden style={styles.sample}>
            {sample.map(({ title }, index) => (
              <View key={title} style={styles.row}>
                <Text style={styles.name}>{t(title)}</Text>
                <Toggle isOn={index !== 1} />
              </View>
            ))}
          </View>
          <ThemedSubmitButton title={t('Button.ok')} onPress={close} />
        </View>
      </View>
    </Overlay>
  );
}

/**
 * The arrow sits centred under the button: (44 - 16) / 2 gives its end margin of 14. Its negative
 * bottom margin pulls the card up over its lower half, and as both have the same colour, only the
 * upper corner stands out as a pointer. A change to the button's width has to be carried over to
 * that margin.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    background: {
      flex: 1,
      paddingHorizontal: 16,
      backgroundColor: hexToRgba(neutral.black, 0.85),
    },
    button: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      alignSelf: 'flex-end',
      borderRadius: 22,
      backgroundColor: surface.surface_card,
    },
    icon: { width: 24, height: 24 },
    // The corner of a square, below the button.
    arrow: {
      width: 16,
      height: 16,
      alignSelf: 'flex-end',
      marginTop: 8,
      marginBottom: -8,
      marginEnd: 14,
      transform: [{ rotate: '45deg' }],
      backgroundColor: surface.surface_card,
    },
    card: { gap: 12, padding: 20, borderRadius: 16, backgroundColor: surface.surface_card },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    sample: {
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
    name: { ...typography.content_semibold, flex: 1, color: text.text_heading },
  });
