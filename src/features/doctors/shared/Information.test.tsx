import { render, screen } from '@testing-library/react-native';
import { press } from '../../../../testing/userActions';
import { Information } from './Information';

test.each(['About', 'نبذة'])('a doctor introduces themselves under "%s"', async introductionLabel => {
  const doctor = {
    fullName: 'Sara Haddad',
    introductionLabel,
    introductionText: 'Has listened to hearts\r\nfor twenty years.',
    servicesLabel: 'Services',
    servicesText: 'Heart check',
    doctorVideoLinkMobile: 'https://youtu.be/aB3_-xYz901',
    doctorVideoThumbnailForMobile: {
      videoThumbnailData: { videoThumbnailAttributes: { url: 'https://pellio.example/a.jpg' } },
    },
  };
  await render(<Information doctor={doctor} />);
  await press('Services');
  expect(screen.queryByRole('button', { name: 'Play video' })).toBeNull();
  await press(introductionLabel);
  expect(screen.getByText('Has listened to hearts for twenty years.')).toBeOnTheScreen();
  await press('Play video');
  expect(screen.getByRole('button', { name: 'Close' })).toBeOnTheScreen();
});
