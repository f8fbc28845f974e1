/*
 * Walks through the papers that a service needs before the parent may go on with it. A service
 * that needs a prescription starts with that question, and the answer leads to the consent step or
 * straight to onProceed. Other services start at the consent step.
 */
import { useState } from 'react';
import { analyticsBottomSheetEvent } from '@/base/analytics/events/homecare';
import { consentAvailableOrNot, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { cartRecord } from '../../data/cartRecord';
import type { HomecareItem } from '../../data/services';
import { useConsentForm } from '../../logic/useConsentForm';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';

const DOCTOR = 'InformationView';

interface Props {
  service: HomecareItem;
  /** Where it stands, for reports. */
  section?: string;
  onProceed: () => void;
  onClose: () => void;
}

/** What somebody has to know before a service goes into the cart that needs a prescription, a signed form, or both. */
export function PapersSheet({ service, section = '', onProceed, onClose }: Props) {
  const t = useText();
  const download = useConsentForm();
  // The initial value is read on mount only, so a different service needs a fresh mount to start
  // at the right step.
  const [isPrescribed, setIsPrescribed] = useState(!RxAvailableOrNot(service));
  const { name = '' } = service;
  const report = (option: 'ServiceAndPackage.havePrescription' | 'ServiceAndPackage.requestConsultation') =>
    void analyticsBottomSheetEvent({
      item: service,
      section,
      screenName: name,
      option: t(option),
    });

  // Closes first, so the sheet is already dismissed when the parent's next action runs.
  function proceed() {
    onClose();
    onProceed();
  }
  // Downloading the form doesn't call onClose, so the user can still proceed afterwards.
  if (isPrescribed)
    return (
      <NoticeSheet
        title={t('Services.consentTitle')}
        text={t('Services.consentDesc')}
        answers={[
          { title: t('Services.proceedBtn'), onPress: proceed },
          { title: t('ServicePage.consentForm'), onPress: () => download(service) },
        ]}
        onClose={onClose}
      />
    );
  return (
    <NoticeSheet
      title={t('ServiceAndPackage.rxPopUpTitle')}
      text={t('ServiceAndPackage.rxPopUpDesc')}
      answers={[
        {
          title: t('ServiceAndPackage.rxPopUpBtn1'),
          // Having a prescription settles only the first question: if a consent form is needed
          // too, the sheet stays open and moves on to it.
          onPress() {
            report('ServiceAndPackage.havePrescription');
            if (consentAvailableOrNot(service)) setIsPrescribed(true);
            else proceed();
          },
        },
        ...(isRoute(DOCTOR)
          ? [
              {
                title: t('ServiceAndPackage.rxPopUpBtn2'),
                // Offered only if the route exists in this app. The patient is read from the cart
                // record at the press, not when the sheet was rendered.
                onPress() {
                  report('ServiceAndPackage.requestConsultation');
                  onClose();
                  navigationRef.navigate(DOCTOR, { profileId: cartRecord().patientId });
                },
              },
            ]
          : []),
      ]}
      onClose={onClose}
    />
  );
}
