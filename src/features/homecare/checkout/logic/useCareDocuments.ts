import {
  analyticsUploadDocumentHCEvent,
  analyticsUploadDocumentHCEventError,
} from '@/base/analytics/events/homecareBooking';
import { getExtension } from '@/base/helpers/fhir';
import { getLocalizedText } from '@/base/texts/text';
import type { PickedFile } from '@/components/picking/files';
import type { StoredFile } from '@/features/documents/shared/readDocument';
import { getUploadDocParmas } from '@/features/documents/shared/uploadPayload';
import { useResumableUpload } from '@/features/documents/shared/useResumableUpload';
import { useUpload } from '@/features/documents/shared/useUpload';
import { sendRequest } from '@/server/network/sendRequest';
import type { HomecareBooking } from '../../data/bookingRecord';
import { cartRecord } from '../../data/cartRecord';
import { deleteCareDocument, uploadCareDocument, type CareDocument } from '../../data/documents';
import type { HomecareItem } from '../../data/services';
import { getReportedServices } from './careReports';
import type { useVisitNotes } from './useVisitNotes';

const toFile = ({ id, extension }: CareDocument): StoredFile => {
  const { url = '', contentType = '', title = '' } = getExtension(extension, 'documentUrl') ?? {};
  return { id, url, title, kind: contentType, date: '', type: '' };
};

/** The documents that a visit needs. */
export function useCareDocuments(
  booking: HomecareBooking | undefined,
  { files, change }: ReturnType<typeof useVisitNotes>,
  /** The booked services as the catalogue describes them, for analytics. */
  records?: readonly HomecareItem[],
) {
  const screen = () => getLocalizedText('GAHomecare.homecareCheckout');
  const services = booking && getReportedServices(booking, records);
  const reportMissingDocument = () =>
    void analyticsUploadDocumentHCEventError(
      services,
      screen(),
      getLocalizedText('HomecareCheckout.uploadError'),
    );

  async function send(picked: PickedFile[]) {
    const patient = booking?.customerInfo?.customerId ?? '';
    const payloads = await getUploadDocParmas(picked, '', patient);
    const sent = payloads.map(payload =>
      sendRequest(uploadCareDocument, {
        params: {
          ...payload,
          // The default type "Waiting room" belongs to documents for a doctor.
          type: undefined,
          extension: [
            { url: 'homecareUploadType', valueString: 'document' },
            { url: 'cartId', valueString: cartRecord().cartInfo.cartId ?? '' },
            ...(payload.extension ?? []).filter(({ url }) => url === 'fileType'),
          ],
        },
      }),
    );
    const results = await Promise.allSettled(sent);
    const stored = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
    const failed = results.find(result => result.status === 'rejected');
    if (!stored.length && failed) throw failed.reason;
    return stored;
  }
  const service = useUpload<CareDocument>({
    send,
    remove: documentId => sendRequest(deleteCareDocument, { params: { documentId } }),
    report(hasFailed) {
      if (hasFailed) reportMissingDocument();
      else void analyticsUploadDocumentHCEvent(booking, services, screen());
    },
  });
  const add = useResumableUpload(async picked => {
    const stored = await service.upload(picked);
    if (stored?.length) change(current => ({ files: [...current.files, ...stored.map(toFile)] }));
  }, !!booking);
  return {
    files,
    isBusy: service.isBusy,
    /** Reports that a required document is missing. */
    reportMissingDocument,
    add,
    async remove(id: string) {
      if (!(await service.remove(id))) return;
      change(current => ({ files: current.files.filter(file => file.id !== id) }));
    },
  };
}
