import Video from 'lucide-react-native/icons/video';
import { useEffect, useState, type ReactNode } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { topicIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/QueryBody';
import { permissions } from '@/platform/permissions';

const picture = topicIcon(Video);

/**
 * Requests the camera and the microphone before the page of a call opens, since an open page doesn't notice a change in
 * the phone's settings. The page opens whatever the user answers.
 */
export function CallPermissions({ children }: { children: ReactNode }) {
  const t = useText();
  const [state, setState] = useState<'requesting' | 'blocked' | 'inSettings' | 'answered'>('requesting');
  useEffect(() => {
    permissions.request(['CAMERA', 'RECORD_AUDIO']).then(
      answers => setState(answers.includes('blocked') ? 'blocked' : 'answered'),
      () => setState('answered'),
    );
  }, []);
  useOnReturn(() => state === 'inSettings' && setState('answered'));

  if (state === 'answered') return children;
  if (state === 'requesting') return <LoadingBody />;
  return (
    <PlaceholderView
      image={picture}
      title={t('WaitingRoom.allowDevices')}
      description={t('WaitingRoom.allowDevicesHint')}
      enableButton
      buttonTitle={t('WaitingRoom.openSettings')}
      onPressButton={() => {
        setState('inSettings');
        void permissions.openSettings();
      }}
    >
      <ThemedTransparentButton title={t('NPS.notNow')} onPress={() => setState('answered')} />
    </PlaceholderView>
  );
}
