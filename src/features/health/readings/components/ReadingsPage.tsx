/*
 * Builds a page of one section for each kind of vital, all fed from a single query for the
 * patient's readings. Above the sections it can show the state of an import and a card for users
 * who come from the feed, and below them a footer from the caller. If a later section is asked
 * for, the page scrolls to it once its position is known. The inner component holds all state, so
 * remounting it through its key starts afresh for another patient.
 */
import { useRoute } from '@react-navigation/native';
import { useRef, type ReactNode } from 'react';
import { StyleSheet, View, type ScrollViewInstance } from 'react-native';
import { useSelector } from 'react-redux';
import { activePatientId } from '@/base/store/patient';
import { useText, type TextKey } from '@/base/texts/text';
import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { HealthHeader } from '../../components/HealthHeader';
import type { ImportKind } from '../../data/readingImports';
import type { HealthProfileViewAll } from '../../data/readings';
import type { BandConfig } from '../../logic/readingDisplay';
import { CommonSyncComponent } from '../../profile/components/CommonSyncComponent';
import { NewToHealthProfileTP } from '../../profile/components/NewToHealthProfileTP';
import { useAllReadings } from '../logic/useAllReadings';
import { useImportNotice } from '../logic/useImportNotice';
import { vitalOf, type VitalKind } from '../logic/vitals';
import { EmptyDetailView } from './EmptyDetailView';
import { VitalSection } from './VitalSection';

interface Props {
  title: TextKey;
  /**
   * Must contain at least one kind. An empty list would pass the check for unmeasured kinds, and
   * the empty view would then get undefined as its kind.
   */
  kinds: readonly VitalKind[];
  /** The code of these readings in the hospital's import. */
  importKind: ImportKind;
  /**
   * May return undefined for a kind. The result is handed on to the section as it is.
   */
  getBands?: (kind: VitalKind) => readonly BandConfig[] | undefined;
  years?: number;
  /** The index of the section that the user wants to see. */
  initialSection?: number;
  /** Renders the content below the readings. */
  renderFooter?: (all: HealthProfileViewAll) => ReactNode;
}

/** While loading: the title, the latest reading, its chart and the bands. */
const skeletonShapes: SkeletonShape[] = [
  { width: '50%', height: 24 },
  { width: '70%', height: 40 },
  { width: '100%', height: 240, borderRadius: 8 },
  { width: '100%', height: 120, borderRadius: 8 },
];

/** Whether only laboratories measure these kinds, and haven't done so yet. Then the page says so only once. */
const isUnmeasured = (kinds: readonly VitalKind[], all: HealthProfileViewAll) =>
  kinds.map(vitalOf).every(({ fields, selectReadings }) => !fields.length && !selectReadings(all).length);

/** The readings of the active patient, with their charts. */
export function ReadingsPage(props: Props) {
  // The key makes sure that nothing typed for one patient is saved for another.
  return <Readings key={useSelector(activePatientId)} {...props} />;
}

function Readings({ title, kinds, importKind, getBands, years, initialSection = 0, renderFooter }: Props) {
  const t = useText();
  const query = useAllReadings();
  // Called on every render, also before the readings have loaded; query.data is undefined then.
  const notice = useImportNotice(importKind, query.data);
  // A route opened without parameters has none at all, hence the empty object.
  const { isFromFeed } = (useRoute().params ?? {}) as { isFromFeed?: boolean };
  const scroller = useRef<ScrollViewInstance>(null);
  // A section's layout event fires again when content above it changes its height, for example
  // when the import notice appears. Without this flag, each such event would pull the user back to
  // the section.
  const hasScrolled = useRef(false);
  function scrollTo(y: number) {
    if (hasScrolled.current) return;
    // Set before the frame is requested, so a second layout event in the meantime can't start
    // another scroll.
    hasScrolled.current = true;
    // The scroll starts in the next frame, not inside the layout event. The page may be gone by
    // then, so the ref is checked.
    requestAnimationFrame(() => scroller.current?.scrollTo({ y, animated: true }));
  }
  // Only the section at initialSection gets a layout handler. With 0 none does, as the page
  // already starts at the top, and an index beyond the last kind simply never matches. If no kind
  // has fields or readings, a single empty view for the first kind replaces all sections; one kind
  // that can be entered by hand is enough to show them all. The footer is rendered in both cases.
  return (
    <Screen scrollViewRef={scroller} style={styles.page} header={<HealthHeader headerTitle={t(title)} />}>
      <QueryBody query={query} loading={<Skeleton shapes={skeletonShapes} gap={16} style={styles.notice} />}>
        {all => (
          <SensitiveView>
            {(notice.isRunning || notice.finished) && (
              <View style={styles.notice}>
                <CommonSyncComponent {...notice} />
              </View>
            )}
            {isFromFeed && <NewToHealthProfileTP canClose />}
            {isUnmeasured(kinds, all) ? (
              <View style={styles.notice}>
                <EmptyDetailView kind={kinds[0]!} />
              </View>
            ) : (
              kinds.map((kind, index) => (
                <View
                  key={kind}
                  onLayout={
                    initialSection > 0 && index === initialSection
                      ? ({ nativeEvent }) => scrollTo(nativeEvent.layout.y)
                      : undefined
                  }
                >
                  <VitalSection
                    kind={kind}
                    all={all}
                    bands={getBands?.(kind)}
                    years={years}
                    refetch={query.refetch}
                  />
                </View>
              ))
            )}
            {renderFooter?.(all)}
          </SensitiveView>
        )}
      </QueryBody>
    </Screen>
  );
}

/**
 * The notice style is shared by the import notice, the loading skeleton and the empty view, so a
 * change moves all three.
 */
const styles = StyleSheet.create({ page: { paddingTop: 0 }, notice: { marginTop: 16 } });
