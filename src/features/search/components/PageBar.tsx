import { StyleSheet, Text, View } from 'react-native';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { GAP, getPagination } from '../logic/pages';

interface Props {
  totalItems: number;
  pageSize: number;
  /** Counted from 0. */
  page: number;
  turnTo: (page: number) => void;
}

/** The pages of a long list. One page needs no bar. */
export function PageBar({ totalItems, pageSize, page, turnTo }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const last = Math.ceil(totalItems / pageSize) - 1;
  if (last < 1) return null;

  const arrow = (to: number, label: string, isOnward: boolean) => {
    const isOff = to < 0 || to > last;
    return (
      <Press disabled={isOff} onPress={() => turnTo(to)} accessibilityLabel={label} style={styles.page}>
        <Graphic
          source={isOnward === isRTL() ? CommonImages.ARROW_LEFT : CommonImages.ARROW_RIGHT_BLACK}
          style={[styles.arrow, isOff && styles.offArrow]}
        />
      </Press>
    );
  };
  return (
    <View style={styles.bar}>
      {arrow(page - 1, t('TeleSearch.previousPage'), false)}
      {getPagination(totalItems, pageSize, 1, page).map((number, index) =>
        typeof number === 'string' ? (
          <Text key={GAP + index} style={styles.number}>
            {GAP}
          </Text>
        ) : (
          <Press
            key={number}
            onPress={() => turnTo(number - 1)}
            accessibilityLabel={t('TeleSearch.page', { page: number })}
            aria-current={number === page + 1 ? 'page' : undefined}
            style={[styles.page, number === page + 1 && styles.present]}
          >
            <Text style={[styles.number, number === page + 1 && styles.presentNumber]}>{number}</Text>
          </Press>
        ),
      )}
      {arrow(page + 1, t('TeleSearch.nextPage'), true)}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
    page: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
    present: { backgroundColor: surface.surface_primary },
    number: { ...typography.content_bold, color: text.text_heading, textAlign: 'center' },
    presentNumber: { color: text.button_action },
    arrow: { width: 20, height: 20, tintColor: text.action },
    offArrow: { tintColor: border.border_default },
  });
