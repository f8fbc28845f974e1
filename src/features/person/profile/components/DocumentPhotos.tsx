import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { ImagePlaceholder } from '@/components/images/ImagePlaceholder';
import { LiveView } from '@/components/visibility/LiveView';
import { documentKinds, type DocumentKind, type PhotoField } from '../logic/documentKinds';
import type { IdentityDocument } from '../logic/useIdentityDocument';
import { PhotoPicker } from './PhotoPicker';

const captions: Record<PhotoField, TextKey> = {
  idImage: 'CompleteProfile.TxtFront',
  idImageBack: 'CompleteProfile.TxtBack',
  passportImage: 'CompleteProfile.TxtUpload',
  nationalIdImage: 'CompleteProfile.TxtUpload',
  iqamaImage: 'CompleteProfile.TxtUpload',
};

/** The titles that ask for each document: the account holder's own, or a relative's. */
const titles: Record<DocumentKind, { own: TextKey; relatives: TextKey }> = {
  emiratesId: { own: 'WantedDocument.ownEmiratesId', relatives: 'WantedDocument.theirEmiratesId' },
  passport: { own: 'WantedDocument.ownPassport', relatives: 'WantedDocument.theirPassport' },
  nationalId: { own: 'WantedDocument.ownNationalId', relatives: 'WantedDocument.theirNationalId' },
  iqamaId: { own: 'WantedDocument.ownIqama', relatives: 'WantedDocument.theirIqama' },
};

/** Whether a photo of a relative's Saudi ID is missing. Children have an ID number, but no card. */
const lacksSaudiCard = ({ kind, isOwn, allErrors }: IdentityDocument) =>
  kind === 'nationalId' && !isOwn && !!allErrors.photos;

interface Props {
  document: IdentityDocument;
  /** The photos can't be changed. */
  isLocked?: boolean;
}

/** Shows a box for each side of the document. To replace a photo, the user removes it first. */
export function DocumentPhotos({ document, isLocked = false }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const [openField, setOpenField] = useState<PhotoField>();
  const { form, kind, errors } = document;
  return (
    <View style={styles.whole}>
      <Text style={styles.title}>{t(titles[kind][document.isOwn ? 'own' : 'relatives'])}</Text>
      {lacksSaudiCard(document) && <Text style={styles.hint}>{t('CompleteProfile.noChildsCard')}</Text>}
      <View style={styles.row}>
        {documentKinds[kind].photos.map(field => (
          <ImagePlaceholder
            key={field}
            placeholderImg={ProfileImages.IC_UPLOAD}
            placeholderTxt={t(captions[field])}
            image={form[field]?.uri}
            showDelete={!isLocked}
            onPress={() => setOpenField(field)}
            onPressDelete={() => document.removePhoto(field)}
          />
        ))}
      </View>
      {document.isReading && (
        <LiveView style={styles.reading}>
          <ActivityIndicator color={theme.surface.surface_primary} />
          <Text style={styles.hint}>{t('CompleteProfile.reading')}</Text>
        </LiveView>
      )}
      <ErrorLine text={errors.photos && t(errors.photos)} />
      <PhotoPicker
        show={!!openField}
        title={t(openField ? captions[openField] : 'CompleteProfile.TxtUpload')}
        hide={() => setOpenField(undefined)}
        isDocument
        onChoose={photo => document.addPhoto(photo, openField!)}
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
