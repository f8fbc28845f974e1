/*
 * Draws the document part of the homecare checkout from `services` and from the `documents` object
 * that the parent passes in. The services decide which papers are asked for and which consent
 * forms get a button, while the file tiles come from `documents.files`. Adding and deleting go
 * back through `documents`, so the section declares no file state and only remembers whether the
 * picker is open. `isMissing` changes nothing but the display: it adds an error border and an
 * alert, with a phone link if there is a support number.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { consentAvailableOrNot, isPackage } from '@/base/helpers/homecareNeeds';
import { openDielpad } from '@/base/helpers/linksOpen';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Section } from '@/components/screen/Section';
import { AddFileTile } from '@/features/documents/shared/AddFileTile';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { FileTile } from '@/features/documents/shared/FileTile';
import type { HomecareItem } from '../../data/services';
import { requiredDocumentsText } from '../../logic/requiredDocumentsText';
import { useCareSupportNumber } from '../../logic/useCareSupportNumber';
import { useConsentForm } from '../../logic/useConsentForm';
import type { useCareDocuments } from '../logic/useCareDocuments';

interface Props {
  /**
   * Typed as the result of the hook, so a change to what `useCareDocuments` returns shows up here
   * as a type error. The section relies on `files`, `isBusy`, `add` and `remove`.
   */
  documents: ReturnType<typeof useCareDocuments>;
  /** The booked services as the catalogue describes them. */
  services: readonly HomecareItem[];
  /** Marks that the document is missing, after the patient has tried to pay without it. */
  isMissing: boolean;
}

/** Prescriptions, signed consent forms, and other documents that the nurse should see. */
export function DocumentsSection({ documents, services, isMissing }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const number = useCareSupportNumber();
  // Becomes true only through the add tile, and only if `documents.isBusy` is false at the moment
  // of the press. While the documents are busy, a press does nothing.
  const [isPicking, setIsPicking] = useState(false);
  const { files } = documents;
  // A text key, or a falsy value if the services require no papers. It decides two things
  // together: the line that names the papers, and whether the section's description asks for an
  // upload or is the general one.
  const requiredDocuments = requiredDocumentsText(services);
  // A package has no consent form of its own, only those of its services.
  const forms = services.filter(service => consentAvailableOrNot(service) && !isPackage(service));
  // Gives a function that takes the service whose form is wanted. With a single form the button
  // reads just the consent form text; with two or more, each title starts with the service's name,
  // as in "Wound care · …", so that the buttons can be told apart.
  const download = useConsentForm();
  return (
    <Section
      title={t('HomecareCheckout.documentsTitle')}
      text={t(requiredDocuments ? 'HomecareCheckout.uploadDocDesc' : 'HomecareCheckout.documentsDesc')}
    >
      {!!requiredDocuments && <Text style={styles.papers}>{t(requiredDocuments)}</Text>}
      {forms.map(service => (
        <ThemedSubmitButton
          key={service.hisid}
          type="secondary_L"
          title={[forms.length > 1 && service.name, t('ServicePage.consentForm')].filter(Boolean).join(' · ')}
          onPress={() => download(service)}
        />
      ))}
      <View style={[styles.files, isMissing && styles.lacking]}>
        {files.map((file, index) => (
          <FileTile key={file.id} file={file} index={index} onDelete={() => void documents.remove(file.id)} />
        ))}
        <AddFileTile
          name={t(files.length ? 'HomecareCheckout.addBtn' : 'HomecareCheckout.uploadBtn')}
          onPress={() => !documents.isBusy && setIsPicking(true)}
        />
      </View>
      {isMissing && (
        <View accessibilityRole="alert">
          <Text style={styles.fault}>{t('HomecareCheckout.uploadError')}</Text>
          {!!number && (
            <Text style={styles.help}>
              {t('HomecareCheckout.errorContact')}{' '}
              <TextLink style={styles.link} onPress={() => void openDielpad(number)}>
                {keepLeftToRight(number)}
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

/**
 * `lacking` has to come after `files` in the style array: its zero margin replaces the -6, which
 * keeps the error border within the width of the section.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    files: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -6 },
    lacking: { marginHorizontal: 0, borderWidth: 1, borderRadius: 8, borderColor: border.border_error },
    papers: { ...typography.content_bold, color: text.text_heading },
    fault: { ...typography.content_semibold, color: text.caution_action },
    help: { ...typography.content_regular, color: text.text_body },
    link: { color: text.action },
  });
