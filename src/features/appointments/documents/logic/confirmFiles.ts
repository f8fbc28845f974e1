/*
 * Sends uploaded files as one FHIR bundle in a single request, with an entry for each file in the
 * order of the list.
 */
import type { DocumentReference } from 'fhir/r4';
import type { StoredFile } from '@/features/documents/shared/readDocument';
import { sendRequest } from '@/server/network/sendRequest';
import { submitDocument } from '../data/documents';

/**
 * The timestamp is taken when the entry is built, in UTC and cut to whole seconds: 10:20:30.456Z
 * becomes 10:20:30Z.
 */
const toEntry = ({ id, url, type, title }: StoredFile) => ({
  resource: {
    resourceType: 'DocumentReference',
    id,
    type: { coding: [{ display: type }] },
    date: `${new Date().toISOString().slice(0, 19)}Z`,
    content: [{ attachment: { url, title } }],
  } as DocumentReference,
});

/** Shows uploaded files to the doctor, each with its own name. */
export const confirmFiles = (files: readonly StoredFile[]) =>
  sendRequest(submitDocument, {
    params: {
      resourceType: 'Bundle',
      type: 'collection',
      identifier: { value: 'Patient' },
      entry: files.map(toEntry),
    },
  });
