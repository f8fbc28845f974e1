/** What an opened push message carries. Where its link stands differs by platform and sender. */
export interface PushPayload {
  token?: string;
  custom?: unknown;
  body?: unknown;
  /** What the marketing service writes. */
  data?: Record<string, unknown>;
  [field: string]: unknown;
}

/** What the phone reports by itself, on the device event bus under the name "EventReminder". */
export interface ChannelEvent {
  eventName: string;
  /** On Android a JSON text. */
  data: unknown;
}

export interface Push {
  /** Asks for the phone's push token, Firebase's or Apple's, which then comes as the event "onTokenReceived". */
  requestToken: () => void;
  /** Takes away what still stands on the lock screen and among the phone's messages. */
  clear: () => void;
  /** Tells once of each push message that somebody opens, also of the one that has started the application. */
  onOpened: (listener: (payload: PushPayload) => void) => () => void;
}
