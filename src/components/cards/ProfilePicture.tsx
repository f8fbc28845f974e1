/*
 * Shows a person as a circle of the given size, with initials or a photo. The icon is drawn first
 * and the photo is laid over it, so the icon stays visible when there is no photo, without any
 * check for one.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, View } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { ProfileImages } from '@/base/pictures/profileImages';
import { green } from '@/base/theme/colors';
import { renderAutomationIDs } from '../automation/ids';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { NameInitialsProfile } from '../headers/NameInitialsProfile';
import { Graphic } from '../images/Graphic';

/** The initials if the record has any, otherwise the photo, and an icon if there is no photo either. */
export function ProfilePicture({ patient, size }: { patient?: Patient; size: number }) {
  // Half the size as the radius makes a circle: a size of 48 gives a radius of 24. Both variants
  // share this style.
  const round = { width: size, height: size, borderRadius: size / 2 };
  const nameInitials = getExtension(patient?.extension, 'nameInitials');
  if (nameInitials) return <NameInitialsProfile nameInitials={nameInitials} customContainer={round} />;
  return (
    <View style={[styles.photo, round]}>
      <Graphic source={ProfileImages.PERSON} style={{ width: size * 0.55, height: size * 0.55 }} />
      <Graphic
        source={patient?.photo?.[0]?.url}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
        {...renderAutomationIDs(ZekoAutomationIds.ZEKO_MYINSURANCE.PATIENT_IMAGE)}
      />
    </View>
  );
}

/**
 * `overflow` cuts the square photo to the circle that `round` defines.
 */
const styles = StyleSheet.create({
  photo: {
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: green.medium,
  },
});
