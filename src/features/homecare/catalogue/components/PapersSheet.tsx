import { useState } from 'react';
import { analyticsBottomSheetEvent } from '@/base/analytics/events/homecare';
import { consentAvailableOrNot, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useDownload } from '@/features/documents/shared/useDownload';
import { cartRecord } from '../../data/cartRecord';
import { consentFormAddress } from '../../data/catalogue';
import type { HomecareItem } from '../../data/services';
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
  const form = useDownload();
  const [isPrescribed, setIsPrescribed] = useState(!RxAvailableOrNot(service));
  const { hisid, name = '' } = service;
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
  if (isPrescribed)
    return (
      <NoticeSheet
        title={t('Services.consentTitle')}
        text={t('Services.consentDesc')}
        answers={[
          { title: t('Services.proceedBtn'), onPress: proceed },
          {
            title: t('ServicePage.consentForm'),
            onPress: () => void form.run(consentFormAddress(`${hisid}`), `Consent-${Date.now() % 1000}`),
          },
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
