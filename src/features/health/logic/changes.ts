import { deviceEvents } from '@/platform/events';

/** The event after which screens read the health profile again. */
export const HEALTH_PROFILE_CHANGED = 'UpdateData';
/** The event after which the invitations to the health profile read it again. */
export const HEALTH_BANNERS_CHANGED = 'HealthBannersChanged';

export const emitAction = () => deviceEvents.emit(HEALTH_PROFILE_CHANGED);
export const emitBanner = () => deviceEvents.emit(HEALTH_BANNERS_CHANGED);
export const emitFeed = () => deviceEvents.emit('UpdateFeed');
