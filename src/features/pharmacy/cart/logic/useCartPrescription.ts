import { randomUUID } from '@/platform/crypto';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import { createQueue } from '@/base/helpers/queue';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import type { RootState } from '@/base/store/state';
import type { PickedFile } from '@/components/picking/files';
import { oneByOne } from '@/features/documents/shared/oneByOne';
import { useAdding } from '@/features/documents/shared/useAdding';
import { useUpload } from '@/features/documents/shared/useUpload';
import { ask } from '@/server/network/wrapper';
import { localCart } from '../../data/localCart';
import { uploadRXAeDeleteDocument } from '../../data/prescriptionUpload';
import { sendPage } from '../../prescriptions/logic/sendPage';

/** An uploaded page of the prescription. */
export interface Page {
  fileId: string;
  uri: string;
  name?: string;
  /** "pdf", "doc", "docx"; anything else is a picture. */
  kind?: string;
}

/** One after the other, also when somebody has come back to the cart: the first answer has the prescription's id. */
const inTurn = createQueue();

const partOf = (state: RootState) => state.epharmacyReducer.cartReducer;

/** Changes the stored pages. Without pages the prescription's id is removed too. */
function change(next: (pages: readonly Page[]) => readonly Page[], erxId?: string | null) {
  const { rxUri, pomErxId } = partOf(store.getState());
  const pages = next(rxUri as Page[]);
  store.dispatch(localCart.setRxUri([...pages]));
  store.dispatch(localCart.setPomErxId(pages.length ? (erxId ?? pomErxId) : null));
}

/** The pages of the prescription that goes with the cart. */
export function useCartPrescription() {
  const { rxUri, pomErxId } = useSelector(partOf);
  const { userId } = useSelector(loggedInUserSelector());
  /** The pharmacy knows a guest by a number of their own. */
  const [guestId] = useState(() => randomUUID());

  async function sendOne(file: PickedFile) {
    const kept = partOf(store.getState());
    const { page, erxId } = await sendPage(file, {
      type: 'Prescription',
      uploadedBy: userId || guestId,
      erxId: kept.pomErxId,
      known: (kept.rxUri as Page[]).map(({ fileId }) => fileId),
    });
    const { id: fileId, url: uri, name, kind } = page;
    change(pages => [...pages, { fileId, uri, name, kind }], erxId);
    return page;
  }
  const { upload, remove, isBusy } = useUpload({
    send: files => oneByOne(files, file => inTurn(() => sendOne(file))),
    remove: documentId => ask(uploadRXAeDeleteDocument, { params: { erxId: pomErxId!, documentId } }),
  });
  const add = useAdding(upload);
  return {
    pages: rxUri as Page[],
    isBusy,
    add,
    remove: (fileId: string): void =>
      void remove(fileId).then(
        isGone => isGone && change(pages => pages.filter(other => other.fileId !== fileId)),
      ),
  };
}
export type Prescription = ReturnType<typeof useCartPrescription>;
