/*
 * Renders the parts a screen is built from, each in the states it can be in. Two tables of made-up
 * query results drive the larger examples: one is mapped to whole screens with a QueryBody, the
 * other to paged lists. No data is fetched; the objects imitate the fields of a query, and their
 * refetch and paging handlers do nothing. Loading the module also registers a loader for
 * ContentBlocks, which the example further down relies on.
 */
import { Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { ContentBlocks, setContentBlocks } from '@/components/screen/ContentBlocks';
import { DeferredContent } from '@/components/screen/DeferredContent';
import { FocusAwareStatusBar } from '@/components/screen/FocusAwareStatusBar';
import { FocusAwareStatusBarV2 } from '@/components/screen/FocusAwareStatusBarV2';
import { PagedList } from '@/components/screen/PagedList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { PlaceholderViewWithBottomButton } from '@/components/screen/PlaceholderViewWithBottomButton';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { SectionError } from '@/components/screen/SectionError';
import { Example } from '../Example';
import { FocusedScreen } from '../FocusedScreen';
import { sampleText } from '../samples';

/**
 * One shared handler for whatever needs a callback but should have no effect on this page.
 */
const noop = () => {};

// Runs when the module is evaluated, hence before ScreenFrame can render ContentBlocks. The
// argument is an async loader that resolves to a component, not to an element, which explains the
// two arrows. Because `sampleText` is called inside the inner function, the text is picked at
// render time and not at registration.
setContentBlocks(async () => () => <Text>{sampleText('Blocks of editors', 'أقسام المحررين')}</Text>);

export default function ScreenFrame() {
  const tokenized = useTokenizedTheme();
  // Each key serves as the React key and as the end of the example's name. `read` is also compared
  // by name when the footer is built, so renaming it would drop the button from that screen. Here
  // `data` is the list itself: `read` has length 1 and gets its items rendered, while `empty` has
  // length 0, for which `isEmpty` returns true. The `as never` cast where the query is passed
  // turns off type checking, so a misspelt or absent field goes unnoticed by the compiler.
  const states = {
    loading: { isFetching: true },
    offline: { isFetching: false, error: { errorCode: 'NETWORK_ERR' } },
    failed: { isFetching: false, error: { errorCode: 500 } },
    read: { isFetching: false, data: [sampleText('Blood test', 'فحص دم')] },
    empty: { isFetching: false, data: [] },
  };
  // The readable text is used as the id, and `renderItem` prints that id, so the rows need no
  // further field.
  const items = [sampleText('Blood test', 'فحص دم'), sampleText('Vaccination', 'تطعيم')].map(id => ({ id }));
  const handlers = { refetch: noop, fetchNextPage: noop };
  // Only what differs from an idle list is given here. The query is put together as false flags
  // first, then the handlers, then the entry, and later spreads win: `growing` ends up with
  // `isFetching` false from the defaults but `hasNextPage` and `isFetchingNextPage` true.
  // Spreading the entry first would let the defaults overwrite its flags. Unlike in `states`,
  // `data` is an object holding `items`.
  const pages = {
    loading: { isFetching: true },
    growing: { data: { items }, hasNextPage: true, isFetchingNextPage: true },
    'cut short': { data: { items }, hasNextPage: true, nextPageError: { errorCode: 500 } },
    empty: { data: { items: [] } },
  };
  // Shared by the empty screen body, the empty list and both placeholder examples. It holds just
  // picture and texts; buttons and their handlers are added by the examples that want them.
  const placeholder = {
    image: CommonImages.PLACEHOLDER_FAMILY,
    title: sampleText('No appointments yet', 'لا توجد مواعيد بعد'),
    description: sampleText('What you book will stand here.', 'ستظهر هنا المواعيد التي تحجزها.'),
  };
  // The fixed heights, 560 for a screen and 320 for a list, bound each frame, so that several can
  // stand one below the other on a single page.
  return (
    <>
      {Object.entries(states).map(([name, state]) => (
        <Example key={name} name={`Screen ${name}`}>
          <View style={{ height: 560, borderWidth: 1, borderColor: tokenized.border.border_default }}>
            <Screen
              header={
                <HeaderWithIcons
                  headerTitle={sampleText('Appointments', 'المواعيد')}
                  leftImage={CommonImages.ARROW_LEFT}
                />
              }
              footer={name === 'read' && <ThemedSubmitButton title={sampleText('Book', 'احجز')} />}
            >
              <QueryBody
                query={{ ...state, refetch: noop } as never}
                isEmpty={(list: string[]) => list.length === 0}
                empty={<PlaceholderView {...placeholder} />}
              >
                {list => list.map(item => <Text key={item}>{item}</Text>)}
              </QueryBody>
            </Screen>
          </View>
        </Example>
      ))}
      {Object.entries(pages).map(([name, state]) => (
        <Example key={name} name={`PagedList ${name}`}>
          <View style={{ height: 320 }}>
            <PagedList
              query={
                {
                  isFetching: false,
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
        </Example>
      ))}
      <Example name="PlaceholderViewWithBottomButton">
        <View style={{ height: 560 }}>
          <PlaceholderViewWithBottomButton
            {...placeholder}
            buttonTitle={sampleText('Call us', 'اتصل بنا')}
            buttonImage={CommonImages.NEW_CALL_ICON}
            onPressButton={noop}
            bottomButtonText={sampleText('Back to home', 'العودة إلى الرئيسية')}
            onPressBottomButton={noop}
          />
        </View>
      </Example>
      <Example name="Section">
        <Section
          title={sampleText('What is tested', 'ما يشمله الفحص')}
          note={sampleText('3 tests', '3 فحوصات')}
          text={sampleText('Your doctor gets the results.', 'يتلقى طبيبك النتائج.')}
          frame="padded"
        >
          <Text>{sampleText('Blood test', 'فحص دم')}</Text>
        </Section>
      </Example>
      <Example name="SectionError">
        <SectionError
          message={sampleText('We couldn’t load the appointments of Sara.', 'تعذّر تحميل مواعيد سارة.')}
          onRetry={noop}
        />
      </Example>
      <Example name="ContentBlocks">
        <ContentBlocks identifier="check-ups" />
      </Example>
      <Example name="DeferredContent">
        <DeferredContent>
          <Text>{sampleText('What lies further down', 'ما يظهر في أسفل الصفحة')}</Text>
        </DeferredContent>
      </Example>
      <Example name="FocusAwareStatusBar">
        <View style={{ height: 60 }}>
          <FocusedScreen>
            <FocusAwareStatusBar
              barStyle="light-content"
              backgroundColor={tokenized.surface.surface_primary}
            />
          </FocusedScreen>
        </View>
      </Example>
      <Example name="FocusAwareStatusBarV2">
        <FocusedScreen>
          <FocusAwareStatusBarV2 barStyle="light-content" />
        </FocusedScreen>
      </Example>
      <Example name="PlaceholderView">
        <PlaceholderView {...placeholder} enableButton buttonTitle={sampleText('Book now', 'احجز الآن')} />
      </Example>
    </>
  );
}
