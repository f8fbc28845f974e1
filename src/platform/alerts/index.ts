import { Alert } from 'react-native';
import type { ShowAlert } from './types';

export const showAlert: ShowAlert = (title, message, button, { cancelable = true } = {}) =>
  Alert.alert(title, message, button && [button], { cancelable });
