import { useText } from '@/base/texts/text';
import { InputText } from '@/components/fields/InputText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { TypeField } from './TypeField';

export interface Named {
  title: string;
  type: string;
}

interface Props {
  value: Named;
  onChange: (changed: Partial<Named>) => void;
  /** Says what is missing. */
  isChecked: boolean;
}

/** What a single document is called, and its kind. */
export function NameAndType({ value: { title, type }, onChange, isChecked }: Props) {
  const t = useText();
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
        onChoose={chosen => onChange({ type: chosen })}
        error={isChecked && !type ? t('DocumentUpload.typeMissing') : undefined}
      />
    </>
  );
}
