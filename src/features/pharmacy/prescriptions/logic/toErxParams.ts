import type { ProfileEntry } from '@/server/session/profileEntry';
import type { ErxParams } from '../params';
import type { RxPage } from './draft';

/** The response to the upload of a page, by the pharmacy or by care at home. */
interface UploadResponse {
  erxId?: string;
  files?: { fileId?: string; uri?: string }[];
  id?: string;
  extension?: { valueAttachment?: { url?: string }; valueString?: string }[];
}

interface UploadedFile {
  name?: string;
  fileName?: string;
  type?: string;
  mime?: string;
  apiResponse?: UploadResponse;
}

/** The parameters of pages outside this repository: the documents by their sections, and the patient. */
interface OutsideParams extends Omit<ErxParams, 'draft'> {
  uploadedDocumentDetails?: { documents?: UploadedFile[] }[];
  selectedUserProfileData?: ProfileEntry;
  erxID?: string;
  eRXNumber?: string;
  additionalComments?: string;
}

function toPages({ apiResponse: response, ...file }: UploadedFile, section: number): RxPage[] {
  const [storedFile] = response?.files ?? [];
  const id = storedFile?.fileId ?? response?.id;
  if (!id) return [];
  return [
    {
      id,
      url: storedFile?.uri ?? response?.extension?.[0]?.valueAttachment?.url ?? '',
      name: response?.extension?.[1]?.valueString ?? file.fileName ?? file.name ?? '',
      kind: file.type ?? file.mime?.split('/')[1] ?? '',
      section,
    },
  ];
}

/** Converts the parameters of pages outside this repository to a draft, which the page then stores. */
export function toErxParams(params: ErxParams | OutsideParams): ErxParams {
  if (!('uploadedDocumentDetails' in params) && !('erxID' in params) && !('eRXNumber' in params))
    return params;
  const {
    uploadedDocumentDetails: sections,
    selectedUserProfileData: patient,
    erxID,
    eRXNumber,
    additionalComments,
    ...rest
  } = params as OutsideParams;
  const documents = (sections ?? []).map(section => section?.documents ?? []);
  const documentWithErxId = documents.flat().findLast(({ apiResponse }) => apiResponse?.erxId);
  return {
    ...rest,
    draft: {
      pages: documents.flatMap((files, section) => files.flatMap(file => toPages(file, section))),
      erxId: documentWithErxId?.apiResponse?.erxId ?? (erxID || undefined),
      eRxNumber: eRXNumber || undefined,
      comments: additionalComments ?? '',
      patientId: patient?.resource?.id,
      mayHaveArrived: undefined,
      sent: undefined,
    },
  };
}
