import { randomUUID } from '@/platform/crypto';
import { useEffect, useRef, useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { checkPatientInHis } from '@/features/person/data/profiles';
import { readEmiratesID } from '@/features/person/data/identityDocuments';
import type { PickedFile } from '@/components/picking/files';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import type { Patient } from 'fhir/r4';
import {
  documentFaults,
  emptyDocument,
  hasPhoto,
  isAsked,
  withoutPhoto,
  type DocumentForm,
} from './documentForm';
import { documentKinds, kindIn, kindOf, photoBoxes, type DocumentKind, type PhotoBox } from './documentKinds';
import { fieldsRead } from './documentReading';
import { documentFrom } from './documentRecord';

/** The result of reading a photo. */
export interface Outcome {
  kind: DocumentKind;
  isRead: boolean;
  /** Every side of the document has its photo. */
  isWhole: boolean;
  /** Number and expiry date are filled in. */
  isFilled: boolean;
}

/** What differs between the screens that ask for a document. */
export interface DocumentOptions {
  start?: Partial<DocumentForm>;
  isSaudi?: boolean;
  /** It is the account holder's, not a relative's. */
  isOwn: boolean;
  /** The kinds whose photos are read. Other photos are only stored. */
  reads: readonly DocumentKind[];
  /** Whether the date of birth is taken from the document too. */
  takesBirthDate?: boolean;
  onRead: (outcome: Outcome) => void;
  /** The id of the patient whose record fills in the form at first. */
  hospitalRecordOf?: string;
  onRecordFailure?: (error: ApiError) => void;
}

/**
 * The identity document in a form. Values that are read from photos or records never replace what the user has typed.
 */
export function useIdentityDocument({ isSaudi = false, ...options }: DocumentOptions) {
  const [first] = useState<DocumentForm>(() => ({ ...emptyDocument, ...options.start }));
  const [form, setForm] = useRestorableState('document', first);
  const [readings, setReadings] = useState(0);
  const [isChecked, setIsChecked] = useState(false);
  // One that comes back after an ended session was changed before.
  const [isChanged, setIsChanged] = useState(form !== first);
  // A ref, since the form may have changed by the time an answer arrives.
  const latest = useRef(form);
  const typed = useRef(new Set<string>());
  const isPhotographed = useRef(false);
  // After an ended session the form is restored. Fields that differ from their first value were typed or photographed
  // by the user.
  useEffect(() => {
    for (const [field, value] of Object.entries(form))
      if (value !== first[field as keyof DocumentForm]) typed.current.add(field);
    for (const box of photoBoxes) isPhotographed.current ||= form[box]?.base64 !== first[box]?.base64;
  }, []);

  function put(next: DocumentForm) {
    latest.current = next;
    setForm(next);
  }

  /** Changes fields that the user has typed or chosen. */
  function change(fields: Partial<DocumentForm>) {
    setIsChanged(true);
    for (const field of Object.keys(fields)) typed.current.add(field);
    put({ ...latest.current, ...('dob' in fields && { unread: undefined }), ...fields });
  }

  /** Fills in fields that were read. Typed ones stay. */
  function fill(fields: Partial<DocumentForm>) {
    const free = Object.entries(fields).filter(([field]) => !typed.current.has(field));
    put({ ...latest.current, ...Object.fromEntries(free) });
  }

  async function read(photo: PickedFile, box: PhotoBox) {
    const kind = kindIn(box);
    if (!photo.base64 || !options.reads.includes(kind)) return;
    setReadings(count => count + 1);
    try {
      const reading = await sendRequest(readEmiratesID, {
        params: { base64: photo.base64 },
        showLoader: false,
      });
      // The photo has been removed or replaced meanwhile.
      if (latest.current[box]?.uri !== photo.uri) return;
      const { dob, ...fields } = fieldsRead(reading, kind);
      const isRead = !!dob || Object.keys(fields).length > 0;
      const { unread = { dob: latest.current.dob } } = latest.current;
      if (isRead) fill(options.takesBirthDate && dob ? { ...fields, dob, unread } : fields);
      const now = latest.current;
      const { photos, number, expiry } = documentKinds[kind];
      options.onRead({
        kind,
        isRead,
        isWhole: photos.every(side => now[side]),
        isFilled: !!now[number] && !!now[expiry],
      });
    } catch {
      // The fields can be filled in by hand.
    } finally {
      setReadings(count => count - 1);
    }
  }

  /** Fills in the hospital's record, unless the user has already taken or removed a photo. */
  function fillFrom(record: Patient) {
    if (isPhotographed.current) return;
    const { visaStatus } = latest.current;
    fill(isSaudi ? { ...documentFrom(record, kindOf(visaStatus)), visaStatus } : documentFrom(record));
  }

  const { hospitalRecordOf } = options;
  useEffect(() => {
    if (!hospitalRecordOf) return;
    sendRequest(checkPatientInHis, { params: { userId: hospitalRecordOf }, showLoader: false }).then(
      ({ entry }) => entry?.[0] && fillFrom(entry[0].resource),
      error => options.onRecordFailure?.(error),
    );
  }, [hospitalRecordOf]);

  const faults = documentFaults(form, isSaudi);
  return {
    form,
    kind: kindOf(form.visaStatus),
    isSaudi,
    isOwn: options.isOwn,
    isReading: readings > 0,
    hasPhoto: hasPhoto(form),
    isAsked: isAsked(form),
    /** By the user: what is read doesn't count. */
    isChanged,
    faults,
    /** The errors to show. Before the form is sent, that is only a missing side of the document. */
    shown: isChecked ? faults : { photos: hasPhoto(form) ? faults.photos : undefined },
    showFaults: () => setIsChecked(true),
    change,
    addPhoto(file: PickedFile, box: PhotoBox) {
      setIsChanged(true);
      isPhotographed.current = true;
      const fileName = file.fileName ?? file.name ?? `${randomUUID()}.jpeg`;
      put({ ...latest.current, [box]: { uri: file.uri, base64: file.base64, mime: file.mime, fileName } });
      void read(file, box);
    },
    removePhoto(box: PhotoBox) {
      setIsChanged(true);
      isPhotographed.current = true;
      const next = withoutPhoto(latest.current, box);
      for (const field of Object.keys(next) as (keyof DocumentForm)[])
        if (next[field] !== latest.current[field]) typed.current.delete(field);
      put(next);
    },
  };
}

export type IdentityDocument = ReturnType<typeof useIdentityDocument>;
