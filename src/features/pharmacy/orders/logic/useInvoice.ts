import { getLocalizedText } from '@/base/texts/text';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { downloadInvoice } from '../../data/orders';

/** A file name that is valid on all devices. */
export const getInvoiceFileName = (orderId: string, now = Date.now()) =>
  `Invoice-${String(orderId).replace(/[^\w-]/g, '_')}-${Math.floor(now / 1000)}.pdf`;

/** Downloads the invoice of an order and saves it as a file. */
export const useInvoice = (orderId: string) =>
  useMutation(async () => {
    try {
      const { body } = await sendRequest(downloadInvoice, { params: { orderId } });
      if (!body?.invoice) return errorMessageToast(getLocalizedText('Button.alertMsg'));
      await outgoingFiles.save({
        name: getInvoiceFileName(orderId),
        type: 'application/pdf',
        from: { data: body.invoice },
      });
    } catch (error) {
      errorToast(error);
    }
  });
