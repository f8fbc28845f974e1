import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { DocumentPhoto } from '../logic/documentForm';
import { PhotoPicker } from './PhotoPicker';

const SIZE = 88;

interface Props {
  patient: Patient;
  /** The URI of a picture that the user has just chosen. */
  selectedUri?: string;
  onChoose: (picture: DocumentPhoto) => void;
}

/** The profile picture or its placeholder, with a button that changes it. */
export function ProfilePictureField({ patient, selectedUri, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  const uri = selectedUri ?? patient.photo?.[0]?.url;
  return (
    <View style={styles.whole}>
      {uri ? (
        <SensitiveView>
          <Graphic source={uri} resizeMode="cover" style={styles.picture} />
        </SensitiveView>
      ) : (
        <ProfilePicture patient={patient} size={SIZE} />
      )}
      <Press
        accessibilityLabel={t('CompleteProfile.changePicture')}
        onPress={() => setIsOpen(true)}
        style={styles.button}
      >
        <Graphic source={ProfileImages.CAMERA_WHITE} style={styles.camera} />
      </Press>
      <PhotoPicker
        show={isOpen}
        title={t('CompleteProfile.changePicture')}
        hide={() => setIsOpen(false)}
        onChoose={onChoose}
      />
    </View>
  );
}

const Styles = ({ surface }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { alignSelf: 'center' },
    picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
    button: {
      position: 'absolute',
      bottom: -4,
      end: -4,
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 2,
      borderColor: surface.surface_card,
      borderRadius: 18,
      backgroundColor: surface.surface_primary,
    },
    camera: { width: 18, height: 18 },
  });
