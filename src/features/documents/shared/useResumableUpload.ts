import { useEffect, useEffectEvent } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import type { PickedFiles } from './useUpload';

/**
 * Returns a function that uploads picked files. If the session ends meanwhile, the upload starts again when the user has
 * signed in, the page is open again and `isReady` is true.
 */
export function useResumableUpload(upload: (picked: PickedFiles) => Promise<unknown>, isReady = true) {
  const [pendingFiles, setPendingFiles] = useRestorableState<PickedFiles>('files under way');
  async function uploadFiles(picked: PickedFiles) {
    setPendingFiles(picked);
    await upload(picked);
    setPendingFiles(undefined);
  }
  const resumeUpload = useEffectEvent(() => pendingFiles && void uploadFiles(pendingFiles));
  useEffect(() => {
    if (isReady) resumeUpload();
  }, [isReady]);
  return uploadFiles;
}
