import { DeviceEventEmitter } from 'react-native';

/** The platform's event bus, on which screens notify each other. */
export const deviceEvents = {
  emit: (name: string, value?: unknown) => void DeviceEventEmitter.emit(name, value),
  on<Value>(name: string, listener: (value: Value) => unknown) {
    const subscription = DeviceEventEmitter.addListener(name, listener);
    return () => subscription.remove();
  },
};
