/*
 * Lists the readings of one kind and lets the user delete entries in an edit mode. The list config
 * picks the kind's readings out of the full history, and the same selection serves the list, the
 * empty state and the check after a deletion. A deletion sends the request, works out what
 * remains, leaves edit mode and announces the change. If nothing remains, it also leaves the
 * screen.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { FlatList, StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { activePatientId } from '@/base/store/patient';
import { getLocalizedText, useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { HealthHeader } from '../../components/HealthHeader';
import {
  deleteHPEntry,
  getHPViewAllData,
  type HealthProfileViewAll,
  type Reading,
} from '../../data/readings';
import { emitHealthProfileChange } from '../../logic/healthProfileChanges';
import { useReadingDisplay } from '../../logic/readingDisplay';
import { SAVE_TIMEOUT_MS, sendOnce } from '../../logic/sendOnce';
import { getListConfig, type ReadingListKind } from '../logic/readingLists';
import { useAllReadings } from '../logic/useAllReadings';
import { useBands } from '../logic/useBands';
import { HistoryRow } from './HistoryRow';

interface Props {
  kind: ReadingListKind;
  /** Replaces the name of the kind. */
  title?: TextKey;
}

/** All readings of a kind, the latest first. Users can delete the readings that they have entered. */
export function ReadingHistory({ kind, title }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const note = [styles.note, typography.content_regular, { color: text.text_body }];
  const userId = useSelector(activePatientId);
  const { isFocused } = useNavigation();
  const config = getListConfig(kind);
  const query = useAllReadings();
  const [isEditing, setIsEditing] = useState(false);
  // A ref instead of state, because remove sets it and reads it again in the same run.
  // LeaveConfirmation reads it too, at a point where a state change may not have been rendered
  // yet.
  const isListEmpty = useRef(false);
  const bands = useBands()(kind);
  const getReadingDisplay = useReadingDisplay();
  // The edit button appears only if the kind can be entered by hand and at least one reading has
  // no syncStatus.
  const hasDeletable =
    config.canBeEntered &&
    !!query.data &&
    config.selectReadings(query.data).some(({ syncStatus }) => !syncStatus);

  // Errors are caught inside, so a failed deletion shows a toast and the screen stays in edit mode
  // for another try.
  const remove = useMutation(async (reading: Reading) => {
    try {
      // The cast turns off type checking for these parameters, so toEntry has to produce what the
      // request expects for each kind.
      const params = { userId, ...config.toEntry(reading) } as never;
      // Several readings can have the same time, so they are counted.
      const countSameTime = (all: HealthProfileViewAll) =>
        config.selectReadings(all).filter(({ timestamp }) => timestamp === reading.timestamp).length;
      // Compares with the list as it is on the screen. If two readings share a timestamp, the
      // count falls from 2 to 1, which shows the deletion; looking for the timestamp alone would
      // still find one.
      const isDeleted = (all: HealthProfileViewAll) => countSameTime(all) < countSameTime(query.data ?? {});
      const readIfDeleted = async () => {
        // Asks the server for the history again, because query.data is the state from before the
        // deletion and serves as the other side of the comparison.
        const history = await sendRequest(getHPViewAllData, {
          params: { userId },
          timeoutMs: SAVE_TIMEOUT_MS,
        });
        // The history is returned only if it proves the deletion; undefined means that it doesn't.
        return isDeleted(history) ? history : undefined;
      };
      const remaining = await sendOnce(() => sendRequest(deleteHPEntry, { params }), readIfDeleted);
      // Has to be set before the navigation below, so that LeaveConfirmation already knows that
      // the screen is closing on purpose.
      isListEmpty.current = !config.selectReadings(remaining).length;
    } catch (error) {
      // Returning here skips the success message, the change event and the navigation.
      return errorToast(error);
    }
    successToast(getLocalizedText('HealthProfile.deleted', { message: getLocalizedText(config.title) }));
    setIsEditing(false);
    // Sent only after a successful deletion, and before the screen may close.
    emitHealthProfileChange();
    // The user may have left the screen before the response arrived.
    if (isListEmpty.current && isFocused()) goBackOrHome();
  });

  // Leaving during edit mode counts as unsaved and asks first, except after the last reading was
  // deleted. The row keys contain the index because timestamps can repeat.
  return (
    <Screen
      scrolls={false}
      header={
        <HealthHeader
          headerTitle={t(title ?? config.title)}
          rightImage1={hasDeletable && (isEditing ? CommonImages.CLOSE : ProfileImages.EDIT_ICON)}
          rightImage1Label={t(isEditing ? 'HealthProfile.done' : 'HealthProfile.edit')}
          rightImage1OnClick={() => setIsEditing(!isEditing)}
        />
      }
    >
      <QueryBody
        query={query}
        isEmpty={all => !config.selectReadings(all).length}
        empty={<PlaceholderView title={t('HealthProfile.noReadings')} />}
      >
        {all => {
          const readings = config.selectReadings(all);
          return (
            <SensitiveView style={styles.whole}>
              <Text style={note}>
                {isEditing
                  ? t('HealthProfile.syncCheck')
                  : t('HealthProfile.entriesText', { count: readings.length })}
              </Text>
              <FlatList
                data={readings}
                keyExtractor={({ timestamp }, index) => `${timestamp} ${index}`}
                renderItem={({ item }) => (
                  <HistoryRow
                    reading={item}
                    config={config}
                    display={getReadingDisplay(kind, item, bands)}
                    isEditing={isEditing}
                    onDelete={() => void remove.mutateAsync(item)}
                  />
                )}
              />
            </SensitiveView>
          );
        }}
      </QueryBody>
      <LeaveConfirmation
        isUnsaved={isEditing}
        isClosing={() => isListEmpty.current}
        description={t('HealthProfile.deletedStays')}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 }, note: { padding: 16 } });
