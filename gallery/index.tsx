import { registerRootComponent } from 'expo';
import { lazy, Suspense, useEffect, useReducer, useState, type ComponentType } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Provider } from 'react-redux';
import { AppProviders } from '@/app/start/AppProviders';
import { startStore } from '@/app/start/store';
import { startLanguages } from '@/app/start/languages';
import { featureTexts } from '@/app/start/texts/features';
import { updateLocaleCheck } from '@/base/texts/language';
import { loadTexts } from '@/base/texts/rooms';
import { loadFonts } from '@/base/theme/fonts';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { backButton } from '@/platform/backButton';
import { launchScreen } from '@/platform/launchScreen';
import { sections } from './sections';

const store = startStore();
startLanguages();
// As the navigation does, before any window opens.
backButton.on(() => false);

// The address says what to show: ?page=Buttons&language=ar&country=SA
const asked = new URLSearchParams(location.search);
const language = asked.get('language') ?? 'en';
const country = asked.get('country') ?? 'AE';
const open = (change: Record<string, string>) => {
  for (const [name, value] of Object.entries(change)) asked.set(name, value);
  location.search = asked.toString();
};

const pages = Object.fromEntries(
  Object.entries(sections).map(([name, load]) => [name, lazy(load) as ComponentType]),
);

function Choice({ names, chosen, field }: { names: string[]; chosen: string; field: string }) {
  const { text, typography } = useTokenizedTheme();
  return (
    <View style={styles.choice}>
      {names.map(name => (
        <Pressable key={name} accessibilityRole="button" onPress={() => open({ [field]: name })}>
          <Text
            style={[
              typography.content_bold,
              { color: name === chosen ? text.text_highlight_primary : text.text_body },
            ]}
          >
            {name}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

async function prepareTexts() {
  await updateLocaleCheck(language, false);
  // Some components have words in common with the checkouts.
  await loadTexts([featureTexts['base/texts/payment']!]);
}

function Gallery() {
  const [isReady, setIsReady] = useState(false);
  const [times, begin] = useReducer((count: number) => count + 1, 0);
  // The gallery's test begins the page anew, since reading all scripts again takes longest.
  useEffect(() => window.addEventListener('begin', begin), []);
  useEffect(() => {
    // On a busy machine the fonts come later.
    void Promise.allSettled([loadFonts(language), prepareTexts()]).then(() => {
      launchScreen.end();
      setIsReady(true);
    });
  }, []);
  if (!isReady) return null;

  const page = asked.get('page') ?? Object.keys(pages)[0] ?? '';
  const Page = pages[page];
  return (
    <Provider store={store as never}>
      <AppProviders language={language} country={country}>
        <View style={styles.head}>
          <Choice names={['en', 'ar']} chosen={language} field="language" />
          <Choice names={['AE', 'SA']} chosen={country} field="country" />
          <Choice names={Object.keys(pages)} chosen={page} field="page" />
        </View>
        <ScrollView contentContainerStyle={styles.page} testID="gallery">
          <Suspense>{Page && <Page key={times} />}</Suspense>
        </ScrollView>
      </AppProviders>
    </Provider>
  );
}

const styles = StyleSheet.create({
  head: { padding: 16, paddingBottom: 0, gap: 8 },
  choice: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  page: { padding: 16 },
});

registerRootComponent(Gallery);
