import { Alert } from 'react-native';

/** The system's own message box, which stands above everything else. */
export const showAlert = (title: string, message?: string) => Alert.alert(title, message);
