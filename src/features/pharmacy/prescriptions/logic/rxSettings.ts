/*
 * Describes both kinds of prescription orders behind one interface. `RxSection` and `RxPages` take
 * their titles and section indexes from `rxSettings[kind]`, and `send` and `remove` hide which
 * service is called. An upload for the pharmacy goes through `sendPage`, while one for care at
 * home is built and posted here. Both give a page in the form that the draft stores, without
 * writing to the draft.
 */
import type { DocumentReference } from 'fhir/r4';
import { subModuleCodes, type SubModuleCode } from '@/base/constants/app';
import type { TextKey } from '@/base/texts/text';
import type { PickedFile } from '@/components/picking/files';
import { readPickedFile } from '@/features/documents/shared/uploadPayload';
import { sendRequest } from '@/server/network/sendRequest';
import {
  uploadRXAeDeleteDocument,
  uploadRXDeleteDocument,
  uploadRXPatientDocument,
} from '../../data/prescriptionUpload';
import * as names from './documentNames';
import type { RxDraft, RxKind, RxPage } from './draft';
import { createUploadError, sendPage } from './sendPage';

/**
 * The index in the `sections` list links a page to its section, so new sections belong at the end:
 * saved drafts refer to the old positions.
 */
interface Section {
  title: TextKey;
  /** The texts of the button that adds a page, and of the sheet that it opens. */
  pickerTexts: readonly [TextKey, TextKey];
  /** The service's name for the documents of this section. */
  type: string;
}

interface RxSettings {
  businessLine: SubModuleCode;
  title: TextKey;
  /** The first section contains the prescription itself, which is required. */
  sections: readonly Section[];
  acceptsComments: boolean;
  /** Users can enter the number of an electronic prescription instead of uploading pages. */
  acceptsNumber: boolean;
  /**
   * The meaning of `uploadedBy` depends on the kind: care at home sends it as the document's
   * subject, the patient. `erxId` is optional in the result because care at home returns none.
   */
  send: (
    file: PickedFile,
    section: number,
    uploadedBy: string,
    draft: RxDraft,
  ) => Promise<{ page: RxPage; erxId?: string }>;
  /**
   * The pharmacy reads the prescription's id from the draft; care at home needs just the
   * document's id.
   */
  remove: (documentId: string, draft: RxDraft) => Promise<unknown>;
}

/** The current time in ISO format, without milliseconds. */
export const getTimestamp = () => `${new Date().toISOString().slice(0, 19)}Z`;

/**
 * Without `as const`, this would be a `string[]`, which doesn't fit the pair in `pickerTexts`.
 */
const prescriptionTexts = ['uploadRX.imgPikerTitle', 'uploadRX.imgPikerDescription'] as const;
const documentTexts = ['uploadRX.imgPikerTitleHomecare', 'uploadRX.imgPikerDescriptionHomecare'] as const;

const pharmacySections: readonly Section[] = [
  { title: 'uploadRX.prescription', pickerTexts: prescriptionTexts, type: 'Prescription' },
  { title: 'uploadRX.claimForm', pickerTexts: documentTexts, type: 'claim_form' },
  { title: 'uploadRX.report', pickerTexts: documentTexts, type: 'diagnostic_report' },
];
/**
 * Has the same order as the homecare names in `documentNames`, which `getDocumentName` finds by
 * the same index.
 */
const homecareSections: readonly Section[] = [
  {
    title: 'uploadRX.prescription',
    pickerTexts: prescriptionTexts,
    type: names.DISPLAY_RX_PRESCRIPTION_HOMECARE,
  },
  { title: 'uploadRX.claimForm', pickerTexts: documentTexts, type: names.DISPLAY_RX_CLAIM_FORM_HOMECARE },
  { title: 'uploadRX.others', pickerTexts: documentTexts, type: names.DISPLAY_RX_OTHER_DOCUMENTS_HOMECARE },
];

/** The settings of the two orders with a prescription: medicines from the pharmacy, and care at home. */
export const rxSettings: Record<RxKind, RxSettings> = {
  pharmacy: {
    businessLine: subModuleCodes.AE,
    title: 'uploadRX.prescription',
    sections: pharmacySections,
    acceptsComments: false,
    acceptsNumber: false,
    async send(file, section, uploadedBy, { erxId, pages }) {
      // An index outside 0 to 2 makes this line throw, so the promise is rejected before anything
      // is sent.
      const { type } = pharmacySections[section]!;
      // `erxId` is undefined until the draft has one. `storedIds` lists the pages of all sections,
      // not just those of this one.
      const result = await sendPage(file, { type, uploadedBy, erxId, storedIds: pages.map(({ id }) => id) });
      return { ...result, page: { ...result.page, section } };
    },
    remove: (documentId, { erxId = '' }) =>
      sendRequest(uploadRXAeDeleteDocument, { params: { documentId, erxId } }),
  },
  homecare: {
    businessLine: subModuleCodes.HomeCare,
    title: 'uploadRX.uploadDocuments',
    sections: homecareSections,
    acceptsComments: true,
    acceptsNumber: true,
    // Leaves out the draft, the fourth argument: the document is tied to the patient by `subject`
    // and not to an `erxId`.
    async send(file, section, patientId) {
      const { content, kind, title } = await readPickedFile(file);
      // The section's type is sent as the `display` of the coding. The date has whole seconds:
      // `getTimestamp` keeps the first 19 characters of the ISO text, which drops the milliseconds
      // and the "Z", and adds the "Z" again.
      const document = {
        resourceType: 'DocumentReference',
        extension: [
          { url: 'homecareUploadType', valueString: 'document' },
          { url: 'fileType', valueString: kind },
        ],
        type: { coding: [{ display: homecareSections[section]!.type }] },
        subject: { reference: patientId, type: 'Patient' },
        date: getTimestamp(),
        content: [{ attachment: { data: content, title } }],
        // The service sets the status itself.
      } as DocumentReference;
      const { id, extension } = await sendRequest(uploadRXPatientDocument, { params: document });
      // The id becomes the page's key in lists and the argument of `remove`, so a response without
      // one is treated as an error.
      if (!id) throw createUploadError();
      // Relies on the order of the response's extensions, with the URL first and the name second.
      // `||` is used for the name so that an empty one also gives way to the file's title, which
      // `??` would not do.
      const url = extension?.[0]?.valueAttachment?.url ?? '';
      return { page: { id, url, name: extension?.[1]?.valueString || title, kind, section } };
    },
    remove: documentId => sendRequest(uploadRXDeleteDocument, { params: { documentId, erxId: '' } }),
  },
};
