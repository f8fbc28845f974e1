/** The data of an opened push message. The position of its link depends on the platform and the sender. */
export interface PushPayload {
  token?: string;
  custom?: unknown;
  body?: unknown;
  /** The data from the marketing service. */
  data?: Record<string, unknown>;
  [field: string]: unknown;
}

/** An event that the phone reports. It is sent on the device event bus with the name "EventReminder". */
export interface ChannelEvent {
  eventName: string;
  /** On Android this is a JSON text. */
  data: unknown;
}

export interface Push {
  /** Requests the phone's push token from Firebase or Apple. The token arrives as the event "onTokenReceived". */
  requestToken: () => void;
  /** Removes this app's messages from the lock screen and the notification list, and the number from its icon. */
  clear: () => void;
  /** Calls the listener once for each push message that the user opens, including the one that has started the app. */
  onOpened: (listener: (payload: PushPayload) => void) => () => void;
}
