import { HelpPopUpView } from '@/components/headers/HelpPopup';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { openDielpad } from '@/base/helpers/linksOpen';

interface Props {
  title: string;
  message: string;
  /** The person has chosen a way to reach support. */
  onContact: () => void;
  onClose: () => void;
}

/** The hospital knows the person by another document, which only support can settle. */
export function EmirateIDConfirmationPopup({ title, message, onContact, onClose }: Props) {
  const supportNumber = useSupportNumber();
  const leadTo = (open: () => unknown) => () => {
    onContact();
    open();
  };
  return (
    <HelpPopUpView
      height={250}
      title={title}
      description={message}
      handleClose={onClose}
      handleClickOnContactUs={
        isRoute('ContactUs') ? leadTo(() => navigationRef.navigate('ContactUs')) : undefined
      }
      handleClickOnCall={supportNumber ? leadTo(() => openDielpad(supportNumber)) : undefined}
    />
  );
}
