import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { activePatientId } from '@/base/store/patient';
import { sendRequest } from '@/server/network/wrapper';
import { importOf, resetHistoricalSync, type ImportKind, type Imports } from '../../data/readingImports';

const SHOWN_MS = 5000;

/** How far the hospital has handed over past readings of a kind. That they have come is told once, for a moment. */
export function useImportNotice(kind: ImportKind, found: Imports = {}) {
  const userId = useSelector(activePatientId);
  const { isRunning, finished } = importOf(kind, found);
  const [news, setNews] = useState<string>();
  const [told, setTold] = useState<string>();
  if (finished && finished !== news) setNews(finished);
  useEffect(() => {
    if (!news) return;
    // When this fails, the next visit tells it once more.
    sendRequest(resetHistoricalSync, { params: { userId, timestampType: kind } }).catch(() => {});
    const hide = setTimeout(() => setTold(news), SHOWN_MS);
    return () => clearTimeout(hide);
  }, [userId, kind, news]);
  return { isRunning, finished: news === told ? undefined : news };
}
