import type { Patient } from 'fhir/r4';
import { useEffect, useRef, useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import type { PickedFile } from '@/components/picking/files';
import { readEmiratesID } from '@/features/person/data/identityDocuments';
import { checkPatientInHis } from '@/features/person/data/profiles';
import { randomUUID } from '@/platform/crypto';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import {
  getDocumentErrors,
  emptyDocument,
  hasPhoto,
  isDocumentRequired,
  withoutPhoto,
  type DocumentForm,
} from './documentForm';
import {
  documentKinds,
  documentKindOfPhoto,
  documentKindOf,
  photoFields,
  type DocumentKind,
  type PhotoField,
} from './documentKinds';
import { toFormFields } from './documentReading';
import { getRecordedDocument } from './documentRecord';

/** The result of reading a photo. */
export interface ReadingResult {
  kind: DocumentKind;
  isRead: boolean;
  /** Whether every side of the document has a photo. */
  hasAllPhotos: boolean;
  /** Whether the number and the expiry date are filled in. */
  isFilled: boolean;
}

/** The differences between the screens that ask for a document. */
export interface DocumentOptions {
  start?: Partial<DocumentForm>;
  isSaudi?: boolean;
  /** Whether the document belongs to the account holder, and not to a relative. */
  isOwn: boolean;
  /** The kinds of documents whose photos are read. Photos of other kinds are only stored. */
  readableKinds: readonly DocumentKind[];
  /** Whether the date of birth is also read from the document. */
  readsBirthDate?: boolean;
  onRead: (result: ReadingResult) => void;
  /** The id of the patient whose hospital record fills in the form at first. */
  recordPatientId?: string;
  onRecordFailure?: (error: ApiError) => void;
}

/** The identity document in a form. Values from photos or records never replace values that the user has typed. */
export function useIdentityDocument({ isSaudi = false, ...options }: DocumentOptions) {
  const [initialForm] = useState<DocumentForm>(() => ({ ...emptyDocument, ...options.start }));
  const [form, setForm] = useRestorableState('document', initialForm);
  const [readings, setReadings] = useState(0);
  const [isChecked, setIsChecked] = useState(false);
  // A form that was restored after an ended session has been changed before.
  const [isChanged, setIsChanged] = useState(form !== initialForm);
  // A ref, since the form may have changed by the time an answer arrives.
  const latestForm = useRef(form);
  const typedFields = useRef(new Set<string>());
  const hasChangedPhotos = useRef(false);
  // After an ended session the form is restored. Fields that differ from their first value were typed or photographed
  // by the user.
  useEffect(() => {
    for (const [field, value] of Object.entries(form))
      if (value !== initialForm[field as keyof DocumentForm]) typedFields.current.add(field);
    for (const box of photoFields)
      hasChangedPhotos.current ||= form[box]?.base64 !== initialForm[box]?.base64;
  }, []);

  function updateForm(next: DocumentForm) {
    latestForm.current = next;
    setForm(next);
  }

  /** Changes fields that the user has typed or chosen. */
  function change(fields: Partial<DocumentForm>) {
    setIsChanged(true);
    for (const field of Object.keys(fields)) typedFields.current.add(field);
    updateForm({ ...latestForm.current, ...('dob' in fields && { beforePhoto: undefined }), ...fields });
  }

  /** Fills in values that were read. Fields that the user has typed stay as they are. */
  function fill(fields: Partial<DocumentForm>) {
    const untypedFields = Object.entries(fields).filter(([field]) => !typedFields.current.has(field));
    updateForm({ ...latestForm.current, ...Object.fromEntries(untypedFields) });
  }

  async function readPhoto(photo: PickedFile, field: PhotoField) {
    const kind = documentKindOfPhoto(field);
    if (!photo.base64 || !options.readableKinds.includes(kind)) return;
    setReadings(count => count + 1);
    try {
      const reading = await sendRequest(readEmiratesID, {
        params: { base64: photo.base64 },
        showLoader: false,
      });
      // The photo has been removed or replaced meanwhile.
      if (latestForm.current[field]?.uri !== photo.uri) return;
      const { dob, ...fields } = toFormFields(reading, kind, options.isOwn);
      const isRead = !!dob || Object.keys(fields).length > 0;
      const { beforePhoto = { dob: latestForm.current.dob } } = latestForm.current;
      if (isRead) fill(options.readsBirthDate && dob ? { ...fields, dob, beforePhoto } : fields);
      const current = latestForm.current;
      const { photos, number, expiry } = documentKinds[kind];
      options.onRead({
        kind,
        isRead,
        hasAllPhotos: photos.every(side => current[side]),
        isFilled: !!current[number] && !!current[expiry],
      });
    } catch {
      // The fields can be filled in by hand.
    } finally {
      setReadings(count => count - 1);
    }
  }

  /** Fills in the hospital's record, unless the user has already taken or removed a photo. */
  function fillFromRecord(record: Patient) {
    if (hasChangedPhotos.current) return;
    const { visaStatus } = latestForm.current;
    fill(
      isSaudi
        ? { ...getRecordedDocument(record, documentKindOf(visaStatus)), visaStatus }
        : getRecordedDocument(record),
    );
  }

  const { recordPatientId } = options;
  useEffect(() => {
    if (!recordPatientId) return;
    sendRequest(checkPatientInHis, { params: { userId: recordPatientId }, showLoader: false }).then(
      ({ entry }) => entry?.[0] && fillFromRecord(entry[0].resource),
      error => options.onRecordFailure?.(error),
    );
  }, [recordPatientId]);

  const allErrors = getDocumentErrors(form, isSaudi);
  return {
    form,
    kind: documentKindOf(form.visaStatus),
    isSaudi,
    isOwn: options.isOwn,
    isReading: readings > 0,
    hasPhoto: hasPhoto(form),
    isRequired: isDocumentRequired(form),
    /** Whether the user has changed something. Values that were read don't count. */
    isChanged,
    allErrors,
    /** The errors to show. Before the form is submitted, this is only a missing side of the document. */
    errors: isChecked ? allErrors : { photos: hasPhoto(form) ? allErrors.photos : undefined },
    showErrors: () => setIsChecked(true),
    change,
    addPhoto(file: PickedFile, field: PhotoField) {
      setIsChanged(true);
      hasChangedPhotos.current = true;
      const fileName = file.fileName ?? file.name ?? `${randomUUID()}.jpeg`;
      updateForm({
        ...latestForm.current,
        [field]: { uri: file.uri, base64: file.base64, mime: file.mime, fileName },
      });
      void readPhoto(file, field);
    },
    removePhoto(photoField: PhotoField) {
      setIsChanged(true);
      hasChangedPhotos.current = true;
      const next = withoutPhoto(latestForm.current, photoField);
      for (const field of Object.keys(next) as (keyof DocumentForm)[])
        if (next[field] !== latestForm.current[field]) typedFields.current.delete(field);
      updateForm(next);
    },
  };
}

export type IdentityDocument = ReturnType<typeof useIdentityDocument>;
