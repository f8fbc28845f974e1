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
  /** Called by the cancel button. */
  onCancel: () => void;
  /** Called by a press outside the sheet and by the phone's back button. The default is `onCancel`. */
  onClose?: () => void;
  hasCancelButton?: boolean;
  isDoneDisabled?: boolean;
  /** One or more wheels, side by side. */
  children: ReactNode;
}

/** A sheet with wheels and a bar to confirm the selection. Mount it only while it is open: it calls one callback, once. */
export function WheelSheet({
  onDone,
  onCancel,
  onClose = onCancel,
  hasCancelButton = true,
  isDoneDisabled,
  children,
  ...rest
}: Props) {
  const styles = Styles(legacyTheme);
  const t = useText();
  const isAnswered = useRef(false);
  const once = (callback: () => void) => () => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    callback();
  };
  const slides = rest.animationType === undefined || rest.animationType === 'slide';

  return (
    <BottomModal
      {...rest}
      name={rest.name || t('Wheels.choose')}
      visible
      scrolls={false}
      // The sheet animates itself: the platform's animation would move the backdrop too.
      animationType={slides ? 'none' : rest.animationType}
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
