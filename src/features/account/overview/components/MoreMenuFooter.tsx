/*
 * Renders the end of the menu: the licence number if the configuration has one, the app version
 * with its build number, and the links to social networks. The version reacts to a long press only
 * if the row comes with an action.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getDataFromConfig } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { device } from '@/platform/device';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { RowProps } from './rowProps';
import { SocialLinks } from './SocialLinks';

/**
 * The licence, the version and the social networks. In test builds, a long press on the version opens the request log.
 */
export function MoreMenuFooter({ onPress }: RowProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Any falsy result becomes undefined, so that the optional access to `value` below covers a
  // missing licence.
  const licence = getDataFromConfig(useSelector(appConfigSelector), 'license_number') || undefined;
  // The version mixes letters, digits and a dash, whose order could change within right-to-left
  // text, so its direction is fixed.
  const version = (
    <LeftToRight fills>
      <Text style={styles.line}>{`V ${device.version} - ${device.buildNumber}`}</Text>
    </LeftToRight>
  );
  // The presence of `onPress` is the only switch for the long press. An ordinary tap does nothing
  // in either case.
  return (
    <View style={styles.footer}>
      {!!licence?.value && (
        <Text style={styles.line}>{t('Menu.txtLicenseNumber', { number: licence.value })}</Text>
      )}
      {onPress ? (
        <Press
          onLongPress={onPress}
          {...renderAutomationIDs(ZekoAutomationIds.MORE_MENU_AUTOMATION.NETWORK_LOGGER_DETAILS_BUTTON)}
        >
          {version}
        </Press>
      ) : (
        version
      )}
      <SocialLinks />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    footer: { alignItems: 'center', gap: 8, padding: 24 },
    line: { ...typography.footer_medium, color: text.text_placeholder, textAlign: 'center' },
  });
