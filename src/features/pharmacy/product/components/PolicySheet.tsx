import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { RenderHTML } from '@/components/html/RenderHTML';
import { BottomModal } from '@/components/sheets/BottomModal';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

export interface Policy {
  title: string;
  text: string;
  /** A page or a screen that says more. */
  link?: string;
}

interface Props {
  /** Without one the sheet is closed. */
  policy?: Policy;
  onClose: () => void;
}

/** What holds for a product, in more words than its page has room for. */
export function PolicySheet({ policy, onClose }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  function readMore({ link: linkMobile, title }: Policy) {
    onClose();
    void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile, title, notToMoveOnHome: true });
  }
  return (
    <BottomModal theme={theme} visible={!!policy} onClose={onClose} customPadding={styles.sheet}>
      {policy && (
        <>
          <OverlayTitle style={styles.title}>{policy.title}</OverlayTitle>
          <RenderHTML theme={theme} text={policy.text} />
          {!!policy.link && (
            <Press
              accessibilityRole="link"
              onPress={() => readMore(policy)}
              heldOpacity={0.6}
              style={styles.more}
            >
              <Text style={styles.link}>{t('ProductDetail.readmore')}</Text>
            </Press>
          )}
        </>
      )}
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { paddingHorizontal: 16, paddingBottom: 24 },
    title: { ...typography.headline_bold, marginBottom: 12, color: text.text_heading },
    more: { minHeight: 48, justifyContent: 'center', alignSelf: 'flex-start' },
    link: { ...typography.content_bold, color: text.action },
  });
