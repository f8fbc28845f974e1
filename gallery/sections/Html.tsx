import { legacyTheme } from '@/base/theme/legacy';
import { useCustomTheme } from '@/base/theme/orbisk';
import { RenderHTML } from '@/components/html/RenderHTML';
import { Example } from '../Example';
import { sampleText } from '../samples';

export default function Html() {
  const header = sampleText('Introduction', 'نبذة');
  const text = sampleText(
    '<p>Dr. Haddad has treated <b>hearts of all ages</b> since 2010. <a href="https://pellio.example">Read more</a></p><ul><li>Fellow of the Royal College</li><li>Board certified in the Emirates and in Saudi Arabia, with a special interest in prevention</li></ul><ol><li>Cardiology</li><li>Internal medicine</li></ol>',
    '<p>تعالج الدكتورة حداد <b>القلوب في كل الأعمار</b> منذ عام 2010. <a href="https://pellio.example">اقرأ المزيد</a></p><ul><li>زميلة الكلية الملكية</li><li>حاصلة على البورد في الإمارات والسعودية، مع اهتمام خاص بالوقاية من أمراض القلب</li></ul><ol><li>أمراض القلب</li><li>الطب الباطني</li></ol>',
  );
  return (
    <>
      <Example name="RenderHTML">
        <RenderHTML theme={legacyTheme} text={text} header={header} isInformation isDarkMode />
      </Example>
      <Example name="RenderHTML in rows">
        <RenderHTML text={text} isRenderNode theme={useCustomTheme()} />
        <RenderHTML text={text} isRenderNode header={header} />
      </Example>
      <Example name="RenderHTML, long text in two lines">
        <RenderHTML text={text} numberOfLines={2} />
      </Example>
      <Example name="RenderHTML with a picture">
        <RenderHTML
          isRenderNode
          text={`<p><img src="${location.origin}/favicon.ico" alt="${sampleText('Our sign', 'شعارنا')}" width="48" height="48"></p>`}
        />
      </Example>
      <Example name="RenderHTML without a text">
        <RenderHTML theme={legacyTheme} />
      </Example>
    </>
  );
}
