import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { consentAvailableOrNot, isPackage } from '@/base/helpers/homecareNeeds';
import { openDielpad } from '@/base/helpers/linksOpen';
import { leftToRight } from '@/base/texts/leftToRight';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Section } from '@/components/screen/Section';
import { AddTile } from '@/features/documents/shared/AddTile';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { Tile } from '@/features/documents/shared/Tile';
import type { HomecareItem } from '../../data/services';
import { documentsFor } from '../../logic/documentsFor';
import { useCareNumber } from '../../logic/useCareNumber';
import { useConsentForm } from '../../logic/useConsentForm';
import type { useCareDocuments } from '../logic/useCareDocuments';

interface Props {
  documents: ReturnType<typeof useCareDocuments>;
  /** What is booked, as the catalogue has it. */
  services: readonly HomecareItem[];
  /** Marks that the document is missing, after somebody has tried to pay without it. */
  isLacking: boolean;
}

/** Prescriptions, signed consent forms, and whatever else the nurse should see. */
export function DocumentsPart({ documents, services, isLacking }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const number = useCareNumber();
  const [isPicking, setIsPicking] = useState(false);
  const { files } = documents;
  const papers = documentsFor(services);
  // A package has no form of its own, but those of its services.
  const forms = services.filter(service => consentAvailableOrNot(service) && !isPackage(service));
  const download = useConsentForm();
  return (
    <Section
      title={t('HomecareCheckout.documentsTitle')}
      text={t(papers ? 'HomecareCheckout.uploadDocDesc' : 'HomecareCheckout.documentsDesc')}
    >
      {!!papers && <Text style={styles.papers}>{t(papers)}</Text>}
      {forms.map(service => (
        <ThemedSubmitButton
          key={service.hisid}
          type="secondary_L"
          title={[forms.length > 1 && service.name, t('ServicePage.consentForm')].filter(Boolean).join(' · ')}
          onPress={() => download(service)}
        />
      ))}
      <View style={[styles.files, isLacking && styles.lacking]}>
        {files.map((file, place) => (
          <Tile key={file.id} file={file} place={place} onDelete={() => void documents.remove(file.id)} />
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
              <TextLink style={styles.link} onPress={() => void openDielpad(number)}>
                {leftToRight(number)}
              </TextLink>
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
    papers: { ...typography.content_bold, color: text.text_heading },
    fault: { ...typography.content_semibold, color: text.caution_action },
    help: { ...typography.content_regular, color: text.text_body },
    link: { color: text.action },
  });
