import { randomUUID } from '@/platform/crypto';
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
import { isTransientError } from '@/server/network/send';
import { changeDraft, draftOf, type RxKind, type RxPage } from './draft';
import { rxJourney } from './rxJourney';

/**
 * Pages go one after the other, whichever section they are of: the answer for the first one has the prescription's id, and
 * without it each would become a prescription of its own.
 */
const inTurn = { pharmacy: createQueue(), homecare: createQueue() };

/** What the pages of each section are called in reports. */
const uploadDocumentTypeByIndex = (section: number) =>
  ['Prescription', 'Claim Form', 'Diagnostic Report'][section];

/** Who sends a page: the patient, or a guest whom the pharmacy knows by a number of their own. */
function senderOf(kind: RxKind, patientId = '') {
  if (patientId || kind === 'homecare') return patientId;
  changeDraft(kind, ({ guestId = randomUUID() }) => ({ guestId }));
  return draftOf(kind).guestId!;
}

/** A page that is under way, or for which there was no network, or no server able to take it. */
export interface UnsentPage {
  section: number;
  file: PickedFile;
}

interface Given {
  kind: RxKind;
  /** The index of the section. */
  section: number;
  patientId?: string;
  /** The page before, for reports. */
  referrerPage?: string;
  /** The unsent pages of all sections. Left out where pages can't be added. */
  unsent?: readonly UnsentPage[];
  setUnsent?: Dispatch<SetStateAction<readonly UnsentPage[]>>;
}

/** Sends pages of a prescription and takes them away again. Each one that has arrived is kept at once. */
export function usePages({ kind, section, patientId, referrerPage, ...given }: Given) {
  const { unsent = [], setUnsent = () => {} } = given;
  const journey = rxJourney[kind];
  const waiting = unsent.filter(page => page.section === section).map(({ file }) => file);
  const drop = (files: readonly PickedFile[]) =>
    setUnsent(pages => pages.filter(({ file }) => !files.includes(file)));

  async function sendOne(file: PickedFile) {
    const sending = journey.send(file, section, senderOf(kind, patientId), draftOf(kind));
    const { page, erxId } = await sending.catch(error => {
      if (!isTransientError(error)) drop([file]);
      throw error;
    });
    drop([file]);
    changeDraft(kind, draft => ({ pages: [...draft.pages, page], erxId: erxId || draft.erxId }));
    return page;
  }
  const { upload, remove, isBusy } = useUpload<RxPage>({
    send(files, onLost) {
      setUnsent(pages => [...pages, ...files.map(file => ({ section, file }))]);
      return sendOneByOne(files, file => inTurn[kind](() => sendOne(file)), onLost);
    },
    keepsUnsent: true,
    remove: id => journey.remove(id, draftOf(kind)),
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
    unsent: isBusy ? 0 : waiting.length,
    sendAgain() {
      drop(waiting);
      return upload({ files: waiting });
    },
    /** Whether it is gone. */
    async remove(id: string) {
      const isGone = !!(await remove(id));
      if (isGone) changeDraft(kind, ({ pages }) => ({ pages: pages.filter(page => page.id !== id) }));
      return isGone;
    },
  };
}
