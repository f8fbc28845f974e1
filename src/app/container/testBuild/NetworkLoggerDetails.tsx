import { useEffect, useState } from 'react';
import { FlatList, Share, StyleSheet, Text, View } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { Press } from '@/components/buttons/Press';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { directionProps } from '@/platform/layoutDirection';
import { requestLog, useRequestLog, type LoggedRequest } from './requestLog';

function Row({ method, url, status, ms, sent, answer }: LoggedRequest) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  const hasFailed = status !== undefined && (status === 0 || status >= 400);
  const outcome = status === undefined ? t('Logs.running') : `${status || t('Logs.noAnswer')} · ${ms} ms`;
  return (
    <Press aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.row}>
      <Text style={[styles.outcome, hasFailed && styles.failed]}>{`${method} · ${outcome}`}</Text>
      <Text style={styles.address}>{url}</Text>
      {isOpen && (
        <Text selectable style={styles.details}>
          {[sent, answer].filter(Boolean).join('\n\n')}
        </Text>
      )}
    </Press>
  );
}

const asText = ({ method, url, status, ms, sent, answer }: LoggedRequest) =>
  [`${method} ${url}`, `${status} ${ms} ms`, sent, answer].join('\n');

/** What the application has asked the server since this screen was first opened. What opens an account is hidden. */
export function NetworkLoggerDetails() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { requests, isRecording } = useRequestLog();
  useEffect(() => requestLog.record(true), []);
  const share = () => void Share.share({ message: requests.map(asText).join('\n\n') }).catch(() => {});
  const controls = [
    [isRecording ? t('Logs.pause') : t('Logs.record'), () => requestLog.record(!isRecording)],
    [t('Logs.clear'), requestLog.clear],
    [t('Logs.share'), share],
  ] as const;

  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('Logs.txtHeaderTitle')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={() => navigationRef.goBack()}
        />
      }
    >
      <View style={styles.controls}>
        {controls.map(([title, onPress]) => (
          <Press key={title} onPress={onPress} pressedOpacity={0.6} style={styles.control}>
            <Text style={styles.action}>{title}</Text>
          </Press>
        ))}
      </View>
      {requests.length === 0 && <Text style={styles.empty}>{t('Logs.empty')}</Text>}
      {/* Addresses and records read from the left in Arabic too. */}
      <View {...directionProps(false)}>
        <FlatList
          data={requests}
          keyExtractor={request => String(request.id)}
          renderItem={({ item }) => <Row {...item} />}
        />
      </View>
    </Screen>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    controls: { flexDirection: 'row', paddingHorizontal: 16, gap: 24 },
    control: { minHeight: 44, justifyContent: 'center' },
    action: { ...typography.content_bold, color: text.action },
    row: { gap: 4, padding: 16, borderTopWidth: 1, borderTopColor: border.border_default },
    outcome: { ...typography.footer_bold, color: text.text_body },
    failed: { color: text.caution_action },
    address: { ...typography.content_regular, color: text.text_heading },
    details: { ...typography.footer_medium, color: text.text_body },
    empty: { ...typography.content_regular, color: text.text_body, padding: 16 },
  });
