import { deviceEvents } from '@/platform/events';

export const emitAction = () => deviceEvents.emit('UpdateData');
export const emitBanner = () => deviceEvents.emit('HealthBannersChanged');
export const emitFeed = () => deviceEvents.emit('UpdateFeed');
