import { deviceEvents } from '@/platform/events';

export const emitAction = () => deviceEvents.emit('UpdateData');
export const emitBanner = () => deviceEvents.emit('HealthBannersChanged');
export const emitFeed = () => deviceEvents.emit('UpdateFeed');

/** Tells all parts of the app that show data of the health profile. */
export function emitHealthProfileChange() {
  emitAction();
  emitBanner();
  emitFeed();
}
