import { createContext, use, useEffect, useEffectEvent, useId, useState } from 'react';
import {
  Modal,
  StyleSheet,
  Text,
  View,
  type ModalProps,
  type ScrollViewProps,
  type TextProps,
} from 'react-native';
import { backButton } from '@/platform/backButton';
import { syncModalAttribute } from '@/platform/windows';
import { useAutomationId } from '../automation/useAutomationId';
import { FieldScroll } from '../fields/FieldScroll';
import { ToastContext } from './toastContext';
import { WindowQueueContext, useWindowTurn } from './windowQueue';

/** The id of the element that names the overlay for screen readers: its title, or the overlay itself. */
const NameIdContext = createContext<string | undefined>(undefined);

interface Props extends ModalProps {
  /** Needed if the overlay has no `OverlayTitle`. */
  name?: string;
}

/**
 * Sends each press on the browser's back button to the window, even if the button can't close it: the screen below stays
 * open. On phones, the system does this.
 */
function useBackButton({ visible = true, onRequestClose }: ModalProps) {
  const close = useEffectEvent(() => onRequestClose?.({} as never));
  useEffect(() => {
    if (!visible) return;
    return backButton.on(() => {
      close();
      return true;
    });
  }, [visible]);
}

/**
 * A plain modal window, which doesn't wait for others. Use it only for windows that may lie above or below another one.
 */
export function PlainModal({ name, children, ...rest }: Props) {
  const id = useId();
  useBackButton(rest);
  return (
    <Modal
      ref={syncModalAttribute as never}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      {...(name ? { id, 'aria-label': name } : { 'aria-labelledby': id })}
      {...rest}
    >
      <View
        // VoiceOver's gesture for going back
        onAccessibilityEscape={rest.onRequestClose as () => void}
        collapsable={false}
        style={styles.whole}
      >
        <NameIdContext value={id}>{children}</NameIdContext>
      </View>
    </Modal>
  );
}

/**
 * A window over everything else, with a name for screen readers. It opens after the previous window has closed, and
 * once its screen is focused. To open a window above another one, render it inside that one.
 */
export function Overlay({ visible = true, onDismiss, children, ...rest }: Props) {
  const { isShown, isTopmost, innerContext, onDismissed } = useWindowTurn(visible);
  const toast = use(ToastContext);
  return (
    <PlainModal
      {...rest}
      visible={isShown}
      onDismiss={() => {
        onDismissed();
        onDismiss?.();
      }}
    >
      <WindowQueueContext value={innerContext}>{children}</WindowQueueContext>
      {isTopmost && toast}
    </PlainModal>
  );
}

export function OverlayTitle(props: TextProps) {
  const getAutomationProps = useAutomationId();
  return (
    <Text
      accessibilityRole="header"
      id={use(NameIdContext)}
      {...getAutomationProps(typeof props.children === 'string' ? props.children : '')}
      {...props}
    />
  );
}

/**
 * The scrollable part of an overlay. If the contents are too high, the part is focusable, so that the keyboard can
 * scroll it.
 */
export function OverlayScroll(props: ScrollViewProps) {
  const [height, setHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  return (
    <FieldScroll
      role="group"
      aria-labelledby={use(NameIdContext)}
      tabIndex={contentHeight > height + 1 ? 0 : undefined}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onContentSizeChange={(_, neededHeight) => setContentHeight(neededHeight)}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      {...props}
    />
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
