import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { AppState, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { ALERT_TOAST, TRUE } from '@/base/constants/app';
import { closeDialog, type CommonUI } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { navy } from '@/base/theme/colors';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { selectDialogDataReducer } from '@/components/dialogs/uiState';
import { Graphic } from '@/components/images/Graphic';
import { useAnnouncement } from '@/components/visibility/useAnnouncement';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Appear } from '@/platform/movement/appear';
import { getToastStyles } from './toastStyles';

const VISIBLE_MS = 3000;
const MAX_LINES = 5;

const isInBackground = () => AppState.currentState === 'background';
function watchAppState(onChange: () => void) {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}

/** The latest toast that was visible, and since when. It moves to another place when a window opens or closes. */
let latestToast: { toast: CommonUI['dialogData']; visibleSince: number } | undefined;

function Message({ ui }: { ui: CommonUI }) {
  const { dialogData: toast } = ui;
  // Only the first message in this place can be one that has moved.
  const [previousToast] = useState(latestToast?.toast);
  const isMoved = previousToast === toast;
  const insets = useSafeAreaInsets();
  const styleOfKind = getToastStyles(toast, useTokenizedTheme());

  useAnnouncement(toast.message, !isMoved);

  /** Closes only this toast. A newer one has its own timer. */
  function close() {
    if (store.getState().app.CommonUIReducer.dialogData === toast) store.dispatch(closeDialog());
  }

  // In the background the timer is paused, since nobody sees the toast.
  const isPaused = useSyncExternalStore(watchAppState, isInBackground);
  // The timer starts again when the loader changes, so that the toast outlasts it, and when the app is visible again.
  const timerKey = `${ui.isFetching} ${isPaused}`;
  const previousTimerKey = useRef(timerKey);
  useEffect(() => {
    if (latestToast?.toast !== toast || previousTimerKey.current !== timerKey)
      latestToast = { toast, visibleSince: Date.now() };
    previousTimerKey.current = timerKey;
    if (isPaused) return;
    const timer = setTimeout(close, latestToast.visibleSince + VISIBLE_MS - Date.now());
    return () => clearTimeout(timer);
  }, [toast, timerKey]);

  return (
    <Appear ms={isMoved ? 0 : 250} offsetAbove={24} style={[styles.place, { top: insets.top + 8 }]}>
      <Press
        accessibilityRole={isMoved ? 'button' : 'alert'}
        accessibilityLiveRegion={isMoved ? 'none' : 'assertive'}
        accessibilityLabel={toast.message}
        onPress={close}
        style={[styles.banner, styleOfKind.banner]}
      >
        <Graphic source={toast.messageImage as never} style={[styles.image, toast.imageStyle]} />
        <View style={[styles.textArea, toast.customTextContainer]}>
          <SensitiveView>
            <Text numberOfLines={MAX_LINES} style={styleOfKind.text}>
              {toast.message}
            </Text>
          </SensitiveView>
        </View>
      </Press>
    </Appear>
  );
}

/** The message at the top of the screen. It disappears after some seconds, or when the user presses it. */
export function DropDownToast() {
  const ui = useSelector(selectDialogDataReducer())!;
  return ui.dialogData.type === ALERT_TOAST && ui.isVisible === TRUE && <Message ui={ui} />;
}

const styles = StyleSheet.create({
  place: { position: 'absolute', start: 12, end: 12, zIndex: 1000 },
  banner: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 14,
    borderRadius: 14,
    boxShadow: [{ offsetX: 0, offsetY: 8, blurRadius: 24, color: hexToRgba(navy._1000, 0.18) }],
  },
  image: { width: 22, height: 22 },
  textArea: { flex: 1 },
});
