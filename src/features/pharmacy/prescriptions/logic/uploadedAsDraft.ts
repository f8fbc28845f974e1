/*
 * Turns the parameters of a page that received finished uploads into the draft format. Files are
 * grouped by section, and the position of a group becomes the section of its pages. Parameters
 * without the older fields pass through unchanged.
 */
import type { ProfileEntry } from '@/server/session/profileEntry';
import type { ErxParams } from '../params';
import type { RxPage } from './draft';

/** The answer to the upload of a page: the pharmacy's, or that for care at home. */
interface Stored {
  erxId?: string;
  files?: { fileId?: string; uri?: string }[];
  id?: string;
  extension?: { valueAttachment?: { url?: string }; valueString?: string }[];
}

interface Uploaded {
  name?: string;
  fileName?: string;
  type?: string;
  mime?: string;
  apiResponse?: Stored;
}

/** What pages outside this repository have uploaded, by its sections, and for whom. */
interface GivenPages extends Omit<ErxParams, 'draft'> {
  uploadedDocumentDetails?: { documents?: Uploaded[] }[];
  selectedUserProfileData?: ProfileEntry;
  erxID?: string;
  eRXNumber?: string;
  additionalComments?: string;
}

/**
 * Returns an array of one page or none, so that flatMap drops a file without a stored id. The
 * entries of extension are read by position: the first for the url, the second for the name.
 * Without a type, the kind comes from the mime type: 'image/png' gives 'png'.
 */
function pageOf({ apiResponse: stored, ...file }: Uploaded, section: number): RxPage[] {
  const [first] = stored?.files ?? [];
  const id = first?.fileId ?? stored?.id;
  if (!id) return [];
  return [
    {
      id,
      url: first?.uri ?? stored?.extension?.[0]?.valueAttachment?.url ?? '',
      name: stored?.extension?.[1]?.valueString ?? file.fileName ?? file.name ?? '',
      kind: file.type ?? file.mime?.split('/')[1] ?? '',
      section,
    },
  ];
}

/** The same as a draft, which the page takes over. */
export function uploadedAsDraft(given: ErxParams | GivenPages): ErxParams {
  if (!('uploadedDocumentDetails' in given) && !('erxID' in given) && !('eRXNumber' in given)) return given;
  const {
    uploadedDocumentDetails: sections,
    selectedUserProfileData: patient,
    erxID,
    eRXNumber,
    additionalComments,
    ...rest
  } = given as GivenPages;
  // An empty section becomes an empty list instead of being filtered out, since that would shift
  // the later ones: in [A, undefined, C], the files of C must keep section 2.
  const documents = (sections ?? []).map(section => section?.documents ?? []);
  // The last answer with an id wins; erxID counts only if no answer has one.
  const known = documents.flat().findLast(({ apiResponse }) => apiResponse?.erxId);
  return {
    ...rest,
    draft: {
      pages: documents.flatMap((files, section) => files.flatMap(file => pageOf(file, section))),
      erxId: known?.apiResponse?.erxId ?? (erxID || undefined),
      eRxNumber: eRXNumber || undefined,
      comments: additionalComments ?? '',
      patientId: patient?.resource?.id,
      mayHaveArrived: undefined,
      sent: undefined,
    },
  };
}
