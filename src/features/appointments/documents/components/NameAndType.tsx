/*
 * Renders a text field and a type field for values that the parent holds. Each change goes up as
 * an object with just the changed key, which the parent has to merge into its value.
 */
import { useText } from '@/base/texts/text';
import { InputText } from '@/components/fields/InputText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { TypeField } from './TypeField';

export interface NameAndTypeValue {
  title: string;
  type: string;
}

/**
 * While `isChecked` is false, empty fields show no error, so a new form doesn't start out red.
 */
interface Props {
  value: NameAndTypeValue;
  onChange: (changed: Partial<NameAndTypeValue>) => void;
  /** Marks missing values. */
  isChecked: boolean;
}

/** Fields for the name and the type of a single document. */
export function NameAndType({ value: { title, type }, onChange, isChecked }: Props) {
  const t = useText();
  // Disappears as soon as a title is entered, since it is derived again at each render.
  const nameError = isChecked && !title ? t('DocumentUpload.nameMissing') : undefined;
  return (
    <>
      <SensitiveView>
        <InputText
          isLikeSelectField
          title={t('WaitingRoom.FileName')}
          placeholder={t('WaitingRoom.FileName')}
          textValue={title}
          onChangeText={text => onChange({ title: text })}
          isError={!!nameError}
          errorMessage={nameError}
        />
      </SensitiveView>
      <TypeField
        type={type}
        onChoose={newType => onChange({ type: newType })}
        error={isChecked && !type ? t('DocumentUpload.typeMissing') : undefined}
      />
    </>
  );
}
