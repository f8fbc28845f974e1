import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { capitalizeName } from '@/base/helpers/capitals';
import { formatDate } from '@/base/helpers/datesLibrary';
import { getExtension } from '@/base/helpers/fhir';
import { getEmiratesIdExpiryMessage } from '@/base/helpers/getEmiratesIdExpiryMessage';
import { getRelationshipName } from '@/base/helpers/relationships';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { ProfileStatusTag } from '../status/ProfileStatusTag';
import { legacyTextStyle } from './legacyTextStyle';
import { ProfilePicture } from './ProfilePicture';

interface Props {
  item: { resource: Patient };
  onDetailClick: () => void;
  onPressEdit: () => void;
  onPressRemove: () => void;
  accessible?: boolean;
}

/** A member of the family. */
export function MemberCard({ item, onDetailClick, onPressEdit, onPressRemove, accessible }: Props) {
  const t = useText();
  const styles = Styles(legacyTheme);
  const { name, birthDate, extension } = item.resource;
  const displayName = capitalizeName(name?.[0]?.text);
  const relation = getRelationshipName(getExtension(extension, 'relationShip'));
  const birthday = birthDate && formatDate(birthDate, DATE_FORMATTER.ddmmmmyyyy);
  const documentMessage = getEmiratesIdExpiryMessage(item.resource);
  return (
    <View style={styles.card} accessible={accessible}>
      <ProfileStatusTag status={getExtension(extension, 'status')} />
      <Press onPress={onDetailClick} style={styles.member} pressedOpacity={0.7}>
        <ProfilePicture patient={item.resource} size={55} />
        <View style={styles.texts}>
          <Text style={styles.name}>{displayName}</Text>
          <View style={styles.details}>
            {!!relation && <Text style={styles.detail}>{relation}</Text>}
            {!!relation && !!birthday && <View style={styles.dot} />}
            {!!birthday && <Text style={styles.detail}>{birthday}</Text>}
          </View>
        </View>
        <Graphic
          source={CommonImages.IC_RIGHT_INDICATOR}
          style={[styles.arrow, isRTL() && styles.mirrored]}
        />
      </Press>
      {!!documentMessage && <Text style={styles.message}>{documentMessage}</Text>}
      <View style={styles.actions}>
        <Press itemName={displayName} onPress={onPressEdit} style={styles.action} pressedOpacity={0.5}>
          <Text style={styles.edit}>{t('MemberCard.edit')}</Text>
        </Press>
        <View style={styles.between} />
        <Press itemName={displayName} onPress={onPressRemove} style={styles.action} pressedOpacity={0.5}>
          <Text style={styles.remove}>{t('MemberCard.remove')}</Text>
        </Press>
      </View>
    </View>
  );
}

const Styles = (theme: LegacyTheme) => {
  const { colors, fonts, fontSize } = theme;
  return StyleSheet.create({
    card: {
      width: '100%',
      overflow: 'hidden',
      borderWidth: 2,
      borderRadius: 10,
      borderColor: colors.line,
      backgroundColor: colors.white,
    },
    member: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, paddingEnd: 0 },
    texts: { flex: 1, gap: 4 },
    name: legacyTextStyle(theme, 'bold', 18, colors.tangaroa),
    details: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
    detail: legacyTextStyle(theme, 'semiBold', 14, colors.inputPlaceholderColor),
    dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.btnDisable },
    arrow: { width: 45, height: 24 },
    mirrored: { transform: [{ scaleX: -1 }] },
    message: {
      ...legacyTextStyle(theme, 'semiBold', 14, colors.errorColor),
      paddingVertical: 8,
      paddingHorizontal: 16,
      backgroundColor: colors.incompleteBg,
    },
    actions: { flexDirection: 'row', minHeight: 52, borderTopWidth: 1, borderColor: colors.line },
    action: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 8 },
    between: { width: 1, backgroundColor: colors.line },
    edit: { ...fonts.DAVuved.medium, ...fontSize.fontSize16, color: colors.darkBlue },
    remove: { ...fonts.DAVuved.semiBold, ...fontSize.fontSize16, color: colors.errorColor },
  });
};
