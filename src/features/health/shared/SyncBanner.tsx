/*
 * Shows the state of a record sync: first a button that starts it, then a spinner, then a check
 * mark. The component keeps no state; it draws what the caller's useRecordSync result says, so
 * pressing the button changes the banner through the next render.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { lineIcon } from '@/base/pictures/picture';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { LiveView } from '@/components/visibility/LiveView';
import type { useRecordSync } from './useRecordSync';

/**
 * Created once for the module, so each render passes the same picture.
 */
const refresh = lineIcon(RefreshCw);

interface Props {
  /**
   * Comes from the caller, which can therefore use the same sync for the rest of its page.
   */
  sync: ReturnType<typeof useRecordSync>;
  /**
   * Keys, not finished texts, so that each page can use its own wording and the banner translates
   * it.
   */
  texts: Record<'button' | 'hint' | 'running' | 'complete', TextKey>;
  /** Automation ids of the picture in each view. */
  ids?: Partial<Record<ReturnType<typeof useRecordSync>['view'], string>>;
}

/** Offers to fetch records from the hospitals, and shows the progress. */
export function SyncBanner({ sync, texts, ids }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  // Follows the view, so the picture's id changes with the progress. A view without an entry
  // passes undefined.
  const id = renderAutomationIDs(ids?.[sync.view]);
  if (sync.view === 'offered')
    return (
      <Press onPress={sync.start} pressedOpacity={0.6} style={styles.banner}>
        <Graphic source={refresh} style={styles.icon} {...id} />
        <View style={styles.texts}>
          <Text style={styles.title}>{t(texts.button)}</Text>
          <Text style={styles.text}>{t(texts.hint)}</Text>
        </View>
      </Press>
    );
  // Any view other than "offered" and "complete" gets the spinner and the running text. If
  // useRecordSync gains another view, it needs a branch here.
  const isComplete = sync.view === 'complete';
  return (
    <LiveView style={styles.banner}>
      {isComplete ? (
        <Graphic source={CommonImages.IC_CHECK_BLUE} style={styles.icon} {...id} />
      ) : (
        <ActivityIndicator size="small" color={theme.text.action} style={styles.icon} {...id} />
      )}
      <Text style={[styles.title, styles.texts]}>{t(isComplete ? texts.complete : texts.running)}</Text>
    </LiveView>
  );
}

/**
 * The minimum height keeps the banner from shrinking when the two lines of the button give way to
 * the single line of the progress.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: 56,
      marginTop: 12,
      marginHorizontal: 16,
      paddingVertical: 8,
      paddingHorizontal: 12,
      borderRadius: 12,
      backgroundColor: surface.surface_primary_lighter,
    },
    icon: { width: 20, height: 20 },
    texts: { flex: 1 },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.footer_medium, color: text.text_body },
  });
