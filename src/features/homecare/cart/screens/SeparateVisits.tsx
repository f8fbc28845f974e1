/*
 * Plans the visits of a cart one after the other, with a single screen that moves through them by
 * index. useVisitPlanning holds the state: the current visit, its services and days, the chosen
 * time and whether slots are being held. The footer button calls continuePlanning and passes its
 * result on to the scrolling helper, both between visits and at the last one. Until the plan is
 * ready, the body shows either the failed request with a retry or a loading state.
 */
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
import { LiveText } from '@/components/visibility/LiveText';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { BusyCover } from '../../components/BusyCover';
import { CareItem } from '../../components/CareItem';
import { VisitTimes } from '../../components/VisitTimes';
import type { HomecareItem } from '../../data/services';
import { hasNoFreeTime } from '../../logic/getSelectedTime';
import { useServicePage } from '../../logic/useServicePage';
import { useVisitPlanning } from '../logic/useVisitPlanning';

/** If the services of a cart don't fit into one visit, each visit gets a time of its own. */
export function SeparateVisits({ route: { params } }: ScreenProps<'MultiDateCart'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { goBack } = useNavigation();
  const openPage = useServicePage();
  // The plan starts from the route's params, so whoever navigates here has to supply both values.
  const plan = useVisitPlanning(params.multiSlotsData, params.disableServices);
  const { index, plannedVisits, services, days } = plan;
  // 'top' is the step heading and 'time' the section with the times. Both are rendered only once
  // the plan is ready, which is also when the button can be enabled.
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'top' | 'time'>();
  // The index counts from zero: with three visits, index 2 is the last one and the button offers
  // checkout, while 0 and 1 offer to continue.
  const isLast = index === plannedVisits.length - 1;
  // Only services with details get this handler; the others are rendered without a press action.
  function open(item: HomecareItem) {
    const screenName = t('GAHomecare.screenName');
    // Not awaited, so the page opens without waiting for the report.
    void analyticsSearchSelectItemEvent({ item, pageType: t('ServiceAndPackage.CartPage'), screenName });
    // The hook may return nothing, in which case a tap is reported but opens no page.
    openPage?.(item);
  }
  // The total adds up plan.items, not the services of the visit on display, and an amount that
  // can't be converted counts as 0. The button is also disabled when the days have no free time,
  // as there would be nothing to select. VisitTimes has the index as its key, so it is mounted
  // afresh for each visit and keeps no local state from the one before.
  return (
    <Screen
      header={<WithIconsContainer title={t('MultiDateCart.title')} handleNavigation={goBack} />}
      scrollViewRef={scroll}
      style={styles.content}
      cover={<BusyCover visible={plan.isHolding} />}
      footer={
        <AmountBar
          label={t('HomecareCheckout.total')}
          amount={plan.items.reduce((sum, { totalAmount }) => sum + (toMinorUnits(totalAmount) ?? 0), 0)}
          title={t(isLast ? 'MultiDateCart.checkout' : 'MultiDateCart.continue')}
          isDisabled={!plan.isReady || hasNoFreeTime(days) || plan.isHolding}
          onPress={() => scrollToField(plan.continuePlanning())}
        />
      }
    >
      {plan.isReady ? (
        <>
          <View {...getFieldProps('top')}>
            <LiveText accessibilityRole="header" style={styles.step}>
              {t('CareCart.visitOf', { number: index + 1, count: plannedVisits.length })}
            </LiveText>
          </View>
          <Section title={t('HomecareCart.service')}>
            {services.map(({ id, name, details, packageName }) => (
              <CareItem
                key={id}
                name={name}
                details={details}
                packageName={packageName}
                onPress={details && (() => open(details))}
              />
            ))}
          </Section>
          <View {...getFieldProps('time')}>
            <Section title={t('CareCart.when')}>
              {hasNoFreeTime(days) ? (
                <Text style={styles.none}>{t('OrderConfirmation.noSlotsAvailable')}</Text>
              ) : (
                <VisitTimes
                  key={index}
                  days={days}
                  selection={plan.selection}
                  onSelect={plan.select}
                  isMissing={plan.isTimeMissing}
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
