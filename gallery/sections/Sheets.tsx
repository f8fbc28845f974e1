import { useState } from 'react';
import { Text, View } from 'react-native';
import { BottomModal } from '@/common/components/sheets/BottomModal';
import { SelectionList } from '@/common/components/sheets/SelectionList';
import { Specimen } from '../Specimen';

const many = Array.from({ length: 200 }, (_, i) => `Item ${i} ` + 'x'.repeat(i % 90));

function Try({ name, items, tall }: { name: string; items: string[]; tall?: boolean }) {
  const [open, setOpen] = useState(false);
  const [chosen, setChosen] = useState(items.at(-2));
  return (
    <Specimen name={name}>
      <Text onPress={() => setOpen(true)}>
        open {name}: {chosen}
      </Text>
      <BottomModal visible={open} onClose={() => setOpen(false)} height={tall ? '80%' : undefined}>
        <SelectionList
          items={items}
          isSelected={item => item === chosen}
          onSelect={item => {
            setChosen(item);
            setOpen(false);
          }}
          renderRow={({ item, isSelected }) => (
            <View style={{ padding: 16 }}>
              <Text style={{ fontWeight: isSelected ? 'bold' : 'normal' }}>{item}</Text>
            </View>
          )}
        />
      </BottomModal>
    </Specimen>
  );
}

export default function Sheets() {
  return (
    <View>
      <Try name="short" items={many.slice(0, 4)} />
      <Try name="long" items={many} />
      <Try name="tall" items={many} tall />
    </View>
  );
}
