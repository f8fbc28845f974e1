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
import type { ShownBand } from '../../logic/bandsShown';
import { NewToHealthProfileTP } from '../../profile/components/NewToHealthProfileTP';
import { CommonSyncComponent } from '../../profile/components/CommonSyncComponent';
import { useAllReadings } from '../logic/useAllReadings';
import { useImportNotice } from '../logic/useImportNotice';
import { vitalOf, type VitalKind } from '../logic/vitals';
import { EmptyDetailView } from './EmptyDetailView';
import { VitalSection } from './VitalSection';

interface Props {
  title: TextKey;
  kinds: readonly VitalKind[];
  /** The code of these readings, by which the hospital's import names them. */
  imported: ImportKind;
  bandsOf?: (kind: VitalKind) => readonly ShownBand[] | undefined;
  years?: number;
  /** The section for which somebody has come, counted from 0. */
  start?: number;
  /** Below the readings. */
  end?: (all: HealthProfileViewAll) => ReactNode;
}

/** The title, the latest reading, its chart and the bands. */
const shapes: SkeletonShape[] = [
  { width: '50%', height: 24 },
  { width: '70%', height: 40 },
  { width: '100%', height: 240, borderRadius: 8 },
  { width: '100%', height: 120, borderRadius: 8 },
];

/** Whether only a laboratory measures these kinds, and hasn't yet. The page then says so once, not for each kind. */
const isUnmeasured = (kinds: readonly VitalKind[], all: HealthProfileViewAll) =>
  kinds.map(vitalOf).every(({ fields, listOf }) => !fields.length && !listOf(all).length);

/** Readings of the patient in use, with their charts. */
export function ReadingsPage(props: Props) {
  // Nothing that is typed for one patient is saved for the next.
  return <Readings key={useSelector(activePatientId)} {...props} />;
}

function Readings({ title, kinds, imported, bandsOf, years, start = 0, end }: Props) {
  const t = useText();
  const read = useAllReadings();
  const notice = useImportNotice(imported, read.data);
  const { isFromFeed } = (useRoute().params ?? {}) as { isFromFeed?: boolean };
  const scroller = useRef<ScrollViewInstance>(null);
  const hasScrolled = useRef(false);
  function scrollTo(y: number) {
    if (hasScrolled.current) return;
    hasScrolled.current = true;
    requestAnimationFrame(() => scroller.current?.scrollTo({ y, animated: true }));
  }
  return (
    <Screen scroller={scroller} style={styles.page} header={<HealthHeader headerTitle={t(title)} />}>
      <QueryBody query={read} loading={<Skeleton shapes={shapes} gap={16} style={styles.notice} />}>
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
                    start > 0 && index === start
                      ? ({ nativeEvent }) => scrollTo(nativeEvent.layout.y)
                      : undefined
                  }
                >
                  <VitalSection
                    kind={kind}
                    all={all}
                    bands={bandsOf?.(kind)}
                    years={years}
                    refetch={read.refetch}
                  />
                </View>
              ))
            )}
            {end?.(all)}
          </SensitiveView>
        )}
      </QueryBody>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { paddingTop: 0 }, notice: { marginTop: 16 } });
