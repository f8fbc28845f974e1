import { StyleSheet, Text, View } from 'react-native';
import { distanceAway } from '@/base/helpers/distances';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { CONSULTATION_TYPE } from '@/base/constants/appointments';
import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { DoctorItem } from '../../data/types';
import type { FavouriteDoctors } from '../useFavouriteDoctors';
import { DoctorInfo } from './DoctorInfo';
import { FavouriteMark } from './FavouriteMark';
import { renderDate, waysToSee } from './freeTimes';

type Way = ReturnType<typeof waysToSee>[number];

/** What somebody has chosen on a card; nothing when they opened the doctor as such. The booking takes both. */
export interface CardChoice {
  selectedConsultation?: Way['consultation'];
  slotDetails?: Way['next'];
}

interface Props {
  item: DoctorItem;
  favourites: FavouriteDoctors;
  onPressCard: (choice: CardChoice) => void;
  /** Offers only video consultations. */
  filterOnlineConsultation?: boolean;
  /** What was searched for. */
  words?: readonly string[];
}

const nearestFirst = ({ facilityDetails = [] }: DoctorItem) =>
  [...facilityDetails].sort((a, b) => (a.distanceInKm ?? 0) - (b.distanceInKm ?? 0));

/** A doctor in a list: who they are, where, and when they are free. */
export function FilterDoctorListCard({ item, favourites, onPressCard, words, ...given }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [clinic, ...others] = nearestFirst(item);
  const place = clinic?.name ?? item.facility?.[0];
  const ways = waysToSee(item).filter(({ mode }) => mode === 'online' || !given.filterOnlineConsultation);

  return (
    <View style={styles.card}>
      <View>
        <Press onPress={() => onPressCard({})} heldOpacity={0.6} style={styles.doctor}>
          <View style={!favourites.isGuest && styles.besideMark}>
            <DoctorInfo doctor={item} words={words} />
          </View>
          {!!place && (
            <View style={styles.place}>
              <Graphic source={CommonImages.LOCATION} style={styles.icon} />
              <Text style={styles.placeText}>
                {place}
                {others.length > 0 && ` ${t('DoctorCards.moreClinics', { count: others.length })}`}
                {!!clinic?.distanceInKm && ` · ${distanceAway(clinic.distanceInKm)}`}
              </Text>
            </View>
          )}
        </Press>
        <View style={styles.mark}>
          <FavouriteMark doctor={item} favourites={favourites} />
        </View>
      </View>
      <View style={styles.ways}>
        {ways.map(({ mode, consultation, next }) => (
          <Press
            key={mode}
            disabled={!next}
            onPress={() => onPressCard({ selectedConsultation: consultation, slotDetails: next })}
            heldOpacity={0.6}
            style={[styles.way, !next && styles.fullWay]}
          >
            <View style={styles.mode}>
              <Graphic source={pictures[consultation.value]} style={styles.icon} />
              <Text style={styles.modeText}>{t(consultation.name)}</Text>
            </View>
            <Text style={next ? styles.time : styles.noTime}>
              {next ? renderDate(next.startTime) : t('DoctorCards.noTimes')}
            </Text>
          </Press>
        ))}
      </View>
    </View>
  );
}

const pictures = {
  [CONSULTATION_TYPE.IN_PERSON_OBJ.value]: DoctorImages.IN_PERSON_CONSULT,
  [CONSULTATION_TYPE.ONLINE_OBJ.value]: DoctorImages.VIDEO_CONSULT,
};

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    doctor: { gap: 12 },
    besideMark: { marginEnd: 36 },
    mark: { position: 'absolute', top: 0, end: 0 },
    place: { flexDirection: 'row', gap: 8 },
    placeText: { ...typography.content_regular, flex: 1, color: text.text_body },
    icon: { width: 20, height: 20 },
    ways: { flexDirection: 'row', gap: 8 },
    way: {
      flex: 1,
      gap: 8,
      padding: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_primary_lighter,
    },
    fullWay: { backgroundColor: surface.page_background },
    mode: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    modeText: { ...typography.content_bold, flex: 1, color: text.text_heading },
    time: { ...typography.footer_bold, color: text.action },
    noTime: { ...typography.footer_medium, color: text.text_body },
  });
