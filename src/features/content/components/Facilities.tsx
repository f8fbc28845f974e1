import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { overScrollMode } from '@/base/helpers/screenSize';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { Tabs } from '@/components/choices/Tabs';
import { Graphic } from '@/components/images/Graphic';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { getFacilityApiList, type Facility } from '../data/facilities';
import type { BlockProps } from '../logic/components';
import { openContentLink } from '../logic/openContentLink';
import { BlockFrame } from './BlockFrame';

const ids = ZekoAutomationIds.DYNAMIC_IMAGE;

const PICTURE_HEIGHT = 144;

/**
 * Hospitals, clinics and other places, with a tab for each kind. Places without a kind are in every tab. The block is
 * hidden if there are no places.
 */
export function Facilities({ data }: BlockProps) {
  const { lat: latitude, long: longitude } = useDistanceOrigin();
  const [selectedKind, setSelectedKind] = useState<string>();
  const query = useOptionalQuery({ latitude, longitude }, params =>
    sendRequest(getFacilityApiList, { params }),
  );
  const facilities = query.data?.data ?? [];
  if (!facilities.length) return null;

  const kinds = [...new Set(facilities.map(({ facility_type }) => facility_type ?? ''))].filter(Boolean);
  const hasTabs = kinds.length > 1;
  const visibleKind = selectedKind && kinds.includes(selectedKind) ? selectedKind : kinds[0];
  return (
    <BlockFrame data={data}>
      {hasTabs && (
        <View style={{ marginHorizontal: 16, marginBottom: 16 }}>
          <Tabs
            label={data.title}
            tabs={kinds.map(value => ({ label: value, value }))}
            selectedValue={visibleKind!}
            onSelect={setSelectedKind}
          />
        </View>
      )}
      <FlatList
        // The key scrolls back to the first card when the kind changes.
        key={visibleKind}
        horizontal
        showsHorizontalScrollIndicator={false}
        {...overScrollMode}
        data={
          hasTabs
            ? facilities.filter(({ facility_type }) => !facility_type || facility_type === visibleKind)
            : facilities
        }
        keyExtractor={({ id }) => String(id)}
        contentContainerStyle={{ gap: 8, paddingHorizontal: 16 }}
        renderItem={({ item }) => <FacilityCard facility={item} />}
      />
    </BlockFrame>
  );
}

function FacilityCard({ facility }: { facility: Facility }) {
  const { name, image, timing, address, distance, mobileLink } = facility;
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityRole={mobileLink ? 'link' : undefined}
      disabled={!mobileLink}
      onPress={() => openContentLink(mobileLink)}
      pressedOpacity={0.6}
      style={styles.card}
    >
      <Graphic
        source={fastly(image, { height: PICTURE_HEIGHT })}
        resizeMode="cover"
        style={styles.picture}
        {...renderAutomationIDs(ids.MIDDLE_BANNER_IMAGE)}
      />
      <Text numberOfLines={2} style={styles.name} {...renderAutomationIDs(ids.CLINIC_NAME)}>
        {name}
      </Text>
      {!!timing && <Text style={styles.detail}>{preventLineBreaks(timing)}</Text>}
      {!!address && (
        <Text style={styles.detail} {...renderAutomationIDs(ids.AREA)}>
          {address}
        </Text>
      )}
      {!!distance && <Text style={styles.distance}>{distance}</Text>}
    </Press>
  );
}

const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      width: PICTURE_HEIGHT + 16,
      gap: 6,
      padding: 8,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    picture: { width: '100%', height: PICTURE_HEIGHT, borderRadius: 8, backgroundColor: colors.neutral_100 },
    name: { ...typography.content_bold, minHeight: 40, color: text.text_heading },
    detail: { ...typography.footer_bold, color: text.text_body },
    distance: { ...typography.footer_bold, color: text.text_body },
  });
