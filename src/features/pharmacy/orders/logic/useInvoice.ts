import { getLocalizedText } from '@/base/texts/text';
import { outgoingFiles } from '@/platform/outgoingFiles';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { downloadInvoice } from '../../data/orders';

/** A file name that is valid on all devices. */
export const getInvoiceFileName = (orderId: string, now = Date.now()) =>
  `Invoice-${String(orderId).replace(/[^\w-]/g, '_')}-${Math.floor(now / 1000)}.pdf`;

const showNoInvoiceYet = () => errorMessageToast(getLocalizedText('MyOrderDetails.noInvoiceYet'));

/** Downloads the invoice of an order, saves it as a file and opens it. */
export const useInvoice = (orderId: string) =>
  useMutation(async () => {
    try {
      const { body } = await sendRequest(downloadInvoice, { params: { orderId } });
      if (!body?.invoice) return showNoInvoiceYet();
      const file = {
        name: getInvoiceFileName(orderId),
        type: 'application/pdf',
        from: { data: body.invoice },
      };
      await outgoingFiles.save(file, true);
    } catch (error) {
      if ((error as ApiError).errorCode === 404) showNoInvoiceYet();
      else errorToast(error);
    }
  });
