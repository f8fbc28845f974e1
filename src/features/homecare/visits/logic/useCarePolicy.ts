import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { getConfigValueByLang } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { appConfigSelector } from '@/server/configuration/appConfig';

/** Identifies the entry of the configuration by its description, since its name isn't unique. */
const POLICY = 'Homecare FAQ';

/** The cancellation policy, if there is one. */
export function useCarePolicy() {
  const t = useText();
  const { navigate } = useNavigation();
  const entry = useSelector(appConfigSelector)?.find(({ description }) => description === POLICY);
  const uri: string = getConfigValueByLang(entry);
  if (!uri) return undefined;
  return {
    title: t('CareVisit.policy'),
    open: () => navigate('PrivacyPolicy', { title: t('MyShoppingList.Homecare'), uri }),
  };
}
