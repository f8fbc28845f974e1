import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { leftToRight } from '@/base/texts/leftToRight';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

import { Section } from '@/components/screen/Section';
import { AddTile } from '@/features/documents/shared/AddTile';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { Tile } from '@/features/documents/shared/Tile';
import { useCareNumber } from '../../logic/useCareNumber';
import type { useCareDocuments } from '../logic/useCareDocuments';

interface Props {
  documents: ReturnType<typeof useCareDocuments>;
  /** The visit needs a document. */
  isRequired: boolean;
  /** Marks that the document is missing, after somebody has tried to pay without it. */
  isLacking: boolean;
}

/** Prescriptions, signed consent forms, and whatever else the nurse should see. */
export function DocumentsPart({ documents, isRequired, isLacking }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const number = useCareNumber();
  const [isPicking, setIsPicking] = useState(false);
  const { files } = documents;
  return (
    <Section
      title={t('HomecareCheckout.documentsTitle')}
      text={t(isRequired ? 'HomecareCheckout.uploadDocDesc' : 'HomecareCheckout.documentsDesc')}
    >
      <View style={[styles.files, isLacking && styles.lacking]}>
        {files.map(file => (
          <Tile key={file.id} file={file} onDelete={() => void documents.remove(file.id)} />
        ))}
        <AddTile
          name={t(files.length ? 'HomecareCheckout.addBtn' : 'HomecareCheckout.uploadBtn')}
          onPress={() => !documents.isBusy && setIsPicking(true)}
        />
      </View>
      {isLacking && (
        <View accessibilityRole="alert">
          <Text style={styles.fault}>{t('HomecareCheckout.uploadError')}</Text>
          {!!number && (
            <Text style={styles.help}>
              {t('HomecareCheckout.errorContact')}{' '}
              <Text accessibilityRole="link" style={styles.link} onPress={() => void openDielpad(number)}>
                {leftToRight(number)}
              </Text>
            </Text>
          )}
        </View>
      )}
      <DocumentPicker
        show={isPicking}
        hide={() => setIsPicking(false)}
        onChoose={picked => void documents.add(picked)}
      />
    </Section>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    files: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -6 },
    lacking: { marginHorizontal: 0, borderWidth: 1, borderRadius: 8, borderColor: border.border_error },
    fault: { ...typography.content_semibold, color: text.caution_action },
    help: { ...typography.content_regular, color: text.text_body },
    link: { color: text.action },
  });
