import en from '@/App/start/texts/en';
import { showTexts } from '@/common/texts/text';

showTexts('en', en);
