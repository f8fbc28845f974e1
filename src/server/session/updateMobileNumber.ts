import { bindToSession } from '@/base/helpers/sessionBound';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/store';
import { decodeToken } from '@/server/network/jwt';
import { authorizeRequest } from '@/server/network/tokenCheck';
import { sendPushToken } from './pushRegistration';
import { toMobileFields } from './userRecord';

const isMobileNumber = /^\+\d+-\d+$/;

/**
 * Takes over a mobile number that the call centre has changed. The access token contains it, and the server refuses
 * requests with the former one.
 */
export async function updateMobileNumber() {
  const { token, isAccessTokenAvailable } = await bindToSession(authorizeRequest());
  if (!isAccessTokenAvailable) return;
  const { sub, mobile_number: mobile = '' } = decodeToken(token);
  const { app, userReducer } = store.getState();
  const user = userReducer.loggedInUser;
  // Another browser window may just have opened another account, whose tokens are here already.
  if (sub !== app.AppReducer.userData.azureID) return;
  if (mobile === user.mobileNumber || !isMobileNumber.test(mobile)) return;
  changeLoggedInUser(user.userId, toMobileFields(mobile));
  void sendPushToken({ ...user, mobileNumber: mobile });
}
