import { randomUUID } from '@/platform/crypto';
import { useEffect, useRef, useState } from 'react';
import { useKept } from '@/base/navigation/useKept';
import { checkPatientInHis } from '@/features/person/data/profiles';
import { readEmiratesID } from '@/features/person/data/identityDocuments';
import type { PickedFile } from '@/components/picking/files';
import type { ApiError } from '@/server/network/send';
import { ask } from '@/server/network/wrapper';
import type { Patient } from 'fhir/r4';
import { documentFaults, emptyDocument, hasPhoto, withoutPhoto, type DocumentForm } from './documentForm';
import { documentKinds, kindOf, type DocumentKind } from './documentKinds';
import { fieldsRead } from './documentReading';
import { documentFrom } from './documentRecord';

export type PhotoBox = (typeof documentKinds)[DocumentKind]['photos'][number];

/** What has come of reading a photo. */
export interface Outcome {
  kind: DocumentKind;
  isRead: boolean;
  /** Every side has its photo. */
  isWhole: boolean;
  /** Number and last day stand in the form. */
  isFilled: boolean;
}

/** In what the screens differ that ask for a document. */
export interface DocumentOptions {
  start?: Partial<DocumentForm>;
  isSaudi?: boolean;
  /** Other documents are only photographed. */
  reads: readonly DocumentKind[];
  /** Whether the date of birth is taken from the document too. */
  takesBirthDate?: boolean;
  onRead: (outcome: Outcome) => void;
  /** The profile whose record in the hospital fills the form at first. */
  hospitalRecordOf?: string;
  onRecordFailure?: (error: ApiError) => void;
}

/**
 * The identity document of a form: its photos, what they say, and what the person corrects. What somebody has typed
 * stays, whatever is read afterwards.
 */
export function useIdentityDocument({ isSaudi = false, ...options }: DocumentOptions) {
  const [first] = useState<DocumentForm>(() => ({ ...emptyDocument, ...options.start }));
  const [form, setForm] = useKept('document', first);
  const [readings, setReadings] = useState(0);
  const [isChecked, setIsChecked] = useState(false);
  // Answers come when the form has changed since they were asked for.
  const latest = useRef(form);
  const typed = useRef(new Set<string>());
  const isPhotographed = useRef(false);
  // Who comes back after an ended session has typed or photographed what differs from the beginning.
  useEffect(() => {
    for (const [field, value] of Object.entries(form))
      if (value !== first[field as keyof DocumentForm]) typed.current.add(field);
    for (const box of ['idImage', 'idImageBack', 'passportImage'] as const)
      isPhotographed.current ||= form[box]?.base64 !== first[box]?.base64;
  }, []);

  function put(next: DocumentForm) {
    latest.current = next;
    setForm(next);
  }

  /** What the person says. */
  function change(fields: Partial<DocumentForm>) {
    for (const field of Object.keys(fields)) typed.current.add(field);
    put({ ...latest.current, ...fields });
  }

  /** What is found out without the person. */
  function fill(fields: Partial<DocumentForm>) {
    const free = Object.entries(fields).filter(([field]) => !typed.current.has(field));
    put({ ...latest.current, ...Object.fromEntries(free) });
  }

  async function read(photo: PickedFile, box: PhotoBox) {
    const kind = kindOf(latest.current.visaStatus);
    if (!photo.base64 || !options.reads.includes(kind)) return;
    setReadings(count => count + 1);
    try {
      const reading = await ask(readEmiratesID, { params: { base64: photo.base64 }, showLoader: false });
      // It was taken away, or another one took its place.
      if (latest.current[box]?.uri !== photo.uri) return;
      const { dob, ...fields } = fieldsRead(reading, kind);
      const isRead = !!dob || Object.keys(fields).length > 0;
      if (isRead) fill(options.takesBirthDate && dob ? { ...fields, dob } : fields);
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

  /** The document that the person has chosen or photographed meanwhile says more than the hospital's record. */
  function fillFrom(record: Patient) {
    if (isPhotographed.current) return;
    const { visaStatus } = latest.current;
    fill(isSaudi ? { ...documentFrom(record, kindOf(visaStatus)), visaStatus } : documentFrom(record));
  }

  const { hospitalRecordOf } = options;
  useEffect(() => {
    if (!hospitalRecordOf) return;
    ask(checkPatientInHis, { params: { userId: hospitalRecordOf }, showLoader: false }).then(
      ({ entry }) => entry?.[0] && fillFrom(entry[0].resource),
      error => options.onRecordFailure?.(error),
    );
  }, [hospitalRecordOf]);

  const faults = documentFaults(form, isSaudi);
  return {
    form,
    kind: kindOf(form.visaStatus),
    isSaudi,
    isReading: readings > 0,
    hasPhoto: hasPhoto(form),
    faults,
    /** The faults that the person is told: before the form is handed in only that of half a document. */
    shown: isChecked ? faults : { photos: hasPhoto(form) ? faults.photos : undefined },
    showFaults: () => setIsChecked(true),
    change,
    addPhoto(file: PickedFile, box: PhotoBox) {
      isPhotographed.current = true;
      const fileName = file.fileName ?? file.name ?? `${randomUUID()}.jpeg`;
      put({ ...latest.current, [box]: { uri: file.uri, base64: file.base64, mime: file.mime, fileName } });
      void read(file, box);
    },
    removePhoto(box: PhotoBox) {
      isPhotographed.current = true;
      const next = withoutPhoto(latest.current, box);
      for (const field of Object.keys(next) as (keyof DocumentForm)[])
        if (next[field] !== latest.current[field]) typed.current.delete(field);
      put(next);
    },
  };
}

export type IdentityDocument = ReturnType<typeof useIdentityDocument>;
