import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { ImagePlaceholder } from '@/components/images/ImagePlaceholder';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { documentKinds, type DocumentKind, type PhotoBox } from '../logic/documentKinds';
import type { IdentityDocument } from '../logic/useIdentityDocument';
import { PhotoPicker } from './PhotoPicker';
import { LiveView } from '@/components/visibility/LiveView';

const captions: Record<PhotoBox, TextKey> = {
  idImage: 'CompleteProfile.TxtFront',
  idImageBack: 'CompleteProfile.TxtBack',
  passportImage: 'CompleteProfile.TxtUpload',
  nationalIdImage: 'CompleteProfile.TxtUpload',
  iqamaImage: 'CompleteProfile.TxtUpload',
};

/** What is wanted, of the account holder and of a relative. */
const titles: Record<DocumentKind, { own: TextKey; relatives: TextKey }> = {
  emiratesId: { own: 'WantedDocument.ownEmiratesId', relatives: 'WantedDocument.theirEmiratesId' },
  passport: { own: 'WantedDocument.ownPassport', relatives: 'WantedDocument.theirPassport' },
  nationalId: { own: 'WantedDocument.ownNationalId', relatives: 'WantedDocument.theirNationalId' },
  iqamaId: { own: 'WantedDocument.ownIqama', relatives: 'WantedDocument.theirIqama' },
};

interface Props {
  document: IdentityDocument;
  /** The photos can't be changed. */
  isLocked?: boolean;
}

/** A box for each side of the document. A photo is replaced by taking it away first. */
export function DocumentPhotos({ document, isLocked = false }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const [box, setBox] = useState<PhotoBox>();
  const { form, kind, shown } = document;
  return (
    <View style={styles.whole}>
      <Text style={styles.title}>{t(titles[kind][document.isOwn ? 'own' : 'relatives'])}</Text>
      <View style={styles.row}>
        {documentKinds[kind].photos.map(photo => (
          <ImagePlaceholder
            key={photo}
            placeholderImg={ProfileImages.IC_UPLOAD}
            placeholderTxt={t(captions[photo])}
            image={form[photo]?.uri}
            showDelete={!isLocked}
            onPress={() => setBox(photo)}
            onPressDelete={() => document.removePhoto(photo)}
          />
        ))}
      </View>
      {document.isReading && (
        <LiveView style={styles.reading}>
          <ActivityIndicator color={theme.surface.surface_primary} />
          <Text style={styles.hint}>{t('CompleteProfile.reading')}</Text>
        </LiveView>
      )}
      <ErrorLine text={shown.photos && t(shown.photos)} />
      <PhotoPicker
        show={!!box}
        title={t(box ? captions[box] : 'CompleteProfile.TxtUpload')}
        hide={() => setBox(undefined)}
        isDocument
        onChoose={photo => document.addPhoto(photo, box!)}
      />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8 },
    title: { ...typography.subhead_medium, color: text.text_heading },
    row: { flexDirection: 'row', gap: 16 },
    reading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    hint: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
  });
