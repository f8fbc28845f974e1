import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { firstInSight, SelectionRow, type SelectionListProps } from './SelectionRow';
import { RadioGroup } from '../choices/RadioGroup';

/** Rows of which one is chosen. */
export function SelectionList<Item>(list: SelectionListProps<Item>) {
  const { items, isSelected, disabled, separatorStyle, footerHeight } = list;
  return (
    <RadioGroup style={[styles.shrinking, list.listStyle]}>
      <FlashList
        data={items}
        extraData={[items.findIndex(isSelected), disabled]}
        initialScrollIndex={firstInSight(list) || undefined}
        keyExtractor={list.keyOf}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.asHighAsItsRows}
        ItemSeparatorComponent={() => <View style={separatorStyle} />}
        ListFooterComponent={<View style={{ height: footerHeight }} />}
        renderItem={({ item, index }) => <SelectionRow item={item} index={index} list={list} />}
      />
    </RadioGroup>
  );
}

const styles = StyleSheet.create({
  shrinking: { flexShrink: 1 },
  // The list would fill its place, which is nothing in a sheet that is as high as its content.
  asHighAsItsRows: { flex: 0, flexShrink: 1, flexBasis: 'auto' },
});
