import { useState, type ComponentProps } from 'react';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Screen } from '@/components/screen/Screen';

interface Props extends Pick<ComponentProps<typeof Screen>, 'scrolls' | 'footer' | 'children'> {
  title: string;
}

/** A page about points or invitations, with the way to help. */
export function PointsPage({ title, children, ...frame }: Props) {
  const t = useText();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const help = () => setIsHelpOpen(true);
  return (
    <Screen
      {...frame}
      style={{ gap: 16 }}
      header={
        <HeaderWithIcons
          headerTitle={title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightText={t('LoyaltySecure.help')}
          rightTextOnClick={help}
          rightImage1={CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={help}
        />
      }
    >
      {children}
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
