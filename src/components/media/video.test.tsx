import { render, screen, userEvent } from '@testing-library/react-native';
import { legacyTheme } from '@/base/theme/legacy';
import { useVideoPlayerUtils } from './useVideoPlayerUtils';

// Part of the phone's own software.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const thumbnail = (url: string) => ({ videoThumbnailData: { videoThumbnailAttributes: { url } } });
const doctor = {
  doctorVideoLinkMobile: 'https://youtu.be/aB3_-xYz901',
  doctorVideoThumbnailForMobile: thumbnail('https://pellio.example/a.jpg'),
};

function Video({ of }: { of: typeof doctor }) {
  const video = useVideoPlayerUtils(legacyTheme, of);
  return (
    <>
      {video.shouldRenderVideoThumbnail('Introduction') && video.renderVideoThumbnail()}
      {video.shouldRenderVideoThumbnail('Qualifications') && 'not here'}
      {video.renderVideoPlayer()}
    </>
  );
}
const play = () => screen.queryByRole('button', { name: 'Play video' });
const close = () => screen.queryByRole('button', { name: 'Close' });

it('plays the video of a doctor, as often as it is asked to', async () => {
  await render(<Video of={doctor} />);
  for (const _ of [1, 2]) {
    expect(close()).toBeNull();
    await userEvent.press(play()!);
    await userEvent.press(close()!);
  }
  expect(close()).toBeNull();
});

it('opens nothing for a link to something else, and shows nothing without a thumbnail', async () => {
  const { rerender } = await render(
    <Video of={{ ...doctor, doctorVideoLinkMobile: 'https://youtube.com/@pellio' }} />,
  );
  await userEvent.press(play()!);
  expect(close()).toBeNull();
  await rerender(<Video of={{ ...doctor, doctorVideoThumbnailForMobile: thumbnail('') }} />);
  expect(play()).toBeNull();
});
