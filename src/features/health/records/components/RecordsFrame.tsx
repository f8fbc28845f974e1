/*
 * Puts the shared header with the records title and a back arrow around whatever content it gets.
 */
import type { ComponentProps, ReactNode } from 'react';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';

/**
 * Takes the header's own props too. They are spread after the defaults, so a caller can add icons
 * or replace the title and the arrow.
 */
interface Props extends ComponentProps<typeof HeaderWithIcons> {
  onBack: () => void;
  children: ReactNode;
}

/** The records page with its header. */
export function RecordsFrame({ onBack, children, ...header }: Props) {
  const t = useText();
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('MyRecords.MyRecordsHeader')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={onBack}
          {...header}
        />
      }
    >
      {children}
    </Screen>
  );
}
