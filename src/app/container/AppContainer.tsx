import { useLayoutEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { afterFirstRender, hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { store } from '@/base/store/handle';
import { closeDialog, hideLoginDialog, type CommonUI } from '@/base/store/slices/commonUI';
import { useIsWindowOpen } from '@/components/dialogs/windowQueue';
import { selectDialogDataReducer } from '@/components/dialogs/uiState';
import { ALERT_NATIVE } from '@/base/constants/app';
import { lockToPortrait } from '@/platform/orientation';
import { watchConnection } from './connectionToasts';
import { useLinkWait } from './loader/useLinkWait';
import { withSpinner } from './loader/withSpinner';
import { DeviceEventListner } from './push/DeviceEventListner';
import { DropDownToast } from './toasts/DropDownToast';

// The toast is here from the start: it is what tells that the network is lost.
const dialogs = () => import('./dialogs/dialogs');
const ModalDialog = lazyComponent<{ ui: CommonUI }>(
  async () => (await dialogs()).ModalDialog,
  hiddenWhileLoading,
);
const LoginPrompt = lazyComponent(async () => (await dialogs()).LoginPrompt, hiddenWhileLoading);

function begin() {
  // Once they are here they open without a network too.
  afterFirstRender(dialogs).catch(() => {
    // They are loaded when they are to be seen.
  });
  void lockToPortrait();
  // What an earlier run has left open doesn't come back.
  store.dispatch(closeDialog());
  store.dispatch(hideLoginDialog());
  return watchConnection();
}

function Overlays() {
  // It listens before anything else runs that could make the phone report something.
  useState(() => (DeviceEventListner.instance ??= new DeviceEventListner()));
  const ui = useSelector(selectDialogDataReducer())!;
  useLayoutEffect(begin, []);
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

/** What stands over all screens for as long as the application runs: toasts, dialogs and the global loader. */
export const AppContainer = withSpinner(useLinkWait)(Overlays);
