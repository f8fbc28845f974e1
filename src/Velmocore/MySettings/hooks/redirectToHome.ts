import { navigationRef } from '@/App/navigation/ref';

/** Begins anew at the first tab: what was open belonged to the former patient. */
export const redirectToHome = () => navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] });
