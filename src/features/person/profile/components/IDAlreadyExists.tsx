import { isRoute, navigationRef } from '@/base/navigation/ref';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { RefusalSheet } from './RefusalSheet';

interface Props {
  emiratesIDExistsData: { title: string; message: string; existingMobileNo?: string };
  onClose: () => void;
  /** Called if the app has no contact form. */
  onHelp: () => void;
}

/** Says that the document belongs to an account with another mobile number. */
export function IDAlreadyExists({ emiratesIDExistsData, onClose, onHelp }: Props) {
  const t = useText();
  const { title, message, existingMobileNo } = emiratesIDExistsData;
  return (
    <RefusalSheet
      picture={ProfileImages.ID_ALREADY_EXISTS}
      automation={{ picture: AutomationIds.PROFILE_DETAILS_AUTOMATION.ID_EXISTS_IMAGE }}
      title={title}
      lines={[
        existingMobileNo
          ? t('CompleteProfile.idAlreadyRegisteredMessage', { mobileNo: existingMobileNo })
          : message,
      ]}
      buttonTitle={t('CompleteProfile.contactUs')}
      onClose={onClose}
      onPress={() => {
        onClose();
        if (isRoute('ContactUs')) navigationRef.navigate('ContactUs');
        else onHelp();
      }}
    />
  );
}
