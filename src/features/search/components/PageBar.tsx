import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { GAP, getPagination } from '../logic/pages';

interface Props {
  totalItems: number;
  pageSize: number;
  /** Counted from 0. */
  page: number;
  openPage: (page: number) => void;
}

/** The page numbers of a long list. It is hidden if there is only one page. */
export function PageBar({ totalItems, pageSize, page, openPage }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const lastPage = Math.ceil(totalItems / pageSize) - 1;
  if (lastPage < 1) return null;

  const renderArrow = (targetPage: number, label: string, isNext: boolean) => {
    const isDisabled = targetPage < 0 || targetPage > lastPage;
    return (
      <Press
        disabled={isDisabled}
        onPress={() => openPage(targetPage)}
        accessibilityLabel={label}
        style={styles.page}
      >
        <Graphic
          source={isNext === isRTL() ? CommonImages.ARROW_LEFT : CommonImages.ARROW_RIGHT_BLACK}
          style={[styles.arrow, isDisabled && styles.disabledArrow]}
        />
      </Press>
    );
  };
  return (
    <View style={styles.bar}>
      {renderArrow(page - 1, t('TeleSearch.previousPage'), false)}
      {getPagination(totalItems, pageSize, 1, page).map((number, index) =>
        typeof number === 'string' ? (
          <Text key={GAP + index} style={styles.number}>
            {GAP}
          </Text>
        ) : (
          <Press
            key={number}
            onPress={() => openPage(number - 1)}
            accessibilityLabel={t('TeleSearch.page', { page: number })}
            aria-current={number === page + 1 ? 'page' : undefined}
            style={[styles.page, number === page + 1 && styles.current]}
          >
            <Text style={[styles.number, number === page + 1 && styles.currentNumber]}>{number}</Text>
          </Press>
        ),
      )}
      {renderArrow(page + 1, t('TeleSearch.nextPage'), true)}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
    page: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
    current: { backgroundColor: surface.surface_primary },
    number: { ...typography.content_bold, color: text.text_heading, textAlign: 'center' },
    currentNumber: { color: text.button_action },
    arrow: { width: 20, height: 20, tintColor: text.action },
    disabledArrow: { tintColor: border.border_default },
  });
