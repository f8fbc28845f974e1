import { HeaderView } from '@/components/headers/HeaderView';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { NameInitialsProfile } from '@/components/headers/NameInitialsProfile';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { Titletext } from '@/components/headers/Titletext';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
import { View } from 'react-native';
import { Opener } from '../Opener';
import { say } from '../samples';
import { Specimen } from '../Specimen';

const nothing = () => {};

export default function Headers() {
  const title = say('My appointments', 'مواعيدي');
  const help = say('Help', 'مساعدة');
  const back = { leftImage: CommonImages.ARROW_LEFT, leftImageOnClick: nothing };
  const patient = {
    resourceType: 'Patient',
    name: [{ text: say('Sara Al Mansoori', 'سارة المنصوري') }],
    extension: [{ url: 'nameInitials', valueString: say('SA', 'س م') }],
  } as const;
  return (
    <>
      {Object.entries({ 'older look': legacyTheme, Orbisk: undefined }).map(([look, theme]) => (
        <Specimen key={look} name={`HeaderWithIcons ${look}`}>
          <HeaderWithIcons theme={theme} headerTitle={title} />
          <HeaderWithIcons
            theme={theme}
            {...back}
            headerTitle={title}
            rightImage1={CommonImages.NEW_HELP_ICON}
            rightImage1OnClick={nothing}
            rightText={help}
            rightTextOnClick={nothing}
          />
          <HeaderWithIcons
            theme={theme}
            {...back}
            headerTitle={say('Pellio Clinic, Jumeirah', 'عيادة بيليو، جميرا')}
            headerDescription={say('3.2 km away', 'على بعد 3.2 كم')}
            rightImage1={CommonImages.STAR_SELECTED}
            rightImage1Label={say('Favourite', 'المفضلة')}
            rightImage1OnClick={nothing}
            rightImage2={CommonImages.ICON_SHARE}
            rightImage2OnClick={nothing}
            unreadNotificationCount={42}
          />
          <HeaderWithIcons
            theme={theme}
            {...back}
            leftImage={CommonImages.CLOSE}
            headerTitle={say(
              'Specialised centre for women, children and rehabilitation',
              'المركز التخصصي للنساء والأطفال وإعادة التأهيل',
            )}
            nameInitials="AM"
            nameInitialsInRight
            showBottomSeprator={false}
          />
        </Specimen>
      ))}
      <Specimen name="HeaderView">
        <HeaderView title={say('Our clinics', 'عياداتنا')} />
        <HeaderView title={say('Our clinics', 'عياداتنا')} viewAll />
        <HeaderView
          title={say(
            'Check-ups for women, men and children near you',
            'فحوصات للنساء والرجال والأطفال بالقرب منك',
          )}
          viewAll
        />
      </Specimen>
      <Specimen name="WithIconsContainer">
        <WithIconsContainer
          title={say('Breathing exercise', 'تمرين التنفس')}
          handleNavigation={nothing}
          enableHelpSection
        />
        <WithIconsContainer
          title={title}
          hideBackIcon
          hideSeparatorLine
          rightIcon={CommonImages.ICON_SHARE}
          rightIconLabel={say('Share', 'مشاركة')}
        />
      </Specimen>
      <Opener name="HelpPopup">
        {(isOpen, close) => <HelpPopup visible={isOpen} onClose={close} supportNumber="80012345" />}
      </Opener>
      <Specimen name="NameInitialsProfile">
        <View style={{ flexDirection: 'row', gap: 12 }}>
          <NameInitialsProfile nameInitials={say('SA', 'س م')} />
          <NameInitialsProfile nameInitials="AMKM" clickable={nothing} />
          <NameInitialsProfile
            nameInitials="W"
            customContainer={{ width: 32, height: 32, borderRadius: 16 }}
          />
        </View>
      </Specimen>
      <Specimen name="RenderProfileDetails">
        <RenderProfileDetails
          label={say('Patient', 'المريض')}
          selectedProfile={{ resource: patient as never }}
          onPress={nothing}
        />
      </Specimen>
      <Specimen name="Titletext">
        <View style={{ flexDirection: 'row' }}>
          <Titletext title={say('Date of birth', 'تاريخ الميلاد')} text={say('9 March 1987', '9 مارس 1987')} />
          <Titletext title={say('Nationality', 'الجنسية')} text={say('Emirati', 'إماراتية')} />
        </View>
      </Specimen>
    </>
  );
}
