/*
 * Starts the gallery as an app of its own, which shows one page of components at a time. The store
 * and the languages start as the module loads, then `Gallery` waits for fonts and texts before it
 * renders anything. The URL holds the whole choice of page, language and country, and a new choice
 * reloads the window. So these values never change while the gallery runs.
 */
import { registerRootComponent } from 'expo';
import { lazy, Suspense, useEffect, useReducer, useState, type ComponentType } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Provider } from 'react-redux';
import { AppProviders } from '@/app/start/AppProviders';
import { startLanguages } from '@/app/start/languages';
import { startStore } from '@/app/start/store';
import { featureTexts } from '@/app/start/texts/features';
import { updateLocaleCheck } from '@/base/texts/language';
import { loadTexts } from '@/base/texts/textBundles';
import { loadFonts } from '@/base/theme/fonts';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { backButton } from '@/platform/backButton';
import { launchScreen } from '@/platform/launchScreen';
import { sections } from './sections';

const store = startStore();
startLanguages();
// The navigation of the app does the same before a window opens.
backButton.on(() => false);

// The URL says what to show: ?page=Buttons&language=ar&country=SA
const query = new URLSearchParams(location.search);
const language = query.get('language') ?? 'en';
const country = query.get('country') ?? 'AE';
/**
 * Other parameters stay as they are: on ?page=Buttons, choosing Arabic leads to
 * ?page=Buttons&language=ar. Assigning `location.search` loads the document again, which is how
 * the constants above get their new values.
 */
const open = (change: Record<string, string>) => {
  for (const [name, value] of Object.entries(change)) query.set(name, value);
  location.search = query.toString();
};

/**
 * The lazy components are made once, outside of `Gallery`. Made during a render, each would be a
 * new type to React, which would mount the page again and lose its state.
 */
const pages = Object.fromEntries(
  Object.entries(sections).map(([name, load]) => [name, lazy(load) as ComponentType]),
);

/**
 * A row of links for one parameter of the URL: `field` is its name, and the names shown are also
 * its values.
 */
function Choice({ names, selected, field }: { names: string[]; selected: string; field: string }) {
  const { text, typography } = useTokenizedTheme();
  return (
    <View style={styles.choice}>
      {names.map(name => (
        <Pressable key={name} accessibilityRole="button" onPress={() => open({ [field]: name })}>
          <Text
            style={[
              typography.content_bold,
              { color: name === selected ? text.text_highlight_primary : text.text_body },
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
  // Some components use texts of the checkout.
  await loadTexts([featureTexts['base/texts/payment']!]);
}

function Gallery() {
  const [isReady, setIsReady] = useState(false);
  // The count is the key of the page shown below. A new key makes React drop that page with all
  // its state and mount it afresh, so an opened dialog is closed again.
  const [resetCount, reset] = useReducer((count: number) => count + 1, 0);
  // The gallery's test resets the page with this event, since loading all scripts again would take longest.
  useEffect(() => window.addEventListener('begin', reset), []);
  // `allSettled` also continues when the fonts or the texts fail to load, so the gallery still
  // opens then instead of staying blank.
  useEffect(() => {
    // The fonts can load later than the texts.
    void Promise.allSettled([loadFonts(language), prepareTexts()]).then(() => {
      launchScreen.end();
      setIsReady(true);
    });
  }, []);
  if (!isReady) return null;

  // Without a page in the URL, the first section opens. For an unknown name `Page` is undefined:
  // the choices still appear, with nothing below them.
  const page = query.get('page') ?? Object.keys(pages)[0] ?? '';
  const Page = pages[page];
  return (
    <Provider store={store as never}>
      <AppProviders language={language} country={country}>
        <View style={styles.head}>
          <Choice names={['en', 'ar']} selected={language} field="language" />
          <Choice names={['AE', 'SA']} selected={country} field="country" />
          <Choice names={Object.keys(pages)} selected={page} field="page" />
        </View>
        <ScrollView contentContainerStyle={styles.page} testID="gallery">
          <Suspense>{Page && <Page key={resetCount} />}</Suspense>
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
