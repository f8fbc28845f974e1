import { StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { ErrorBody, LoadingBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { CareItem } from '../../components/CareItem';
import { Section } from '../../components/Section';
import { VisitTimes } from '../../components/VisitTimes';
import { useSteps } from '../logic/useSteps';

/** What doesn't fit into one visit gets a time for each. */
export function SeparateVisits({ route: { params } }: ScreenProps<'MultiDateCart'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const plan = useSteps(params.multiSlotsData, params.disableServices);
  const { index, steps, services, days } = plan;
  const isLast = index === steps.length - 1;
  return (
    <Screen
      header={<WithIconsContainer title={t('MultiDateCart.title')} handleNavigation={plan.goBack} />}
      style={styles.content}
      footer={
        <AmountBar
          label={t('HomecareCheckout.total')}
          amount={plan.items.reduce((sum, { totalAmount }) => sum + (toMinorUnits(totalAmount) ?? 0), 0)}
          title={t(isLast ? 'MultiDateCart.checkout' : 'MultiDateCart.continue')}
          isDisabled={!plan.isReady || !days.length || plan.isHolding}
          onPress={plan.goOn}
        />
      }
    >
      {plan.isReady ? (
        <>
          <Text accessibilityRole="header" accessibilityLiveRegion="polite" style={styles.step}>
            {t('CareCart.visitOf', { number: index + 1, count: steps.length })}
          </Text>
          <Section title={t('HomecareCart.service')}>
            {services.map(({ id, details, packageName }) => (
              <CareItem key={id} name={details?.name ?? ''} details={details} packageName={packageName} />
            ))}
          </Section>
          <Section title={t('CareCart.when')}>
            {days.length ? (
              <VisitTimes
                key={index}
                days={days}
                chosen={plan.chosen}
                onChoose={plan.choose}
                isLacking={plan.isLacking}
              />
            ) : (
              <Text style={styles.none}>{t('OrderConfirmation.noSlotsAvailable')}</Text>
            )}
          </Section>
        </>
      ) : plan.failed ? (
        <ErrorBody error={plan.failed.error} onRetry={plan.failed.readAgain} />
      ) : (
        <LoadingBody />
      )}
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 24 },
    step: { ...typography.title_bold, color: text.text_heading },
    none: { ...typography.subhead_regular, color: text.text_body },
  });
