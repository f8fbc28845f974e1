/*
 * Checks that the documents of an appointment stay within the patient's family and that unsuitable
 * files are refused. Requests go straight to `gateway.fetch`, at addresses built from the app's
 * own endpoint table. `signInAs` goes through the sign-in with a code and returns a function bound
 * to one person's token, so a test can act as two people in turn. The tests share one gateway, so
 * what one of them stores is still there for the next.
 */
import type { BaseUrls } from '../src/server/network/endpoints/baseUrls';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { createGateway } from './gateway';

const endpoints = buildEndpoints(environmentDocument('http://gateway').AE!.prod as BaseUrls);
const gateway = createGateway();

/** Signs a patient in, and returns a function that sends requests with their token. */
async function signInAs(mobileNumber: string) {
  // `sendRequest` reads this variable at the time of each call. The two sign-in requests therefore
  // go out with an empty header, and later ones carry the token that is assigned at the end.
  let authorization = '';
  const sendRequest = async (method: string, address: string, body?: object) => {
    const headers = { authorization, 'content-type': 'application/json' };
    const request = new Request(address, { method, headers, body: body && JSON.stringify(body) });
    const answer = await gateway.fetch(request);
    const text = await answer.text();
    // An answer without a JSON object, such as the empty one with status 204, gives the status
    // alone.
    return { status: answer.status, ...(text.startsWith('{') && JSON.parse(text)) };
  };
  const number = { mobileNumber, countryCode: '+971' };
  await sendRequest('POST', endpoints.BASE_URL + endpoints.AUTH_SEND_OTP, number);
  const otpCode = gateway.state.outbox[0]!.code;
  const { body } = await sendRequest('POST', endpoints.BASE_URL + endpoints.AUTH_VERIFY_OTP, {
    ...number,
    otpCode,
  });
  authorization = `Bearer ${body.token.accessToken}`;
  return sendRequest;
}

const documents = endpoints.BASE_URL + endpoints.GET_DOCUMENTS;
const upload = (fileType = 'png', data = 'QUJD') => ({
  resourceType: 'DocumentReference',
  extension: [
    { url: 'appointmentId', valueString: '400002' },
    { url: 'fileType', valueString: fileType },
  ],
  type: { coding: [{ display: 'waiting room' }] },
  subject: { reference: '9715010000070', type: 'Patient' },
  date: '2026-12-24T06:00:00Z',
  content: [{ attachment: { data, title: 'Knee.png' } }],
});

test("only the patient's own family can open the documents of an appointment", async () => {
  const khalid = await signInAs('501000007');
  const mariam = await signInAs('501000000');
  const { id } = await khalid('POST', documents, upload());
  const ownDocuments = `${documents}?appointmentId=400002&patientId=9715010000070&userType=patient`;

  expect((await khalid('GET', ownDocuments)).entry).toHaveLength(1);
  const refusals = [
    await mariam('GET', ownDocuments),
    await mariam('POST', documents, upload()),
    await mariam('PUT', `${documents}/${id}`, { ...upload(), id }),
    await mariam('DELETE', `${documents}/${id}?appointmentId=400002`),
    await mariam(
      'GET',
      `${endpoints.BASE_URL}${endpoints.GET_MY_RECORDS}?patientId=9715010000070&appointmentId=400002`,
    ),
    await mariam(
      'GET',
      `${endpoints.BASE_URL}${endpoints.GET_MY_PRESCRIPTIONDETAILS}?_query=userRecord&encounterId=R3001`,
    ),
  ];
  // Comparing whole lists shows by its position which request was let through.
  expect(refusals.map(({ status }) => status)).toEqual(refusals.map(() => 403));
  expect((await khalid('DELETE', `${documents}/${id}?appointmentId=400002`)).status).toBe(204);
});

// The first row sends the default data, so only its type can cause the refusal. In the last row,
// 6,700,000 Base64 characters stand for 5,025,000 bytes, just above 5,000,000.
test.each([
  ['a page', 'html', 'QUJD', 415],
  ['an empty file', 'pdf', '', 400],
  ['more than 5 MB', 'pdf', 'A'.repeat(6_700_000), 413],
])('the upload of %s is refused', async (_, kind, data, status) => {
  const khalid = await signInAs('501000007');
  expect((await khalid('POST', documents, upload(kind, data))).status).toBe(status);
});
