/*
 * Keeps the pages of a prescription and its id in the cart's redux state, in step with the server.
 * Uploads go out one after another and store their result through keep, removals do so once the
 * server request has succeeded, and an effect clears both when no prescription is needed.
 */
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { nameOfFile } from '@/features/documents/shared/uploadPayload';
import { useUpload } from '@/features/documents/shared/useUpload';
import { ask } from '@/server/network/wrapper';
import { localCart } from '../../data/localCart';
import { uploadRXAeDeleteDocument, uploadRXPatientDocumentV1 } from '../../data/prescriptionUpload';
import { mimeOf } from '../../prescriptions/logic/rxJourney';

/** A page that the pharmacy has. */
export interface Page {
  fileId: string;
  uri: string;
}

/** The pages of the prescription that goes with the cart. Without such a medicine there is none to keep. */
export function usePrescription(isNeeded: boolean | undefined) {
  const dispatch = useDispatch();
  const { rxUri, pomErxId: erxId } = useSelector((state: RootState) => state.epharmacyReducer.cartReducer);
  const pages = rxUri as Page[];

  function keep(left: readonly Page[], id = erxId) {
    dispatch(localCart.setRxUri([...left]));
    // Pages and id go together: an empty list also drops the id, so the next upload starts without
    // one.
    dispatch(localCart.setPomErxId(left.length ? id : null));
  }
  useEffect(() => {
    // Undefined leaves the pages alone. Clearing sets the id to null, so the effect doesn't
    // dispatch again.
    if (isNeeded === false && erxId) keep([]);
  }, [isNeeded, erxId]);

  const { upload, remove, isBusy } = useUpload<Page>({
    async send(files) {
      const sent: Page[] = [];
      let id = erxId ?? undefined;
      // The first page gives the prescription its id.
      for (const file of files) {
        const body = {
          files: { uri: file.uri, name: nameOfFile(file), type: mimeOf(file) },
          request: JSON.stringify({ files: [{ type: 'Prescription' }] }),
          ...(id && { erxId: id }),
        };
        const answer = await ask(uploadRXPatientDocumentV1, {
          params: { body, erxId: id },
          showLoader: false,
        });
        id = answer.erxId;
        sent.push(...answer.files.map(({ fileId, uri }) => ({ fileId, uri })));
        // Stored after each file, so that finished pages survive a later failure. With one page
        // kept and two files that bring a page each, the store holds two pages, then three.
        keep([...pages, ...sent], id);
      }
      return sent;
    },
    remove: documentId =>
      ask(uploadRXAeDeleteDocument, { params: { erxId: erxId!, documentId }, showLoader: false }),
  });

  return {
    pages,
    isBusy,
    add: (picked: Parameters<typeof upload>[0]): void => void upload(picked),
    // Pages are compared by identity, so the argument must be one of the objects in pages.
    remove: (page: Page): void =>
      void remove(page.fileId).then(isGone => isGone && keep(pages.filter(other => other !== page))),
  };
}
export type Prescription = ReturnType<typeof usePrescription>;
