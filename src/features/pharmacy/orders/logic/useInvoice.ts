import { outgoingFiles } from '@/platform/outgoingFiles';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { getLocalizedText } from '@/base/texts/text';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { downloadInvoice } from '../../data/orders';

/** A name that every phone takes. */
export const invoiceName = (orderId: string, now = Date.now()) =>
  `Invoice-${orderId.replace(/[^\w-]/g, '_')}-${Math.floor(now / 1000)}.pdf`;

/** The invoice of an order, as a file to keep. */
export const useInvoice = (orderId: string) =>
  useMutation(async () => {
    try {
      const { body } = await sendRequest(downloadInvoice, { params: { orderId } });
      if (!body?.invoice) return errorMessageToast(getLocalizedText('Button.alertMsg'));
      await outgoingFiles.save({
        name: invoiceName(orderId),
        type: 'application/pdf',
        from: { data: body.invoice },
      });
    } catch (error) {
      errorToast(error);
    }
  });
