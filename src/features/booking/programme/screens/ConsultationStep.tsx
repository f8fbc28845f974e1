import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { UserCard } from '@/components/cards/UserCard';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { CheckoutCard } from '../../checkout/components/CheckoutCard';
import { VisitDetails } from '../../checkout/components/VisitDetails';
import { feeOf } from '../../checkout/logic/fee';
import { OtherAppointment } from '../../components/OtherAppointment';
import { ConflictNotice } from '../../shared/ConflictNotice';
import { NoVideoDoctors } from '../../shared/NoVideoDoctors';
import { ReferralSheet } from '../../shared/ReferralSheet';
import { CheckoutPageHeader } from '../components/CheckoutPageHeader';
import { WellnessInsuranceSection } from '../components/WellnessInsuranceSection';
import type { ProgrammeParams } from '../logic/params';
import { useConsultationStep } from '../logic/useConsultationStep';

/** The first step: the doctor, the insurance card and the price. */
export function ConsultationStep({ params }: { params: ProgrammeParams }) {
  const t = useText();
  const navigation = useNavigation();
  const consultation = useConsultationStep(params);
  const { failure, basics, warning, visit } = consultation;
  // This also closes the page on which the user has completed the profile.
  const closeScreen = () => navigation.dispatch(StackActions.pop(params.isFromCompleteProfile ? 2 : 1));

  if (failure?.kind === 'conflict') return <ConflictNotice {...failure} />;
  return (
    <>
      <Screen
        style={styles.content}
        header={<CheckoutPageHeader step={1} onBack={closeScreen} />}
        footer={
          (consultation.isUnpriced || (visit && !basics.error)) && (
            <>
              {failure?.kind === 'appointment' && (
                <OtherAppointment failure={failure} onOpen={consultation.closeFailure} />
              )}
              {consultation.isUnpriced ? (
                <ThemedSubmitButton title={t('Screen.retry')} onPress={basics.refetch} />
              ) : (
                <AmountBar
                  label={t('Checkout.feeText')}
                  amount={feeOf(consultation.charges)}
                  placeholder={t('Checkout.underProcess')}
                  title={t('InstantGP.continue')}
                  isDisabled={!consultation.canContinue}
                  onPress={consultation.openSecondStep}
                />
              )}
            </>
          )
        }
      >
        <QueryBody query={basics}>
          {() =>
            visit ? (
              <>
                <UserCard
                  selectedProfile={consultation.profile}
                  idExpired={warning.idExpired}
                  strWarningMessage={warning.message || t('Checkout.idExpired')}
                  profileStatusMsg={warning.profileMessage}
                  updateEIDPress={consultation.updateIdentity}
                />
                <CheckoutCard>
                  <VisitDetails
                    doctor={{
                      name: visit.doctor.fullName,
                      speciality: visit.doctor.primarySpeciality,
                      picture: visit.doctor.profileImageMobile?.profileImageData?.profileImageAttributes?.url,
                    }}
                    start={visit.slot.startTime}
                    isVideo
                    clinic={{}}
                  />
                </CheckoutCard>
                <WellnessInsuranceSection consultation={consultation} />
              </>
            ) : (
              <NoVideoDoctors />
            )
          }
        </QueryBody>
      </Screen>
      {failure?.kind === 'referral' && (
        <ReferralSheet
          {...failure}
          isVideo={false}
          profileId={consultation.profile?.resource.id}
          onClose={closeScreen}
          onHaveReferral={consultation.haveReferral}
          onPayThemselves={closeScreen}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ content: { gap: 24 } });
