import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { AppState, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { ALERT_TOAST, TRUE } from '@/base/constants/app';
import { store } from '@/base/store/handle';
import { closeDialog, type CommonUI } from '@/base/store/slices/commonUI';
import { selectDialogDataReducer } from '@/components/dialogs/uiState';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { useAnnouncement } from '@/components/visibility/useAnnouncement';
import { navy } from '@/base/theme/colors';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Appear } from '@/platform/movement/appear';
import { lookOf } from './toastLooks';

const LIFE_MS = 3000;
const LINES = 5;

const isPutAway = () => AppState.currentState === 'background';
function watchPhone(tell: () => void) {
  const watch = AppState.addEventListener('change', tell);
  return () => watch.remove();
}

/** The latest one that has come into sight, and when. When a window opens or closes it goes on in another place. */
let latest: { toast: CommonUI['dialogData']; since: number } | undefined;

function Message({ ui }: { ui: CommonUI }) {
  const { dialogData: toast } = ui;
  // The next message in this place is a new one.
  const [former] = useState(latest?.toast);
  const isMoved = former === toast;
  const insets = useSafeAreaInsets();
  const look = lookOf(toast, useTokenizedTheme());

  useAnnouncement(toast.message, !isMoved);

  /** Only this toast: a newer one has its own time. */
  function close() {
    if (store.getState().app.CommonUIReducer.dialogData === toast) store.dispatch(closeDialog());
  }

  // Nobody reads it while the phone is put away.
  const isAway = useSyncExternalStore(watchPhone, isPutAway);
  // Its time begins anew with the loader's, so that it outlasts the one before it, and when the phone is taken out.
  const around = `${ui.isFetching} ${isAway}`;
  const before = useRef(around);
  useEffect(() => {
    if (latest?.toast !== toast || before.current !== around) latest = { toast, since: Date.now() };
    before.current = around;
    if (isAway) return;
    const timer = setTimeout(close, latest.since + LIFE_MS - Date.now());
    return () => clearTimeout(timer);
  }, [toast, around]);

  return (
    <Appear ms={isMoved ? 0 : 250} offsetAbove={24} style={[styles.place, { top: insets.top + 8 }]}>
      <Press
        accessibilityRole={isMoved ? 'button' : 'alert'}
        accessibilityLiveRegion={isMoved ? 'none' : 'assertive'}
        accessibilityLabel={toast.message}
        onPress={close}
        style={[styles.banner, look.banner]}
      >
        <Graphic source={toast.messageImage as never} style={[styles.image, toast.imageStyle]} />
        <View style={[styles.textArea, toast.customTextContainer]}>
          <SensitiveView>
            <Text numberOfLines={LINES} style={look.text}>
              {toast.message}
            </Text>
          </SensitiveView>
        </View>
      </Press>
    </Appear>
  );
}

/** The message that drops down from the upper edge. It goes by itself, or at a touch. */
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
