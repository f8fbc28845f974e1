/*
 * Draws a person as a circle of the given size, with initials taking precedence over the photo;
 * the photo's address is read from the first entry of the record only.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, View } from 'react-native';
import { getExtension } from '@/common/helpers/fhir';
import { neutral } from '@/common/theme/ramps';
import { NameInitialsProfile } from '../headers/NameInitialsProfile';
import { Graphic } from '../images/Graphic';

/** A person's initials when the record has them, else the photo, which may be missing. */
export function ProfilePicture({ patient, size }: { patient?: Patient; size: number }) {
  // Half the side as radius makes the square a circle: size 48 gives radius 24.
  const round = { width: size, height: size, borderRadius: size / 2 };
  const nameInitials = getExtension(patient?.extension, 'nameInitials');
  if (nameInitials) return <NameInitialsProfile nameInitials={nameInitials} customContainer={round} />;
  return (
    <View style={[styles.photo, round]}>
      <Graphic source={patient?.photo?.[0]?.url} resizeMode="cover" style={StyleSheet.absoluteFill} />
    </View>
  );
}

/**
 * Without `overflow` the photo's square corners would stick out of the circle.
 */
const styles = StyleSheet.create({ photo: { overflow: 'hidden', backgroundColor: neutral._50 } });
