import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { activePatientId } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import {
  getImportStatus,
  resetHistoricalSync,
  type ImportKind,
  type ImportProgress,
} from '../../data/readingImports';

const NOTICE_MS = 5000;

/**
 * The progress of importing past readings of a kind from the hospital. `finished` is set only for a moment, and once.
 */
export function useImportNotice(kind: ImportKind, imports: ImportProgress = {}) {
  const userId = useSelector(activePatientId);
  const { isRunning, finished } = getImportStatus(kind, imports);
  const [latestImport, setLatestImport] = useState<string>();
  const [announcedImport, setAnnouncedImport] = useState<string>();
  if (finished && finished !== latestImport) setLatestImport(finished);
  useEffect(() => {
    if (!latestImport) return;
    // If this fails, the next visit shows the notice again.
    sendRequest(resetHistoricalSync, { params: { userId, timestampType: kind } }).catch(() => {});
    const hide = setTimeout(() => setAnnouncedImport(latestImport), NOTICE_MS);
    return () => clearTimeout(hide);
  }, [userId, kind, latestImport]);
  return { isRunning, finished: latestImport === announcedImport ? undefined : latestImport };
}
