/*
 * Wraps the content of a page in a Screen with a back arrow, a title and two ways to open the
 * help: the text and the icon in the header. Both set the same state, which HelpPopup reads and
 * clears when it closes.
 */
import { useState, type ComponentProps } from 'react';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Screen } from '@/components/screen/Screen';

/**
 * Callers can set only these properties of Screen; the header and the style belong to the page.
 */
interface Props extends Pick<ComponentProps<typeof Screen>, 'scrolls' | 'footer' | 'children'> {
  title: string;
}

/** A page about points or invitations, with a help button. */
export function PointsPage({ title, children, ...screenProps }: Props) {
  const t = useText();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const openHelp = () => setIsHelpOpen(true);
  // The passed properties are spread first, so they can't replace the style and header set after
  // them.
  return (
    <Screen
      {...screenProps}
      style={{ gap: 16 }}
      header={
        <HeaderWithIcons
          headerTitle={title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightText={t('LoyaltySecure.help')}
          rightTextOnClick={openHelp}
          rightImage1={CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={openHelp}
        />
      }
    >
      {children}
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
