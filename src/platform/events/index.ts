import { DeviceEventEmitter } from 'react-native';

/** The value of each event. The app declares them all in one table: `src/app/start/deviceEvents.ts`. */
export interface DeviceEvents {}

type EventName = keyof DeviceEvents;
type EventArguments<Event extends EventName> = undefined extends DeviceEvents[Event]
  ? [value?: DeviceEvents[Event]]
  : [value: DeviceEvents[Event]];

/** The platform's event bus, which screens use to notify each other. */
export const deviceEvents = {
  emit: <Event extends EventName>(name: Event, ...[value]: EventArguments<Event>) =>
    void DeviceEventEmitter.emit(name, value),
  on<Event extends EventName>(name: Event, listener: (value: DeviceEvents[Event]) => unknown) {
    const subscription = DeviceEventEmitter.addListener(name, listener);
    return () => subscription.remove();
  },
};
