import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText, type TextKey } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { HealthProfileViewAll } from '../../data/readings';
import type { ShownBand } from '../../logic/bandsShown';
import { useAllReadings } from '../logic/useAllReadings';
import type { VitalKind } from '../logic/vitals';
import { VitalSection } from './VitalSection';

interface Props {
  title: TextKey;
  kinds: readonly VitalKind[];
  bandsOf?: (kind: VitalKind) => readonly ShownBand[] | undefined;
  years?: number;
  /** Below the readings. */
  end?: (all: HealthProfileViewAll) => ReactNode;
}

/** Readings of the patient in use, with their charts. */
export function ReadingsPage({ title, kinds, bandsOf, years, end }: Props) {
  const t = useText();
  const read = useAllReadings();
  return (
    <Screen
      style={styles.page}
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={t(title)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      <ReadBody read={read}>
        {all => (
          <SensitiveView>
            {kinds.map(kind => (
              <VitalSection key={kind} kind={kind} all={all} bands={bandsOf?.(kind)} years={years} />
            ))}
            {end?.(all)}
          </SensitiveView>
        )}
      </ReadBody>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { paddingTop: 0 } });
