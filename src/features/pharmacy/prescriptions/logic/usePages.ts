import type { Dispatch, SetStateAction } from 'react';
import {
  analyticsRxDocument,
  analyticsRxDocumentError,
  analyticsToUploadDocuments,
} from '@/base/analytics/events/prescriptionUpload';
import { createQueue } from '@/base/helpers/queue';
import type { PickedFile } from '@/components/picking/files';
import { sendOneByOne } from '@/features/documents/shared/sendOneByOne';
import { useUpload } from '@/features/documents/shared/useUpload';
import { randomUUID } from '@/platform/crypto';
import { isTransientError } from '@/server/network/send';
import { changeDraft, getDraft, type RxKind, type RxPage } from './draft';
import { rxSettings } from './rxSettings';

/**
 * Pages are uploaded one after the other, over all sections: the response for the first page contains the
 * prescription's id, and without this id each page would become a separate prescription.
 */
const uploadQueues = { pharmacy: createQueue(), homecare: createQueue() };

/** The name of a section's pages in reports. */
const uploadDocumentTypeByIndex = (section: number) =>
  ['Prescription', 'Claim Form', 'Diagnostic Report'][section];

/** The id of the person who uploads a page: the patient, or a random id for a guest of the pharmacy. */
function getUploaderId(kind: RxKind, patientId = '') {
  if (patientId || kind === 'homecare') return patientId;
  changeDraft(kind, ({ guestId = randomUUID() }) => ({ guestId }));
  return getDraft(kind).guestId!;
}

/** A page whose upload is in progress, or has failed because of the network or the server. */
export interface UnsentPage {
  section: number;
  file: PickedFile;
}

interface Options {
  kind: RxKind;
  /** The index of the section. */
  section: number;
  patientId?: string;
  /** The previous page, for reports. */
  referrerPage?: string;
  /** The unsent pages of all sections. Leave this out if the user can't add pages. */
  unsent?: readonly UnsentPage[];
  setUnsent?: Dispatch<SetStateAction<readonly UnsentPage[]>>;
}

/** Uploads and deletes pages of a prescription. Each uploaded page is added to the draft immediately. */
export function usePages({ kind, section, patientId, referrerPage, ...rest }: Options) {
  const { unsent = [], setUnsent = () => {} } = rest;
  const settings = rxSettings[kind];
  const unsentFiles = unsent.filter(page => page.section === section).map(({ file }) => file);
  const removeUnsent = (files: readonly PickedFile[]) =>
    setUnsent(pages => pages.filter(({ file }) => !files.includes(file)));

  async function sendOne(file: PickedFile) {
    const upload = settings.send(file, section, getUploaderId(kind, patientId), getDraft(kind));
    const { page, erxId } = await upload.catch(error => {
      if (!isTransientError(error)) removeUnsent([file]);
      throw error;
    });
    removeUnsent([file]);
    changeDraft(kind, draft => ({ pages: [...draft.pages, page], erxId: erxId || draft.erxId }));
    return page;
  }
  const { upload, remove, isBusy } = useUpload<RxPage>({
    send(files, onLost) {
      setUnsent(pages => [...pages, ...files.map(file => ({ section, file }))]);
      return sendOneByOne(files, file => uploadQueues[kind](() => sendOne(file)), onLost);
    },
    keepsUnsent: true,
    remove: id => settings.remove(id, getDraft(kind)),
    report(hasFailed, error) {
      const document_type = uploadDocumentTypeByIndex(section);
      if (kind === 'homecare') return hasFailed || analyticsToUploadDocuments();
      if (hasFailed) analyticsRxDocumentError(referrerPage, document_type, error);
      else analyticsRxDocument(referrerPage, document_type);
    },
  });

  return {
    upload,
    isBusy,
    unsent: isBusy ? 0 : unsentFiles.length,
    retry() {
      removeUnsent(unsentFiles);
      return upload({ files: unsentFiles });
    },
    /** Returns whether the page was deleted. */
    async remove(id: string) {
      const isDeleted = !!(await remove(id));
      if (isDeleted) changeDraft(kind, ({ pages }) => ({ pages: pages.filter(page => page.id !== id) }));
      return isDeleted;
    },
  };
}
