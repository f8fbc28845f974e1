/*
 * Shows the document groups of one appointment and starts the two ways of adding more: files from
 * the phone and earlier medical records. Three queries share the same pair of ids. The groups fill
 * the list, the single files help decide whether the edit link appears, and the records decide
 * whether they are offered as a source. Chosen files pass from the picker through `add` to the
 * screen where they are named. On return, the queries are fetched again, which brings in changes
 * made on the screens opened from here.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { readGroup, type DocumentGroup } from '@/features/documents/shared/readDocument';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { fallBackToLastAnswer } from '../../logic/fallBackToLastAnswer';
import { AddNew } from '../components/AddNew';
import { ExpandableCard } from '../components/ExpandableCard';
import { NoDocuments } from '../components/NoDocuments';
import { getDocuments, getSingleDocuments } from '../data/documents';
import { fetchAttachableRecords } from '../logic/fetchAttachableRecords';
import { useAppointmentDocuments } from '../logic/useAppointmentDocuments';
import { useUploadAndName } from '../logic/useUploadAndName';

interface DocumentParams {
  appointmentId: string;
  patientId: string;
}

/**
 * Errors aren't caught here, so a failed request or an unreadable entry rejects the promise that
 * the caller hands to `fallBackToLastAnswer`.
 */
async function fetchGroups(ids: DocumentParams) {
  const all = await sendRequest(getDocuments, { params: { ...ids, userType: 'patientV2' } });
  // A positive result puts `b` first. With `a` on 8 January and `b` on 10 January, the difference
  // is plus two days, so the later group moves up.
  return all.map(readGroup).sort((a, b) => Date.parse(b.date || '0') - Date.parse(a.date || '0'));
}

/** The documents that a patient shows the doctor of an appointment, in the groups of each upload, the newest first. */
export function DocumentsList({ route: { params } }: ScreenProps<'DocumentsList'>) {
  const { appoitmentDetail } = params;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { goBack, navigate } = useNavigation();
  const { appointmentId, patientId, upload } = useAppointmentDocuments(appoitmentDetail, 'waitingRoom');
  // `lastGroups` is undefined until there has been a first answer, hence the optional parameter.
  const groups = useQuery({ appointmentId, patientId }, (ids, lastGroups?: DocumentGroup[]) =>
    fallBackToLastAnswer(fetchGroups(ids), lastGroups),
  );
  // Some files may have been uploaded without ever getting a name.
  const files = useQuery({ appointmentId, patientId }, ids =>
    sendRequest(getSingleDocuments, { params: ids }),
  );
  const records = useQuery({ appointmentId, patientId }, fetchAttachableRecords);
  const [isPicking, setIsPicking] = useState(false);
  // Naming, deleting and attaching happen on other screens and can change the groups, the files
  // and the records alike, so refetching just one of them would leave the others outdated.
  useOnReturn(() => {
    groups.refetch();
    files.refetch();
    records.refetch();
  });

  const add = useUploadAndName(upload, documents =>
    navigate('DocumentUploadView', { documents, appoitmentDetail }),
  );

  // The edit link needs a group or a single file: with 0 groups and 1 unnamed file it still
  // appears, which keeps that file reachable. The count is of groups, so two documents named
  // together add 1, and it stays blank until the groups have loaded.
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('DocumentUpload.uploadedDocumets')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
          rightText={!!(groups.data?.length || files.data?.length) && t('DocumentUpload.edit')}
          rightTextOnClick={() => navigate('UploadDocuments', { appoitmentDetail })}
        />
      }
    >
      <View style={styles.top}>
        <Text style={styles.count}>
          {groups.data && t('DocumentUpload.uploaded', { count: groups.data.length })}
        </Text>
        <AddNew
          hasRecords={!!records.data?.length}
          onSelectRecord={() => navigate('MyRecordSelection', { appoitmentDetail })}
          onUpload={() => setIsPicking(true)}
        />
      </View>
      <QueryBody query={groups} isEmpty={all => !all.length} empty={<NoDocuments />}>
        {all => (
          <FlatList
            data={all}
            keyExtractor={({ id }) => id}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.list}
            renderItem={({ item }) => (
              <ExpandableCard
                group={item}
                onOpen={selectedIndex =>
                  navigate('DocumentView', { title: item.documentTitle, data: item.content, selectedIndex })
                }
              />
            )}
          />
        )}
      </QueryBody>
      <DocumentPicker show={isPicking} hide={() => setIsPicking(false)} onChoose={add} />
    </Screen>
  );
}

/**
 * The colours and fonts come from the theme, so the styles are built inside the component.
 * `flexShrink` lets a long count wrap instead of pushing the button out of the row.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // The choices open over the list.
    top: {
      zIndex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingTop: 8,
      paddingHorizontal: 16,
    },
    count: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    list: { gap: 12, padding: 16 },
  });
