import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Download from 'lucide-react-native/icons/download';
import FileImage from 'lucide-react-native/icons/file-image';
import FileText from 'lucide-react-native/icons/file-text';
import FileType from 'lucide-react-native/icons/file-type';
import FolderHeart from 'lucide-react-native/icons/folder-heart';
import Pencil from 'lucide-react-native/icons/pencil';
import Trash2 from 'lucide-react-native/icons/trash-2';
import Upload from 'lucide-react-native/icons/upload';
import { lineIcon, type Picture, topicIcon, mirroredInRTL } from '@/base/pictures/picture';
import { green, red } from '@/base/theme/colors';

/** Icons for the documents that patients upload. */
export const UploadDocumentsIcons = {
  ICON_EDIT: lineIcon(Pencil, { color: green._700 }),
  ICON_DOWNLOAD: lineIcon(Download),
  ICON_DELETE: lineIcon(Trash2, { color: red._700 }),
  ICON_LEFT_ARROW: mirroredInRTL(lineIcon(ChevronLeft)),
  ICON_RIGHT_ARROW: mirroredInRTL(lineIcon(ChevronRight)),
  ICON_PDF: lineIcon(FileText, { color: red._700 }),
  ICON_DOC: lineIcon(FileType, { color: green._700 }),
  ICON_IMAGE: lineIcon(FileImage, { color: green._700 }),
  MEDICAL_FILE: lineIcon(FolderHeart, { color: green._700 }),
  NOT_SHOWN: topicIcon(FileType),
  NO_DOCUMENTS: topicIcon(FolderHeart),
  UPLOAD_DOC: lineIcon(Upload, { color: green._700 }),
} satisfies Record<string, Picture>;
