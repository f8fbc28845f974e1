import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';

interface Props {
  title: string;
  onPress: () => void;
  isPending: boolean;
}

/** The footer of a page with its main button, and a button to go back. */
export function ActionFooter({ title, onPress, isPending }: Props) {
  const t = useText();
  const { goBack } = useNavigation();
  return (
    <>
      <ThemedSubmitButton title={title} isBusy={isPending} onPress={onPress} />
      <ThemedTransparentButton title={t('MyOrderDetails.GoBack')} onPress={goBack} />
    </>
  );
}
