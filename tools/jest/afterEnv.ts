import { featureTexts } from '@/app/start/texts/features';
import en from '@/app/start/texts/made/en';
import { showTexts } from '@/base/texts/text';
import { loadTexts } from '@/base/texts/textBundles';

showTexts('en', en);
beforeAll(() => loadTexts(Object.values(featureTexts)));
