import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { LiveText } from '@/components/visibility/LiveText';
import { LocationView } from '@/features/places/shared/LocationView';
import type { useServiceList } from '../logic/useServiceList';

interface Props {
  list: ReturnType<typeof useServiceList>;
  /** Whether the list contains both services and packages, so that the user can choose to see only packages. */
  isMixed: boolean;
}

/** The address of the visit, and the number of services that were found for it. */
export function ListHeader({ list, isMixed }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { data } = list.query;
  return (
    <View style={styles.head}>
      <LocationView />
      {isMixed && (
        <CheckBoxRow
          label={t('ServiceAndPackage.package')}
          isOn={list.isPackagesOnly}
          onChange={list.setIsPackagesOnly}
        />
      )}
      {!!data?.items.length && (
        <LiveText style={styles.found}>
          {list.search
            ? t('ServiceList.foundFor', { count: data.count, text: list.search })
            : t('ServiceList.found', { count: data.count })}
        </LiveText>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    head: { gap: 8, zIndex: 1 },
    found: { ...typography.content_semibold, color: text.text_body },
  });
