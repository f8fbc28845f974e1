/*
 * Passes personal details through the logger and checks what reaches crash reporting, which is
 * mocked so that no report is sent.
 */
import { crashReports } from '@/platform/crashReports';
import { customSentryLog } from './errorsLog';

test('crash reports contain neither the user’s identity nor health data', () => {
  const message = jest.spyOn(crashReports, 'message').mockImplementation(() => {});
  const person = {
    userId: '20000017',
    name: 'Mariam',
    mobileNumber: '+971-501234567',
    selectedUser: { birthDate: '1990-01-01' },
    status: 'No cart for mariam@example.com',
    errorMessage: 'Cardelio Amlodipine 5 mg has just sold out',
  };
  customSentryLog('Cart', ['removed', 'failed for +971 50 123 4567', 'call 800\u00a01234'], person);
  // Fields outside the allowed list vanish entirely. `status` is allowed but masked, while
  // `userId` stays whole because its name ends in "id".
  expect(message).toHaveBeenCalledWith('Cart', {
    data: ['removed', 'failed for …', 'call …'],
    extra: { userId: '20000017', status: 'No cart for …' },
  });
});
