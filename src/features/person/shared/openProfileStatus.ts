import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import type { Picture } from '@/base/pictures/picture';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { accountHolderFirstName } from './accountHolderFirstName';

/** Whether the hospital has to approve the changes first. */
export const isUnderReview = ({ extension }: Patient) =>
  getExtension(extension, 'supportTicketCreated') === true;

/**
 * Opens a page that says that the hospital has to approve the changes, with the server's text. The page addresses the
 * account holder, also for a relative's profile.
 */
export const openProfileStatus = (answer: Patient, placeholderImage: Picture) =>
  navigationRef.navigate('ProfileStatus', {
    placeholderImage,
    submitButtonTitle: getLocalizedText('CompleteProfile.HomeButtonTitle'),
    PlaceholderTitle: getLocalizedText('CompleteProfile.StatusPlaceholdeTitle', {
      name: accountHolderFirstName(store.getState()),
    }),
    PlaceholderDescription: getExtension(answer.extension, 'supportTicketGeneratedMessage') ?? '',
    primaryButtonClick: resetToHome,
  });
