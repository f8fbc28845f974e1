/*
 * Draws one visit in one of two forms: a plain card, or an expandable one if `isOpen` is set.
 * Date, period, hours, status and items are worked out once, then both forms arrange them around
 * the same `body`. What is added to `body` therefore appears in both.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { formatFullDate } from '@/components/booking/dayNames';
import { ZonalTimeTextComponent } from '@/components/booking/ZonalTimeTextComponent';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { DetailedVisit } from '../logic/bookedServices';
import { timeConvert } from '../logic/careSlots';
import { isPast } from '../logic/homecareVisits';
import { periodName } from '../shared/periodName';
import { BeforeVisit } from './BeforeVisit';
import { CareItem } from './CareItem';
import { Providers } from './Providers';
import { VisitStatus, visitStatusText } from './VisitStatus';

interface Props {
  visit: DetailedVisit;
  /** Counted from 1, if there are several visits. */
  number?: number;
  /** Whether the card shows who comes. */
  hasProviders?: boolean;
  /** Whether the card shows if the visit is upcoming, over or cancelled. */
  hasStatus?: boolean;
  /** The screen itself says in which time zone its times are. */
  isTimeZoneShown?: boolean;
  /** Set if the cards can be collapsed: whether this one is expanded at first. */
  isOpen?: boolean;
  /**
   * Comes last in the body, below the providers.
   */
  children?: ReactNode;
}

/** One visit at home: its time, its services, and who comes. */
export function VisitCard({
  visit,
  number,
  hasProviders,
  hasStatus,
  isTimeZoneShown,
  isOpen,
  children,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { serviceDateTime, schedule, slotTimings, serviceDuration, bookedservices, serviceProviders } = visit;
  // The first ten characters are the date part of the text. Cutting it out, rather than parsing a
  // time, keeps the phone's time zone from shifting the day.
  const day = serviceDateTime?.slice(0, 10);
  const period = capitalizeFirstLetter(periodName(schedule, day));
  // Unset parts drop out before the join. In a plain card, two services with a total duration give
  // period, time and duration; a single service gives period and time. An expandable card starts
  // with the time.
  const hours = [
    // In a card that can be collapsed, the period is beside the date.
    isOpen === undefined && period,
    getLocalizedTimeWithMeridiem(slotTimings ?? ''),
    // A single service shows its own duration.
    !!serviceDuration && bookedservices.length > 1 && timeConvert(serviceDuration),
  ]
    .filter(Boolean)
    .join(' · ');
  // A visit without a date skips the formatting.
  const date = day && formatFullDate(day);
  const status = hasStatus && <VisitStatus status={visit.status} />;
  // `||` also passes over empty strings: the booked name comes first, then the one from the item's
  // details, and at last an empty text, so `name` is a string in every case.
  const items = bookedservices.map(({ serviceName, packageName, itemDetails, packageData }) => ({
    name: serviceName || itemDetails?.name || '',
    details: itemDetails,
    packageName: packageName || packageData?.name,
  }));
  // The status is put in capitals before `isPast`, so its spelling on the server doesn't matter
  // here.
  const body = (
    <>
      {items.map((item, index) => (
        <CareItem key={index} {...item} />
      ))}
      <BeforeVisit visit={visit} />
      {hasProviders && <Providers people={serviceProviders} isOver={isPast(visit.status?.toUpperCase())} />}
      {children}
    </>
  );
  // Compares with undefined on purpose: `isOpen={false}` still means an expandable card, just one
  // that starts collapsed. A plain truth test would turn it into the other form.
  if (isOpen !== undefined) {
    // This is a text key, not the text, and is undefined for a status without an entry. The `Set`
    // below names each service once: items "A", "B", "A" give a title from "A" and "B".
    const statusText = hasStatus && visitStatusText(visit.status);
    return (
      <ExpandableCard
        title={joinLabels(...new Set(items.map(({ name }) => name)))}
        text={joinLabels(date, period)}
        mark={status}
        markText={statusText ? t(statusText) : undefined}
        shouldExpandCard={isOpen}
      >
        {!!hours && <Text style={styles.hours}>{hours}</Text>}
        <ZonalTimeTextComponent />
        {body}
      </ExpandableCard>
    );
  }
  // The label is left out if `number` is missing or 0, which is why counting starts at 1.
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.when}>
          {!!number && <Text style={styles.label}>{t('CareVisit.number', { number })}</Text>}
          <Text style={styles.date}>{date}</Text>
          <Text style={styles.hours}>{hours}</Text>
          {!isTimeZoneShown && <ZonalTimeTextComponent />}
        </View>
        {status}
      </View>
      {body}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    head: { flexDirection: 'row', gap: 12 },
    when: { flex: 1 },
    label: { ...typography.footer_medium, color: text.text_body },
    date: { ...typography.subhead_bold, color: text.text_heading },
    hours: { ...typography.content_regular, color: text.text_body },
  });
