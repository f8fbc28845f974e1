import { DeviceEventEmitter } from 'react-native';

/** What each event carries. The application says so, in one table: `src/app/start/deviceEvents.ts`. */
export interface DeviceEvents {}

type Name = keyof DeviceEvents;
type Carried<Event extends Name> = undefined extends DeviceEvents[Event]
  ? [value?: DeviceEvents[Event]]
  : [value: DeviceEvents[Event]];

/** The platform's event bus, on which screens notify each other. */
export const deviceEvents = {
  emit: <Event extends Name>(name: Event, ...[value]: Carried<Event>) =>
    void DeviceEventEmitter.emit(name, value),
  on<Event extends Name>(name: Event, listener: (value: DeviceEvents[Event]) => unknown) {
    const subscription = DeviceEventEmitter.addListener(name, listener);
    return () => subscription.remove();
  },
};
