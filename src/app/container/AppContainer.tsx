import { useLayoutEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { ALERT_NATIVE } from '@/base/constants/app';
import { afterFirstRender, hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { closeDialog, hideLoginDialog, type CommonUI } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { selectDialogDataReducer } from '@/components/dialogs/uiState';
import { useIsWindowOpen } from '@/components/dialogs/windowQueue';
import { lockToPortrait } from '@/platform/orientation';
import { watchConnection } from './connectionToasts';
import { useIsOpeningLink } from './loader/useIsOpeningLink';
import { withSpinner } from './loader/withSpinner';
import { DeviceEventListner } from './push/DeviceEventListner';
import { DropDownToast } from './toasts/DropDownToast';

// Unlike the dialogs, the toast is loaded from the start, since it has to tell the user that the network is lost.
const loadDialogs = () => import('./dialogs/dialogs');
const ModalDialog = lazyComponent<{ ui: CommonUI }>(
  async () => (await loadDialogs()).ModalDialog,
  hiddenWhileLoading,
);
const LoginPrompt = lazyComponent(async () => (await loadDialogs()).LoginPrompt, hiddenWhileLoading);

function start() {
  // Dialogs that are loaded early can open without a network.
  afterFirstRender(loadDialogs).catch(() => {
    // They are loaded when they are needed.
  });
  void lockToPortrait();
  // Close dialogs that were open in the last run.
  store.dispatch(closeDialog());
  store.dispatch(hideLoginDialog());
  return watchConnection();
}

function Overlays() {
  // Created during the first render, before other code can make the device send events.
  useState(() => (DeviceEventListner.instance ??= new DeviceEventListner()));
  const ui = useSelector(selectDialogDataReducer())!;
  useLayoutEffect(start, []);
  const isCovered = useIsWindowOpen();
  const { type } = ui.dialogData;
  return (
    <>
      {!isCovered && <DropDownToast />}
      {type === ALERT_NATIVE && <ModalDialog ui={ui} />}
      {ui.loginDialog && <LoginPrompt />}
    </>
  );
}

/** Everything that can cover the screens: toasts, dialogs and the global loader. */
export const AppContainer = withSpinner(useIsOpeningLink)(Overlays);
