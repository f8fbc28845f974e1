import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { PlaceholderView } from '@/components/screen/PlaceholderView';

/** Says that no doctor has a free time by video in the next days. */
export function NoVideoDoctors() {
  const t = useText();
  return (
    <PlaceholderView
      image={DoctorImages.DOCTOR_IMAGE}
      ids={{ title: AutomationIds.DOCTOR_BOOK_APPOINTMENT.NO_DOCTOR_AVAILABLE }}
      title={t('InstantGP.nobody')}
      description={t('InstantGP.nobodyHint')}
    />
  );
}
