import { View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
import { HeaderView } from '@/components/headers/HeaderView';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { NameInitialsProfile } from '@/components/headers/NameInitialsProfile';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { Titletext } from '@/components/headers/Titletext';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Example } from '../Example';
import { OpenableExample } from '../OpenableExample';
import { sampleText } from '../samples';

const noop = () => {};

export default function Headers() {
  const title = sampleText('My appointments', 'مواعيدي');
  const help = sampleText('Help', 'مساعدة');
  const back = { leftImage: CommonImages.ARROW_LEFT, leftImageOnClick: noop };
  const patient = {
    resourceType: 'Patient',
    name: [{ text: sampleText('Sara Al Mansoori', 'سارة المنصوري') }],
    extension: [{ url: 'nameInitials', valueString: sampleText('SA', 'س م') }],
  } as const;
  return (
    <>
      {Object.entries({ 'older look': legacyTheme, Orbisk: undefined }).map(([look, theme]) => (
        <Example key={look} name={`HeaderWithIcons ${look}`}>
          <HeaderWithIcons theme={theme} headerTitle={title} />
          <HeaderWithIcons
            theme={theme}
            {...back}
            headerTitle={title}
            rightImage1={CommonImages.NEW_HELP_ICON}
            rightImage1OnClick={noop}
            rightText={help}
            rightTextOnClick={noop}
          />
          <HeaderWithIcons
            theme={theme}
            {...back}
            headerTitle={sampleText('Pellio Clinic, Jumeirah', 'عيادة بيليو، جميرا')}
            headerDescription={sampleText('3.2 km away', 'على بعد 3.2 كم')}
            rightImage1={CommonImages.STAR_SELECTED}
            rightImage1Label={sampleText('Favourite', 'المفضلة')}
            rightImage1OnClick={noop}
            rightImage2={CommonImages.ICON_SHARE}
            rightImage2OnClick={noop}
            unreadNotificationCount={42}
          />
          <HeaderWithIcons
            theme={theme}
            {...back}
            leftImage={CommonImages.CLOSE}
            headerTitle={sampleText(
              'Specialised centre for women, children and rehabilitation',
              'المركز التخصصي للنساء والأطفال وإعادة التأهيل',
            )}
            nameInitials="AM"
            nameInitialsInRight
            showBottomSeprator={false}
          />
        </Example>
      ))}
      <Example name="HeaderView">
        <HeaderView title={sampleText('Our clinics', 'عياداتنا')} />
        <HeaderView title={sampleText('Our clinics', 'عياداتنا')} viewAll />
        <HeaderView
          title={sampleText(
            'Check-ups for women, men and children near you',
            'فحوصات للنساء والرجال والأطفال بالقرب منك',
          )}
          viewAll
        />
      </Example>
      <Example name="WithIconsContainer">
        <WithIconsContainer
          title={sampleText('Breathing exercise', 'تمرين التنفس')}
          handleNavigation={noop}
          enableHelpSection
        />
        <WithIconsContainer
          title={title}
          hideBackIcon
          hideSeparatorLine
          rightIcon={CommonImages.ICON_SHARE}
          rightIconLabel={sampleText('Share', 'مشاركة')}
        />
      </Example>
      <OpenableExample name="HelpPopup">
        {(isOpen, close) => <HelpPopup visible={isOpen} onClose={close} supportNumber="80012345" />}
      </OpenableExample>
      <Example name="NameInitialsProfile">
        <View style={{ flexDirection: 'row', gap: 12 }}>
          <NameInitialsProfile nameInitials={sampleText('SA', 'س م')} />
          <NameInitialsProfile nameInitials="AMKM" clickable={noop} />
          <NameInitialsProfile
            nameInitials="W"
            customContainer={{ width: 32, height: 32, borderRadius: 16 }}
          />
        </View>
      </Example>
      <Example name="RenderProfileDetails">
        <RenderProfileDetails
          label={sampleText('Patient', 'المريض')}
          selectedProfile={{ resource: patient as never }}
          onPress={noop}
        />
      </Example>
      <Example name="Titletext">
        <View style={{ flexDirection: 'row' }}>
          <Titletext
            title={sampleText('Date of birth', 'تاريخ الميلاد')}
            text={sampleText('9 March 1987', '9 مارس 1987')}
          />
          <Titletext title={sampleText('Nationality', 'الجنسية')} text={sampleText('Emirati', 'إماراتية')} />
        </View>
      </Example>
    </>
  );
}
