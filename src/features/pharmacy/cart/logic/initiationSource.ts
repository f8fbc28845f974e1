import { UserManager } from '@/base/store/singletons/userManager';

/** Whether somebody buys what the skin advisor has recommended, as reports have it. */
export const initiationSource = () => (UserManager.getInstance().getIsReviveFlow() ? 'revieve' : '');
