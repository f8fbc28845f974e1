import { UserManager } from '@/base/store/singletons/userManager';

/** The source for reports, if the user buys products that the skin advisor has recommended. */
export const initiationSource = () => (UserManager.getInstance().getIsReviveFlow() ? 'revieve' : '');
