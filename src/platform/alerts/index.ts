import { Alert, type AlertButton } from 'react-native';

/** The system's own message box, which stands above everything else. Its button can lead somewhere. */
export const showAlert = (title: string, message?: string, button?: AlertButton) =>
  Alert.alert(title, message, button && [button], { cancelable: true });
