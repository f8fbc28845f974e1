import { defineRequests } from './defineRequests';
import { EndpointConst } from './endpoints/endpoints';
import { get, post } from './send';

/** Codes that confirm the phone number or the e-mail address of a profile. */
export const otp = defineRequests('velmocore', {
  sendOtp: {
    command: 'SEND_OTP',
    slot: 'sendOtp',
    // Without an e-mail address the service sends the code to the phone.
    send: (params: { patientId: string; phoneNumber: string; email: string }, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.SEND_OTP, token, params),
  },
  verifyOtp: {
    command: 'VERIFY_OTP',
    slot: 'verifyOtp',
    // The service expects the Base64 text as it is, so the code isn't encoded again.
    send: (params: { code: string }, token): Promise<{ status: number; verified?: boolean }> =>
      get(`${EndpointConst.BASE_URL}${EndpointConst.VERIFY_OTP}?code=${params.code}`, token),
  },
});

export const { sendOtp, verifyOtp } = otp.commands;
