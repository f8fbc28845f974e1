import en from '@/app/start/texts/made/en';
import { featureTexts } from '@/app/start/texts/features';
import { loadTexts } from '@/base/texts/textBundles';
import { showTexts } from '@/base/texts/text';

showTexts('en', en);
beforeAll(() => loadTexts(Object.values(featureTexts)));
