import FileImage from 'lucide-react-native/icons/file-image';
import FileText from 'lucide-react-native/icons/file-text';
import FileType from 'lucide-react-native/icons/file-type';
import FolderHeart from 'lucide-react-native/icons/folder-heart';
import Pencil from 'lucide-react-native/icons/pencil';
import Trash2 from 'lucide-react-native/icons/trash-2';
import Upload from 'lucide-react-native/icons/upload';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { line, type Picture, sign, turning } from '@/base/pictures/picture';
import { green, red } from '@/base/theme/ramps';

/** Icons of the documents for the doctor. */
export const UploadDocumentsIcons = {
  ICON_EDIT: line(Pencil, { color: green._700 }),
  ICON_DELETE: line(Trash2, { color: red._700 }),
  ICON_LEFT_ARROW: turning(line(ChevronLeft)),
  ICON_RIGHT_ARROW: turning(line(ChevronRight)),
  ICON_PDF: line(FileText, { color: red._700 }),
  ICON_DOC: line(FileType, { color: green._700 }),
  ICON_IMAGE: line(FileImage, { color: green._700 }),
  MEDICAL_FILE: line(FolderHeart, { color: green._700 }),
  NOT_SHOWN: sign(FileType),
  NO_DOCUMENTS: sign(FolderHeart),
  UPLOAD_DOC: line(Upload, { color: green._700 }),
} satisfies Record<string, Picture>;
