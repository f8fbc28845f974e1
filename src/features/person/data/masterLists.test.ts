import { showTexts } from '@/base/texts/text';
import { nationalityItems } from './masterLists';

test.each([undefined, null, ''])('a nationality whose Arabic name is %j has its English name', ar => {
  showTexts('ar', {});
  const body = [{ alphaCode2: 'SS', en: 'South Sudan', ar: ar as string }];
  expect(nationalityItems({ body })[0]!.label).toBe('South Sudan');
});
