import type { Patient } from 'fhir/r4';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { capitalizeFirstLetterForProfile } from '@/base/helpers/capitals';
import { getExtension } from '@/base/helpers/fhir';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText } from '@/base/texts/text';

/** Whether somebody has to look at the changes before they hold. */
export const isUnderReview = ({ extension }: Patient) =>
  getExtension(extension, 'supportTicketCreated') === true;

/** Says so, in the words of the server. */
export const openProfileStatus = (answer: Patient, name: string, placeholderImage: Picture) =>
  navigationRef.navigate('ProfileStatus', {
    placeholderImage,
    submitButtonTitle: getLocalizedText('CompleteProfile.HomeButtonTitle'),
    PlaceholderTitle: getLocalizedText('CompleteProfile.StatusPlaceholdeTitle', {
      name: capitalizeFirstLetterForProfile(name).trim(),
    }),
    PlaceholderDescription: getExtension(answer.extension, 'supportTicketGeneratedMessage') ?? '',
    primaryButtonClick: resetToHome,
  });
