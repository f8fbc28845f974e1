import { deviceEvents } from '@/platform/events';

export const emitAction = () => deviceEvents.emit('UpdateData');
export const emitBanner = () => deviceEvents.emit('HealthBannersChanged');
export const emitFeed = () => deviceEvents.emit('UpdateFeed');

/** Tells every part of the application that shows something of the record. */
export function emitChange() {
  emitAction();
  emitBanner();
  emitFeed();
}
