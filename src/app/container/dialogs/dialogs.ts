export { LoginPrompt } from './LoginPrompt';
export { ModalDialog } from './ModalDialog';
