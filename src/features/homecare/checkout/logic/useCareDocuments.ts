import { getExtension } from '@/base/helpers/fhir';
import {
  analyticsUploadDocumentHCEvent,
  analyticsUploadDocumentHCEventError,
} from '@/base/analytics/events/homecareBooking';
import { getLocalizedText } from '@/base/texts/text';
import type { PickedFile } from '@/components/picking/files';
import type { StoredFile } from '@/features/documents/shared/readDocument';
import { getUploadDocParmas } from '@/features/documents/shared/uploadPayload';
import { useAdding } from '@/features/documents/shared/useAdding';
import { useUpload } from '@/features/documents/shared/useUpload';
import { sendRequest } from '@/server/network/wrapper';
import type { HomecareBooking } from '../../data/bookingRecord';
import { cartRecord } from '../../data/cartRecord';
import type { HomecareItem } from '../../data/services';
import { deleteCareDocument, uploadCareDocument, type CareDocument } from '../../data/documents';
import { bookedIn } from './careReports';
import type { useVisitNotes } from './useVisitNotes';

const toFile = ({ id, extension }: CareDocument): StoredFile => {
  const { url = '', contentType = '', title = '' } = getExtension(extension, 'documentUrl') ?? {};
  return { id, url, title, kind: contentType, date: '', type: '' };
};

/** The papers that a visit needs. */
export function useCareDocuments(
  booking: HomecareBooking | undefined,
  { files, change }: ReturnType<typeof useVisitNotes>,
  /** What is booked, as the catalogue has it, for the reports. */
  records?: readonly HomecareItem[],
) {
  const screen = () => getLocalizedText('GAHomecare.homecareCheckout');
  const services = booking && bookedIn(booking, records);
  const reportLack = () =>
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
          // "Waiting room" belongs to papers for a doctor.
          type: undefined,
          extension: [
            { url: 'homecareUploadType', valueString: 'document' },
            { url: 'cartId', valueString: cartRecord().cartInfo.cartId ?? '' },
            ...(payload.extension ?? []).filter(({ url }) => url === 'fileType'),
          ],
        },
      }),
    );
    const ends = await Promise.allSettled(sent);
    const stored = ends.flatMap(end => (end.status === 'fulfilled' ? [end.value] : []));
    const failed = ends.find(end => end.status === 'rejected');
    if (!stored.length && failed) throw failed.reason;
    return stored;
  }
  const service = useUpload<CareDocument>({
    send,
    remove: documentId => sendRequest(deleteCareDocument, { params: { documentId } }),
    report(hasFailed) {
      if (hasFailed) reportLack();
      else void analyticsUploadDocumentHCEvent(booking, services, screen());
    },
  });
  const add = useAdding(async picked => {
    const stored = await service.upload(picked);
    if (stored?.length) change(now => ({ files: [...now.files, ...stored.map(toFile)] }));
  }, !!booking);
  return {
    files,
    isBusy: service.isBusy,
    /** A paper is missing that somebody has to bring. */
    reportLack,
    add,
    async remove(id: string) {
      if (!(await service.remove(id))) return;
      change(now => ({ files: now.files.filter(file => file.id !== id) }));
    },
  };
}
