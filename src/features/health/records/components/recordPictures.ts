/*
 * Defines the icons that the records pages share.
 */
import Download from 'lucide-react-native/icons/download';
import FileSearch from 'lucide-react-native/icons/file-search';
import FlaskConical from 'lucide-react-native/icons/flask-conical';
import Pill from 'lucide-react-native/icons/pill';
import Scan from 'lucide-react-native/icons/scan';
import { discIcon, lineIcon, topicIcon } from '@/base/pictures/picture';
import { green, neutral, teal } from '@/base/theme/colors';

/** An icon for each kind of record. */
export const recordPictures = {
  Prescription: discIcon(Pill, neutral.white, green._700),
  'Lab Report': discIcon(FlaskConical, neutral.white, teal._700),
  'Radiology Report': discIcon(Scan, neutral.white, green._700),
};

/**
 * The header of a report shows this one if there is a document to download.
 */
export const downloadIcon = lineIcon(Download);
/**
 * Used wherever a page has nothing to list: for a report without documents and for guests on the
 * records page.
 */
export const nothingFoundIcon = topicIcon(FileSearch);
