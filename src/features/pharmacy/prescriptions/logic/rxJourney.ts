/*
 * Defines for each kind of prescription which sections and inputs it has and how its pages are
 * stored and deleted. `send` turns a picked file into a page for the draft: the pharmacy's version
 * passes the file to `sendPage`, while the one for care at home reads it and posts a FHIR document
 * itself. Neither changes the draft, so the caller has to keep the result.
 */
import type { DocumentReference } from 'fhir/r4';
import { subModuleCodes, type SubModuleCode } from '@/base/constants/app';
import type { TextKey } from '@/base/texts/text';
import type { PickedFile } from '@/components/picking/files';
import { readPickedFile } from '@/features/documents/shared/uploadPayload';
import { sendRequest } from '@/server/network/wrapper';
import {
  uploadRXAeDeleteDocument,
  uploadRXDeleteDocument,
  uploadRXPatientDocument,
} from '../../data/prescriptionUpload';
import * as names from './documentNames';
import type { RxDraft, RxKind, RxPage } from './draft';
import { notStored, sendPage } from './sendPage';

/**
 * A section is known by its position in the list, which pages keep as `section`. Reordering a list
 * would move the pages of a saved draft under another title.
 */
interface Section {
  title: TextKey;
  /** What the button says that adds a page, and what is asked then. */
  pick: readonly [TextKey, TextKey];
  /** The service's name for such pages. */
  type: string;
}

interface Journey {
  line: SubModuleCode;
  title: TextKey;
  /** The first section has the prescription itself, which is required. */
  sections: readonly Section[];
  takesComments: boolean;
  /** The number of an electronic prescription is as good as its picture. */
  takesNumber: boolean;
  /**
   * The pharmacy uses `by` as the uploader and care at home uses it as the reference to the
   * patient, so the caller has to pass what suits the kind.
   */
  send: (
    file: PickedFile,
    section: number,
    by: string,
    draft: RxDraft,
  ) => Promise<{ page: RxPage; erxId?: string }>;
  remove: (documentId: string, draft: RxDraft) => Promise<unknown>;
}

/** The current moment, to the second. */
export const rightNow = () => `${new Date().toISOString().slice(0, 19)}Z`;

/**
 * `as const` makes this a pair, as `pick` requires, rather than an array of any length.
 */
const aPrescription = ['uploadRX.imgPikerTitle', 'uploadRX.imgPikerDescription'] as const;
const aDocument = ['uploadRX.imgPikerTitleHomecare', 'uploadRX.imgPikerDescriptionHomecare'] as const;

/**
 * These types differ from the pharmacy's names in `documentNames`: a claim form is "claim_form"
 * here and "ePharmacy-ClaimForm" there.
 */
const pharmacySections: readonly Section[] = [
  { title: 'uploadRX.prescription', pick: aPrescription, type: 'Prescription' },
  { title: 'uploadRX.claimForm', pick: aDocument, type: 'claim_form' },
  { title: 'uploadRX.report', pick: aDocument, type: 'diagnostic_report' },
];
const homecareSections: readonly Section[] = [
  { title: 'uploadRX.prescription', pick: aPrescription, type: names.DISPLAY_RX_PRESCRIPTION_HOMECARE },
  { title: 'uploadRX.claimForm', pick: aDocument, type: names.DISPLAY_RX_CLAIM_FORM_HOMECARE },
  { title: 'uploadRX.others', pick: aDocument, type: names.DISPLAY_RX_OTHER_DOCUMENTS_HOMECARE },
];

/** The ways to order against a prescription: medicines from the pharmacy, or care at home. */
export const rxJourney: Record<RxKind, Journey> = {
  pharmacy: {
    line: subModuleCodes.AE,
    title: 'uploadRX.prescription',
    sections: pharmacySections,
    takesComments: false,
    takesNumber: false,
    // Needs the latest draft: its `erxId` and the ids of its pages go along with the new file.
    async send(file, section, uploadedBy, { erxId, pages }) {
      const { type } = pharmacySections[section]!;
      const sent = await sendPage(file, { type, uploadedBy, erxId, known: pages.map(({ id }) => id) });
      // `sendPage` gets the type but not the index, so the index is added to the page here. The
      // other results, such as `erxId`, pass through unchanged.
      return { ...sent, page: { ...sent.page, section } };
    },
    remove: (documentId, { erxId = '' }) =>
      sendRequest(uploadRXAeDeleteDocument, { params: { documentId, erxId } }),
  },
  homecare: {
    line: subModuleCodes.HomeCare,
    title: 'uploadRX.uploadDocuments',
    sections: homecareSections,
    takesComments: true,
    takesNumber: true,
    async send(file, section, patientId) {
      // The file is read first because its content is embedded in the request. The kind and title
      // are used again for the page.
      const { content, kind, title } = await readPickedFile(file);
      const document = {
        resourceType: 'DocumentReference',
        extension: [
          { url: 'homecareUploadType', valueString: 'document' },
          { url: 'fileType', valueString: kind },
        ],
        type: { coding: [{ display: homecareSections[section]!.type }] },
        subject: { reference: patientId, type: 'Patient' },
        date: rightNow(),
        content: [{ attachment: { data: content, title } }],
        // The status is left out: the service sets it.
      } as DocumentReference;
      const { id, extension } = await sendRequest(uploadRXPatientDocument, { params: document });
      // Without an id, the page couldn't be deleted later, so such a response counts as a failed
      // upload.
      if (!id) throw notStored();
      // The extensions are read by position: the first has the URL, the second the name. A missing
      // URL becomes an empty text, and a missing or empty name is replaced by the file's title.
      const url = extension?.[0]?.valueAttachment?.url ?? '';
      return { page: { id, url, name: extension?.[1]?.valueString || title, kind, section } };
    },
    remove: documentId => sendRequest(uploadRXDeleteDocument, { params: { documentId, erxId: '' } }),
  },
};
