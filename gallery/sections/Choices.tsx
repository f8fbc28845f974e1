import { useState } from 'react';
import { FilterCard } from '@/common/components/choices/FilterCard';
import { RadioButtonCard } from '@/common/components/choices/RadioButtonCard';
import { RadioButtonGroupCard } from '@/common/components/choices/RadioButtonGroupCard';
import type { SelectedFilter } from '@/common/components/choices/selectedFilters';
import { CommonImages } from '@/common/pictures/commonImages';
import { useCustomTheme } from '@/common/theme/orbisk';
import { say } from '../samples';
import { Specimen } from '../Specimen';

export default function Choices() {
  const orbisk = useCustomTheme();
  const [isOn, setIsOn] = useState(false);
  const [filters] = useState<SelectedFilter[]>([{ title: say('Language', 'اللغة'), value: 'English' }]);
  const card = {
    titleText: say('Pay at the clinic', 'الدفع في العيادة'),
    descriptionText: say(
      'By card or in cash, before you see the doctor',
      'بالبطاقة أو نقدًا قبل مقابلة الطبيب',
    ),
  };
  return (
    <>
      <Specimen name="FilterCard">
        {[
          { id: 1, title: say('Language', 'اللغة'), values: ['English', 'العربية', 'Filipino', 'اردو'] },
          { id: 0, title: say('Doctor', 'الطبيب'), values: [say('Woman', 'طبيبة'), say('Man', 'طبيب')] },
        ].map(item => (
          <FilterCard key={item.id} item={item} selectedItems={filters} handlePress={() => {}} />
        ))}
      </Specimen>
      <Specimen name="RadioButtonCard">
        <RadioButtonCard
          {...card}
          selected={isOn}
          onSelect={() => setIsOn(!isOn)}
          icon={CommonImages.INFO_RED}
        />
      </Specimen>
      <Specimen name="RadioButtonCard selected">
        <RadioButtonCard {...card} selected theme={orbisk} />
      </Specimen>
      <Specimen name="RadioButtonCard disabled">
        <RadioButtonCard {...card} disabled theme={orbisk} />
        <RadioButtonCard {...card} disabled />
      </Specimen>
      <Specimen name="RadioButtonGroupCard">
        <RadioButtonGroupCard displayTextInput />
      </Specimen>
      <Specimen name="RadioButtonGroupCard with a reason">
        <RadioButtonGroupCard displayTextInput initVal="Yes" initReason="Penicillin" />
      </Specimen>
    </>
  );
}
