import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsSearchSelectItemEvent } from '@/base/analytics/events/homecare';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { ErrorBody, LoadingBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { CareItem } from '../../components/CareItem';
import { Cover } from '../../components/Cover';
import { VisitTimes } from '../../components/VisitTimes';
import type { HomecareItem } from '../../data/services';
import { areTaken } from '../../logic/timeChoice';
import { useServicePage } from '../../logic/useServicePage';
import { useSteps } from '../logic/useSteps';
import { LiveText } from '@/components/visibility/LiveText';

/** What doesn't fit into one visit gets a time for each. */
export function SeparateVisits({ route: { params } }: ScreenProps<'MultiDateCart'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { goBack } = useNavigation();
  const openPage = useServicePage();
  const plan = useSteps(params.multiSlotsData, params.disableServices);
  const { index, steps, services, days } = plan;
  const { scroll, at, scrollToField } = useScrollToField<'top' | 'time'>();
  const isLast = index === steps.length - 1;
  function open(item: HomecareItem) {
    const screenName = t('GAHomecare.screenName');
    void analyticsSearchSelectItemEvent({ item, pageType: t('ServiceAndPackage.CartPage'), screenName });
    openPage?.(item);
  }
  return (
    <Screen
      header={<WithIconsContainer title={t('MultiDateCart.title')} handleNavigation={goBack} />}
      scroller={scroll}
      style={styles.content}
      cover={<Cover visible={plan.isHolding} />}
      footer={
        <AmountBar
          label={t('HomecareCheckout.total')}
          amount={plan.items.reduce((sum, { totalAmount }) => sum + (toMinorUnits(totalAmount) ?? 0), 0)}
          title={t(isLast ? 'MultiDateCart.checkout' : 'MultiDateCart.continue')}
          isDisabled={!plan.isReady || areTaken(days) || plan.isHolding}
          onPress={() => scrollToField(plan.goOn())}
        />
      }
    >
      {plan.isReady ? (
        <>
          <View {...at('top')}>
            <LiveText accessibilityRole="header" style={styles.step}>
              {t('CareCart.visitOf', { number: index + 1, count: steps.length })}
            </LiveText>
          </View>
          <Section title={t('HomecareCart.service')}>
            {services.map(({ id, details, packageName }) => (
              <CareItem
                key={id}
                name={details?.name ?? ''}
                details={details}
                packageName={packageName}
                onPress={details && (() => open(details))}
              />
            ))}
          </Section>
          <View {...at('time')}>
            <Section title={t('CareCart.when')}>
              {areTaken(days) ? (
                <Text style={styles.none}>{t('OrderConfirmation.noSlotsAvailable')}</Text>
              ) : (
                <VisitTimes
                  key={index}
                  days={days}
                  chosen={plan.chosen}
                  onChoose={plan.choose}
                  isLacking={plan.isLacking}
                />
              )}
            </Section>
          </View>
        </>
      ) : plan.failed ? (
        <ErrorBody error={plan.failed.error} onRetry={plan.failed.refetch} />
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
