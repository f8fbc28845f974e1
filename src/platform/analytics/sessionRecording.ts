import { received } from './received';

export { SensitiveView } from './SensitiveView';

export interface SessionRecording {
  trackEvent(name: string, properties?: Record<string, string>): void;
  setIdentifier(id: string): void;
  setName(name: string): void;
  setEmail(email: string): void;
  setUserProperty(name: string, value: string): void;
  /** Ends the session and begins another, for a new user when told so. */
  openNewSession(forNewUser: boolean): void;
  /** Whether recordings show the screen. */
  showScreen(isShown: boolean): void;
}

/** Smartlook. Its SDK plugs in here, operation by operation; without it nothing is recorded. */
export const sessionRecording = received<SessionRecording>('sessionRecording', {
  trackEvent() {},
  setIdentifier() {},
  setName() {},
  setEmail() {},
  setUserProperty() {},
  openNewSession() {},
  showScreen() {},
});
