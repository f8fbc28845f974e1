import { flagValue, FLAG_KEYS, FLAGSMITH_FLAGS } from '@/base/helpers/flags';
import { store } from '@/base/store/store';

/** The user's id, if a flag says that requests need it. */
export function getCustomerParams(): { userId?: string } {
  const { userId } = store.getState().userReducer.loggedInUser;
  const isRequired = flagValue<Record<string, boolean>>(FLAGSMITH_FLAGS.AE_COMMON_API_ACTIONS)?.[
    FLAG_KEYS.X_USER_QMX_ID
  ];
  return userId && isRequired ? { userId } : {};
}
