import { screen } from '@testing-library/react-native';
import { startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import type { Medicine } from '../logic/readConsultation';
import { DescriptionCard } from './DescriptionCard';

const medicine = { Frequency: '0 - 0 - 1', Duration: '٠ - ١', Dosage: '1 tablet' } as Medicine;
const Card = () => <DescriptionCard medicine={medicine} />;

test('phones in Arabic can’t turn "0 - 0 - 1" into a medicine for the morning', async () => {
  await startApplication();
  await renderScreens([{ name: 'TabBar', component: Card }]);
  // Texts with letters have their own direction.
  for (const text of ['\u20660 - 0 - 1\u2069', '\u2066٠\u200e - ١\u2069', '1 tablet'])
    expect(screen.getByText(text)).toBeOnTheScreen();
});
