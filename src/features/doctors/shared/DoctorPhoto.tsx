import { StyleSheet, View } from 'react-native';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic, type ImageSource } from '@/components/images/Graphic';

interface Props {
  source?: ImageSource | null;
  size: number;
  /** For automated tests. */
  id?: string;
}

/** A doctor's photo in a circle. Shows a placeholder until the photo has loaded, or if there is none. */
export function DoctorPhoto({ source, size, id }: Props) {
  const { colors } = useTokenizedTheme();
  const square = { width: size, height: size };
  return (
    <View
      style={[styles.circle, square, { borderRadius: size / 2, backgroundColor: colors.primary_100 }]}
      {...(id && renderAutomationIDs(id))}
    >
      <Graphic source={DoctorImages.DOCTOR_PLACEHOLDER} style={square} />
      <Graphic source={source} resizeMode="cover" style={[square, StyleSheet.absoluteFill]} />
    </View>
  );
}

const styles = StyleSheet.create({ circle: { overflow: 'hidden' } });
