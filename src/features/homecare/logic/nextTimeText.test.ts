import { replaceStore } from '../../../../testing/replaceStore';
import { nextTimeText } from './nextTimeText';

test.each(['2027-03-05', '2027-03-05T00:00:00+04:00'])('the next free time on %s is on 5 March', date => {
  replaceStore({ userReducer: { storedCountryCode: 'AE' } });
  const service = { hisid: 'HC1', nextavailableslot: { date, slot: 'MORNING' } };
  expect(nextTimeText(service, '2027-03-01')).toMatch(/Friday.*5 Mar/);
});
