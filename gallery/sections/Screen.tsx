import { Text, View } from 'react-native';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { ContentBlocks, setContentBlocks } from '@/components/screen/ContentBlocks';
import { FocusAwareStatusBar } from '@/components/screen/FocusAwareStatusBar';
import { FocusAwareStatusBarV2 } from '@/components/screen/FocusAwareStatusBarV2';
import { PlaceholderViewWithBottomButton } from '@/components/screen/PlaceholderViewWithBottomButton';
import { DeferredContent } from '@/components/screen/DeferredContent';
import { PagedList } from '@/components/screen/PagedList';
import { SectionError } from '@/components/screen/SectionError';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { InFront } from '../InFront';
import { say } from '../samples';
import { Specimen } from '../Specimen';

const nothing = () => {};

setContentBlocks(async () => () => <Text>{say('Blocks of editors', 'أقسام المحررين')}</Text>);

export default function ScreenFrame() {
  const tokenized = useTokenizedTheme();
  const states = {
    loading: { isLoading: true },
    offline: { isLoading: false, error: { errorCode: 'NETWORK_ERR' } },
    failed: { isLoading: false, error: { errorCode: 500 } },
    read: { isLoading: false, data: [say('Blood test', 'فحص دم')] },
    empty: { isLoading: false, data: [] },
  };
  const items = [say('Blood test', 'فحص دم'), say('Vaccination', 'تطعيم')].map(id => ({ id }));
  const handlers = { readAgain: nothing, readMore: nothing };
  const pages = {
    loading: { isLoading: true },
    growing: { data: { items }, hasNextPage: true, isFetchingNextPage: true },
    'cut short': { data: { items }, hasNextPage: true, nextPageError: { errorCode: 500 } },
    empty: { data: { items: [] } },
  };
  const placeholder = {
    image: CommonImages.PLACEHOLDER_FAMILY,
    title: say('No appointments yet', 'لا توجد مواعيد بعد'),
    description: say('What you book will stand here.', 'ستظهر هنا المواعيد التي تحجزها.'),
  };
  return (
    <>
      {Object.entries(states).map(([name, read]) => (
        <Specimen key={name} name={`Screen ${name}`}>
          <View style={{ height: 560, borderWidth: 1, borderColor: tokenized.border.border_default }}>
            <Screen
              header={
                <HeaderWithIcons
                  headerTitle={say('Appointments', 'المواعيد')}
                  leftImage={CommonImages.ARROW_LEFT}
                />
              }
              footer={name === 'read' && <ThemedSubmitButton title={say('Book', 'احجز')} />}
            >
              <QueryBody
                query={{ ...read, readAgain: nothing } as never}
                isEmpty={(list: string[]) => list.length === 0}
                empty={<PlaceholderView {...placeholder} />}
              >
                {list => list.map(item => <Text key={item}>{item}</Text>)}
              </QueryBody>
            </Screen>
          </View>
        </Specimen>
      ))}
      {Object.entries(pages).map(([name, state]) => (
        <Specimen key={name} name={`PagedList ${name}`}>
          <View style={{ height: 320 }}>
            <PagedList
              pages={
                {
                  isLoading: false,
                  isFetchingNextPage: false,
                  hasNextPage: false,
                  ...handlers,
                  ...state,
                } as never
              }
              rowShapes={[{ width: '100%', height: 48 }]}
              empty={<PlaceholderView {...placeholder} />}
              renderItem={({ id }) => <Text>{id}</Text>}
            />
          </View>
        </Specimen>
      ))}
      <Specimen name="PlaceholderViewWithBottomButton">
        <View style={{ height: 560 }}>
          <PlaceholderViewWithBottomButton
            {...placeholder}
            buttonTitle={say('Call us', 'اتصل بنا')}
            buttonImage={CommonImages.NEW_CALL_ICON}
            onPressButton={nothing}
            bottomButtonText={say('Back to home', 'العودة إلى الرئيسية')}
            onPressBottomButton={nothing}
          />
        </View>
      </Specimen>
      <Specimen name="Section">
        <Section
          title={say('What is tested', 'ما يشمله الفحص')}
          note={say('3 tests', '3 فحوصات')}
          text={say('Your doctor gets the results.', 'يتلقى طبيبك النتائج.')}
          frame="padded"
        >
          <Text>{say('Blood test', 'فحص دم')}</Text>
        </Section>
      </Specimen>
      <Specimen name="PartUnread">
        <SectionError
          message={say('We couldn’t load the appointments of Sara.', 'تعذّر تحميل مواعيد سارة.')}
          onRetry={nothing}
        />
      </Specimen>
      <Specimen name="ContentBlocks">
        <ContentBlocks identifier="check-ups" />
      </Specimen>
      <Specimen name="Later">
        <DeferredContent>
          <Text>{say('What lies further down', 'ما يظهر في أسفل الصفحة')}</Text>
        </DeferredContent>
      </Specimen>
      <Specimen name="FocusAwareStatusBar">
        <View style={{ height: 60 }}>
          <InFront>
            <FocusAwareStatusBar
              barStyle="light-content"
              backgroundColor={tokenized.surface.surface_primary}
            />
          </InFront>
        </View>
      </Specimen>
      <Specimen name="FocusAwareStatusBarV2">
        <InFront>
          <FocusAwareStatusBarV2 barStyle="light-content" />
        </InFront>
      </Specimen>
      <Specimen name="PlaceholderView">
        <PlaceholderView {...placeholder} enableButton buttonTitle={say('Book now', 'احجز الآن')} />
      </Specimen>
    </>
  );
}
