/*
 * Shows badges, profile status tags, the share icon and the time bar with fixed sample values. The
 * plain badges and the status tags are generated from the badge type map and the status constants,
 * so an entry added to either appears here without a change. The remaining examples pick out
 * single variants by hand: pictures, long text, custom text, no shadow. There is no state, and the
 * share callbacks are empty.
 */
import { View } from 'react-native';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { CommonImages } from '@/base/pictures/commonImages';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Badge } from '@/components/status/Badge';
import { BadgeTypes, type BadgeTypeName } from '@/components/status/badgeTypes';
import { CardBadge } from '@/components/status/CardBadge';
import { ProfileStatusTag } from '@/components/status/ProfileStatusTag';
import { ShareIcon } from '@/components/status/ShareIcon';
import { TimeLeftBar } from '@/components/status/TimeLeftBar';
import { Example } from '../Example';
import { sampleText } from '../samples';

/**
 * `as const` keeps `'row'` and `'wrap'` as literal types. Without it they would widen to string,
 * which the style type of View does not accept.
 */
const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;
/**
 * Gives the CardBadge and ShareIcon examples a height of their own, independent of how their
 * content is positioned.
 */
const corner = { height: 60 };

export default function Status() {
  const { text, typography } = useTokenizedTheme();
  // The badge types are derived from the current theme, so they are computed during render and not
  // at module level. `Object.keys` returns plain strings, which is why each name is cast to
  // `BadgeTypeName` before the lookup.
  const types = BadgeTypes(useCustomTheme());
  const home = sampleText('Home', 'المنزل');
  // The status values also act as React keys and therefore have to be distinct. The 570 seconds
  // given to TimeLeftBar are 9 minutes and 30 seconds.
  return (
    <>
      <Example name="Badge">
        <View style={row}>
          {Object.keys(types).map(name => (
            <Badge key={name} text={home} type={types[name as BadgeTypeName]} />
          ))}
        </View>
      </Example>
      <Example name="Badge with pictures">
        <Badge
          text={home}
          type={types.GREEN_SUBTLE}
          leftImage={CommonImages.ICON_ATTACHMENT}
          rightImage={CommonImages.CLOSE}
        />
      </Example>
      <Example name="Badge, long text">
        <Badge
          text={sampleText(
            'Third gate on the left, behind the pharmacy, second floor',
            'البوابة الثالثة على اليسار، خلف الصيدلية، الطابق الثاني',
          )}
          type={types.BLUE_SOLID}
          leftImage={CommonImages.ICON_ATTACHMENT}
        />
      </Example>
      <Example name="ProfileStatusTag">
        <View style={row}>
          {Object.values(USER_PROFILE_STATUS).map(status => (
            <ProfileStatusTag key={status} status={status} />
          ))}
        </View>
      </Example>
      <Example name="CardBadge">
        <View style={corner}>
          <CardBadge />
        </View>
      </Example>
      <Example name="CardBadge with a text of its own">
        <View style={corner}>
          <CardBadge
            customText={sampleText('New', 'جديد')}
            customTextStyle={{ ...typography.footer_bold, color: text.button_action }}
          />
        </View>
      </Example>
      <Example name="ShareIcon">
        <View style={corner}>
          <ShareIcon onShare={() => {}} />
        </View>
      </Example>
      <Example name="ShareIcon without a shadow">
        <View style={corner}>
          <ShareIcon onShare={() => {}} showShadow={false} />
        </View>
      </Example>
      <Example name="TimeLeftBar">
        <TimeLeftBar seconds={570} />
      </Example>
    </>
  );
}
