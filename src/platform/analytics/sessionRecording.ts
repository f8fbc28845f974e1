import { createAnalyticsService } from './createAnalyticsService';

export { SensitiveView } from './SensitiveView';

export interface SessionRecording {
  trackEvent(name: string, properties?: Record<string, string>): void;
  setIdentifier(id: string): void;
  setName(name: string): void;
  setEmail(email: string): void;
  setUserProperty(name: string, value: string): void;
  /** Ends the recording and starts another one. `forNewUser` tells whether it belongs to another user. */
  openNewSession(forNewUser: boolean): void;
  /** Shows or hides the screen in recordings. */
  showScreen(isShown: boolean): void;
}

/** Smartlook. Its SDK isn't connected (`docs/add-an-outside-facility.md` says why), so nothing is recorded. */
export const sessionRecording = createAnalyticsService<SessionRecording>('sessionRecording', {
  trackEvent() {},
  setIdentifier() {},
  setName() {},
  setEmail() {},
  setUserProperty() {},
  openNewSession() {},
  showScreen() {},
});
