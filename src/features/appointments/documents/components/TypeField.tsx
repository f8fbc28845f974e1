/*
 * Lets users pick a type from a list of translated options. The field keeps no state: the parent
 * has to pass the chosen type back, which also goes into `getTypeOptions` when the list is built.
 */
import { useText } from '@/base/texts/text';
import { PickerUploadDocument } from '@/components/fields/PickerUploadDocument';
import { getTypeOptions } from '../logic/documentTypes';

interface Props {
  type: string;
  error?: string;
  onChoose: (type: string) => void;
}

/** A field for the type of a document. */
export function TypeField({ type, error, onChoose }: Props) {
  const t = useText();
  return (
    <PickerUploadDocument
      title={t('WaitingRoom.DocumentType')}
      placeholder={{ label: t('DocumentUpload.selectType') }}
      items={getTypeOptions(t, type)}
      value={type}
      onValueChange={onChoose}
      isError={!!error}
      errorMessage={error}
      renderOpacityView
    />
  );
}
