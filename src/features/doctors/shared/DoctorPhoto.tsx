import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  /** The URL of the photo. */
  source?: string | null;
  size: number;
  /** For automated tests. */
  id?: string;
}

/** A doctor's photo in a circle. Shows a placeholder until the photo has loaded, or if there is none. */
export function DoctorPhoto({ source, size, id }: Props) {
  const { colors } = useTokenizedTheme();
  // A list reuses its rows for other doctors, so remember which photo has loaded.
  const [loadedSource, setLoadedSource] = useState<string | null>();
  const isLoaded = !!source && loadedSource === source;
  const square = { width: size, height: size };
  return (
    <View
      style={[styles.circle, square, { borderRadius: size / 2, backgroundColor: colors.primary_100 }]}
      {...(id && renderAutomationIDs(id))}
    >
      {!isLoaded && <Graphic source={DoctorImages.DOCTOR_PLACEHOLDER} style={square} />}
      <Graphic
        source={source}
        resizeMode="cover"
        onLoad={() => setLoadedSource(source)}
        style={[square, StyleSheet.absoluteFill]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ circle: { overflow: 'hidden' } });
