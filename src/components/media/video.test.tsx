import { render, screen, userEvent } from '@testing-library/react-native';
import { legacyTheme } from '@/base/theme/legacy';
import { useVideoPlayerUtils } from './useVideoPlayerUtils';

// The web view is native code, which doesn't exist in tests.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const thumbnail = (url: string) => ({ videoThumbnailData: { videoThumbnailAttributes: { url } } });
const doctor = {
  doctorVideoLinkMobile: 'https://youtu.be/aB3_-xYz901',
  doctorVideoThumbnailForMobile: thumbnail('https://pellio.example/a.jpg'),
};

function Video({ videoDoctor }: { videoDoctor: typeof doctor }) {
  const video = useVideoPlayerUtils(legacyTheme, videoDoctor);
  return (
    <>
      {video.shouldRenderVideoThumbnail('Introduction') && video.renderVideoThumbnail()}
      {video.shouldRenderVideoThumbnail('Qualifications') && 'not here'}
      {video.renderVideoPlayer()}
    </>
  );
}
const getPlayButton = () => screen.queryByRole('button', { name: 'Play video' });
const getCloseButton = () => screen.queryByRole('button', { name: 'Close' });

it('a user can play the video of a doctor several times', async () => {
  await render(<Video videoDoctor={doctor} />);
  for (const _ of [1, 2]) {
    expect(getCloseButton()).toBeNull();
    await userEvent.press(getPlayButton()!);
    await userEvent.press(getCloseButton()!);
  }
  expect(getCloseButton()).toBeNull();
});

it('a link to something else opens no player, and without a thumbnail nothing is shown', async () => {
  const { rerender } = await render(
    <Video videoDoctor={{ ...doctor, doctorVideoLinkMobile: 'https://youtube.com/@pellio' }} />,
  );
  await userEvent.press(getPlayButton()!);
  expect(getCloseButton()).toBeNull();
  await rerender(<Video videoDoctor={{ ...doctor, doctorVideoThumbnailForMobile: thumbnail('') }} />);
  expect(getPlayButton()).toBeNull();
});
