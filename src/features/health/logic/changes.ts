import { deviceEvents } from '@/platform/events';

/** Screens that show a health profile read it again. */
export const HEALTH_PROFILE_CHANGED = 'UpdateData';
/** So do the invitations to it. */
export const HEALTH_BANNERS_CHANGED = 'HealthBannersChanged';

export const emitAction = () => deviceEvents.emit(HEALTH_PROFILE_CHANGED);
export const emitBanner = () => deviceEvents.emit(HEALTH_BANNERS_CHANGED);
export const emitFeed = () => deviceEvents.emit('UpdateFeed');
