/*
 * Asks about a prescription and a consent form in up to two steps, with one state flag choosing
 * between them. Both steps end in the same proceed function, which hands control back to the
 * parent; the consultation answer leaves for another screen instead and never calls onProceed.
 */
import { useState } from 'react';
import { analyticsBottomSheetEvent } from '@/base/analytics/events/homecare';
import { consentAvailableOrNot, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import { cartRecord } from '../../data/cartRecord';
import type { HomecareItem } from '../../data/services';
import { useConsentForm } from '../../logic/useConsentForm';

const DOCTOR = 'InformationView';

interface Props {
  service: HomecareItem;
  /** Where the service is shown, for analytics. */
  section?: string;
  /**
   * Called after onClose, so the parent must not lose what it needs for this step when it closes
   * the sheet.
   */
  onProceed: () => void;
  onClose: () => void;
}

/** Explains that a service needs a prescription, a signed consent form, or both, before it is added to the cart. */
export function RequiredDocumentsSheet({ service, section = '', onProceed, onClose }: Props) {
  const t = useText();
  const download = useConsentForm();
  // Starts as true for a service without a prescription requirement, which skips the first
  // question.
  const [isPrescriptionSettled, setIsPrescriptionSettled] = useState(!RxAvailableOrNot(service));
  const { name = '' } = service;
  // Sends the translated label of the chosen option without waiting for it, so reporting doesn't
  // hold up the answer.
  const report = (option: 'ServiceAndPackage.havePrescription' | 'ServiceAndPackage.requestConsultation') =>
    void analyticsBottomSheetEvent({
      item: service,
      section,
      screenName: name,
      option: t(option),
    });

  function proceed() {
    onClose();
    onProceed();
  }
  // This step doesn't check whether a form is required, so the parent should open the sheet only
  // for services that need at least one of the papers.
  if (isPrescriptionSettled)
    return (
      <NoticeSheet
        title={t('Services.consentTitle')}
        text={t('Services.consentDesc')}
        actions={[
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
      actions={[
        {
          title: t('ServiceAndPackage.rxPopUpBtn1'),
          onPress() {
            report('ServiceAndPackage.havePrescription');
            // With both papers required, the flag switches the sheet to the consent step; with
            // only a prescription, there is nothing left to ask.
            if (consentAvailableOrNot(service)) setIsPrescriptionSettled(true);
            else proceed();
          },
        },
        ...(isRoute(DOCTOR)
          ? [
              {
                title: t('ServiceAndPackage.rxPopUpBtn2'),
                onPress() {
                  report('ServiceAndPackage.requestConsultation');
                  // The sheet is closed before navigating, so it doesn't stay open over the new
                  // screen.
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
