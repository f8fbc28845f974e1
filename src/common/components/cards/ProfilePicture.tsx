import type { Patient } from 'fhir/r4';
import { StyleSheet } from 'react-native';
import { getExtension } from '@/common/helpers/fhir';
import { CommonImages } from '@/common/pictures/commonImages';
import { NameInitialsProfile } from '../headers/NameInitialsProfile';
import { Graphic } from '../images/Graphic';

/** A person's initials when the record has them, else the photo. */
export function ProfilePicture({ patient, size }: { patient?: Patient; size: number }) {
  const round = { width: size, height: size, borderRadius: size / 2 };
  const nameInitials = getExtension(patient?.extension, 'nameInitials');
  if (nameInitials) return <NameInitialsProfile nameInitials={nameInitials} customContainer={round} />;
  return <Graphic source={patient?.photo?.[0]?.url} resizeMode="cover" style={[styles.photo, round]} />;
}

const styles = StyleSheet.create({ photo: { overflow: 'hidden' } });
