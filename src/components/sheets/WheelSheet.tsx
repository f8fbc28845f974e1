import { useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { BottomModal, type BottomModalProps } from './BottomModal';
import { SheetBar } from './SheetBar';

interface Props extends Pick<
  BottomModalProps,
  'name' | 'animationType' | 'isKeyboardAvoidingShown' | 'modalCustomStyle' | 'isDimmed'
> {
  onDone: () => void;
  /** The cancel button. */
  onCancel: () => void;
  /** A tap outside the sheet, and the phone's back button. Left out, they cancel. */
  onClose?: () => void;
  hasCancelButton?: boolean;
  isDoneDisabled?: boolean;
  /** One or more wheels, side by side. */
  children: ReactNode;
}

/** Wheels with a bar to confirm them. Drawn only while it is open, it gives one answer. */
export function WheelSheet({
  onDone,
  onCancel,
  onClose = onCancel,
  hasCancelButton = true,
  isDoneDisabled,
  children,
  ...given
}: Props) {
  const styles = Styles(legacyTheme);
  const t = useText();
  const isAnswered = useRef(false);
  const once = (answer: () => void) => () => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    answer();
  };
  const slides = given.animationType === undefined || given.animationType === 'slide';

  return (
    <BottomModal
      {...given}
      name={given.name || t('Wheels.choose')}
      visible
      scrolls={false}
      // The sheet slides itself: the platform would move the backdrop too.
      animationType={slides ? 'none' : given.animationType}
      modalChange={slides}
      onClose={once(onClose)}
      displayCloseButton={false}
      shadow
    >
      <SheetBar
        onCancel={hasCancelButton ? once(onCancel) : undefined}
        onDone={once(onDone)}
        isDoneDisabled={isDoneDisabled}
        color={styles.bar.backgroundColor}
        buttonStyle={styles.barButton}
      />
      <View style={styles.wheels}>{children}</View>
    </BottomModal>
  );
}

const Styles = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    bar: { backgroundColor: colors.background },
    barButton: { ...DAVuved.bold, ...fontSize.fontSize16, color: colors.darkBlue },
    wheels: { flexDirection: 'row', paddingHorizontal: 16, paddingBottom: 16 },
  });
