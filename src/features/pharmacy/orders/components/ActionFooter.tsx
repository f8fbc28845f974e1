import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';

interface Props {
  title: string;
  onPress: () => void;
  isActing: boolean;
}

/** What a page is there to do, and the way back for who thinks better of it. */
export function ActionFooter({ title, onPress, isActing }: Props) {
  const t = useText();
  const { goBack } = useNavigation();
  return (
    <>
      <ThemedSubmitButton title={title} isBusy={isActing} onPress={onPress} />
      <ThemedTransparentButton title={t('MyOrderDetails.GoBack')} onPress={goBack} />
    </>
  );
}
