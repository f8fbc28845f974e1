export { LoginPrompt } from './dialogs/LoginPrompt';
export { ModalDialog } from './dialogs/ModalDialog';
export { DropDownToast } from './toasts/DropDownToast';
