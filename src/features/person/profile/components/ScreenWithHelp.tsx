import { useNavigation } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Screen } from '@/components/screen/Screen';

interface Props {
  title?: string;
  children: (openHelp: () => void) => ReactNode;
}

/** A screen with a help button in its header. */
export function ScreenWithHelp({ title, children }: Props) {
  const t = useText();
  const { goBack } = useNavigation();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const openHelp = () => setIsHelpOpen(true);
  return (
    <Screen
      header={
        <HeaderWithIcons
          headerTitle={title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
          rightImage1={CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={openHelp}
          rightText={t('OtpInput.Help')}
          rightTextOnClick={openHelp}
        />
      }
    >
      {children(openHelp)}
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
