/*
 * Wraps HeaderWithIcons with a back arrow and, for a family, the name of the patient whose data is
 * shown. The account and the patient come from the store, so the name follows a change of the
 * active profile, unless the page is about the account holder. The name is inside SensitiveView
 * because it is personal data.
 */
import type { ComponentProps } from 'react';
import { Text } from 'react-native';
import { useSelector } from 'react-redux';
import { capitalizeName } from '@/base/helpers/capitals';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolder, activeProfile, signedInAccount } from '@/base/store/patient';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

/**
 * These props are spread after the defaults, so a page's leftImageOnClick replaces goBackOrHome.
 * An explicit undefined would replace it too.
 */
interface Props extends Pick<
  ComponentProps<typeof HeaderWithIcons>,
  'headerTitle' | 'leftImageOnClick' | 'rightImage1' | 'rightImage1Label' | 'rightImage1OnClick'
> {
  /** The page is about the account holder, whichever family member is active. */
  isForAccountHolder?: boolean;
}

/** The header of a page with health data. If there is a family, it shows whose data it is. */
export function HealthHeader({ isForAccountHolder = false, ...props }: Props) {
  const { text, typography } = useTokenizedTheme();
  // An account with a single profile shows no name, as there is nobody to confuse it with.
  const isFamily = useSelector(signedInAccount).userProfileList.length > 1;
  const patient = useSelector(isForAccountHolder ? accountHolder : activeProfile);
  const getFamilyMemberName = useFamilyMemberName();
  return (
    <HeaderWithIcons
      leftImage={CommonImages.ARROW_LEFT}
      leftImageOnClick={goBackOrHome}
      headerDescriptionComponent={
        isFamily && (
          <SensitiveView>
            <Text numberOfLines={2} style={[typography.footer_medium, { color: text.text_body }]}>
              {getFamilyMemberName({ id: patient?.id, name: capitalizeName(patient?.name?.[0]?.text) })}
            </Text>
          </SensitiveView>
        )
      }
      {...props}
    />
  );
}
