/** A browser shows no notifications of the application. */
export const notificationPermission = { isNeeded: false, isGranted: async () => false };
