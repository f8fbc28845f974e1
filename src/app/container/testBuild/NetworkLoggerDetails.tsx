/*
 * Lists the requests that `requestLog` holds, the newest first, with controls to pause, clear and
 * share them. The entries and the recording belong to that module and not to this screen, so both
 * outlast it. `useRequestLog` renders the list again after each change, for instance when an
 * answer fills in the status of a running request.
 */
import { useEffect, useState } from 'react';
import { FlatList, Share, StyleSheet, Text, View } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { directionProps } from '@/platform/layoutDirection';
import { requestLog, useRequestLog, type LoggedRequest } from './requestLog';

/**
 * Whether a row is open is its own state. The list uses the request's id as key, so an open row
 * stays with its request when newer ones are added above it.
 */
function Row({ method, url, status, durationMs, sent, responseText }: LoggedRequest) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  // A running request has no status and doesn't count as failed. Of the others, 0 and 404 are
  // failures, while 200 and 304 aren't.
  const hasFailed = status !== undefined && (status === 0 || status >= 400);
  // `||` is intended, since a status of 0 must become the text for no answer: 200 after 85 ms
  // gives `200 · 85 ms`, but 0 gives that text and the duration.
  const outcome =
    status === undefined ? t('Logs.running') : `${status || t('Logs.noAnswer')} · ${durationMs} ms`;
  // The response is absent while the request runs, and empty if there was no text. The filter
  // drops it then, so no blank lines follow what was sent.
  return (
    <Press aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.row}>
      <Text style={[styles.outcome, hasFailed && styles.failed]}>{`${method} · ${outcome}`}</Text>
      <Text style={styles.address}>{url}</Text>
      {isOpen && (
        <Text selectable style={styles.details}>
          {[sent, responseText].filter(Boolean).join('\n\n')}
        </Text>
      )}
    </Press>
  );
}

/**
 * Doesn't mask anything, because the address, the sent text and the response were masked before
 * they entered the log.
 */
const toText = ({ method, url, status, durationMs, sent, responseText }: LoggedRequest) =>
  [`${method} ${url}`, `${status} ${durationMs} ms`, sent, responseText].join('\n');

/** Shows the requests that the app has sent since this screen was first opened, without passwords and tokens. */
export function NetworkLoggerDetails() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { requests, isRecording } = useRequestLog();
  // Runs once each time the screen opens, so it also resumes a recording that was paused. It
  // returns no cleanup: the recording has to go on after the tester leaves, to catch the requests
  // of other screens.
  useEffect(() => requestLog.record(true), []);
  // In a browser, sharing also fails when the user cancels it, which needs no message.
  const share = () => void Share.share({ message: requests.map(toText).join('\n\n') }).catch(() => {});
  // `as const` keeps each entry a pair of title and handler. Without it, the types of the two
  // would mix, and `onPress` wouldn't fit the button.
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
      {/* Addresses and requests are written from left to right, also in Arabic. */}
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
