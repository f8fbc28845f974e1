import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { RadioGroup } from '../choices/RadioGroup';
import { getFirstVisibleIndex, SelectionRow, type SelectionListProps } from './SelectionRow';

/** A list in which the user selects one row. */
export function SelectionList<Item>(list: SelectionListProps<Item>) {
  const { items, isSelected, disabled, separatorStyle, footerHeight } = list;
  return (
    <RadioGroup style={[styles.shrinking, list.listStyle]}>
      <FlashList
        data={items}
        extraData={[items.findIndex(isSelected), disabled]}
        initialScrollIndex={getFirstVisibleIndex(list) || undefined}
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
  // By default the list fills its parent, which has no height of its own in a sheet that is as high as its content.
  asHighAsItsRows: { flex: 0, flexShrink: 1, flexBasis: 'auto' },
});
