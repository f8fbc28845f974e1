import { createContext, use, useEffect, useEffectEvent, useId, useState } from 'react';
import { Modal, Text, type ModalProps, type ScrollViewProps, type TextProps } from 'react-native';
import { backButton } from '@/platform/backButton';
import { followRole } from '@/platform/windows';
import { useAutomationId } from '../automation/useAutomationId';
import { FieldScroll } from '../fields/FieldScroll';
import { MessageInFront } from './messageInFront';
import { PlaceOfWindows, useTurn } from './turns';

/** What says the name of the overlay: its title, or the overlay itself. */
const NameId = createContext<string | undefined>(undefined);

interface Props extends ModalProps {
  /** For one without an `OverlayTitle`. */
  name?: string;
}

/** Closes the window with the browser's back button. On phones the system does that. */
function useBackButton({ visible = true, onRequestClose }: ModalProps) {
  const close = useEffectEvent(() => onRequestClose?.({} as never));
  const isHeard = visible && !!onRequestClose;
  useEffect(() => {
    if (!isHeard) return;
    return backButton.on(() => {
      close();
      return true;
    });
  }, [isHeard]);
}

/** A window as the phone has it. Only what may lie over another one, or under it, is drawn with this. */
export function BareWindow({ name, children, ...given }: Props) {
  const id = useId();
  useBackButton(given);
  return (
    <Modal
      ref={followRole as never}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      {...(name ? { id, 'aria-label': name } : { 'aria-labelledby': id })}
      {...given}
    >
      <NameId value={id}>{children}</NameId>
    </Modal>
  );
}

/**
 * A window over everything else, which screen readers know by its name. It waits until the one before it has gone, and
 * until its screen is in front. One that is to open over another stands inside that one.
 */
export function Overlay({ visible = true, onDismiss, children, ...given }: Props) {
  const { isShown, isInFront, inside, onGone } = useTurn(visible);
  const message = use(MessageInFront);
  return (
    <BareWindow
      {...given}
      visible={isShown}
      onDismiss={() => {
        onGone();
        onDismiss?.();
      }}
    >
      <PlaceOfWindows value={inside}>{children}</PlaceOfWindows>
      {isInFront && message}
    </BareWindow>
  );
}

export function OverlayTitle(given: TextProps) {
  const identify = useAutomationId();
  return (
    <Text
      accessibilityRole="header"
      id={use(NameId)}
      {...identify(typeof given.children === 'string' ? given.children : '')}
      {...given}
    />
  );
}

/** What may be higher than the screen. Where it is, the keyboard stops here to scroll. */
export function OverlayScroll(given: ScrollViewProps) {
  const [height, setHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  return (
    <FieldScroll
      role="group"
      aria-labelledby={use(NameId)}
      tabIndex={contentHeight > height + 1 ? 0 : undefined}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onContentSizeChange={(_, needed) => setContentHeight(needed)}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      {...given}
    />
  );
}
