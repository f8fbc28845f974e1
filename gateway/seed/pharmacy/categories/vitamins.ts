/**
 * Holds the shelves and products of the vitamins section as a text table in English and Arabic.
 * Lines with one to three # signs are headings, nested by the number of signs, and the lines below
 * a ### heading are its products. A product line starts with the brand; the rest has the column
 * order that toProducts in rows.ts reads. So "60 capsules 35, 120 capsules 59" with the marks
 * "best trend -20" stands for two products at 35 and 59, both reduced by 20 percent and in two
 * collections. A | inside a text would shift the columns after it.
 */
export const vitamins = `
# Vitamins | الفيتامينات | leaf
## For every day | لكل يوم
### Vitamin D | فيتامين د | jar
Omvita | Vitamin D3 1000 IU | فيتامين د3 1000 وحدة | 60 capsules 35, 120 capsules 59 | For bones and teeth, and for all who see little sun | للعظام والأسنان ولمن لا يتعرض كثيرًا للشمس | best trend -20
Omvita | Vitamin D drops for babies | نقط فيتامين د للرضّع | 15 ml 38 | For healthy bones from the first weeks on | لعظام سليمة منذ الأسابيع الأولى | as:dropper
Pellio Basics | Vitamin D3 1000 IU | فيتامين د3 1000 وحدة | 60 capsules 24 | The sunshine vitamin at a small price | فيتامين الشمس بسعر بسيط | bundle
### Multivitamins | الفيتامينات المتعددة | jar
Omvita | Multivitamin for women | فيتامينات متعددة للنساء | 30 tablets 42, 90 tablets 99 | With iron and folic acid | مع الحديد وحمض الفوليك | trend
Omvita | Multivitamin for men | فيتامينات متعددة للرجال | 30 tablets 42, 90 tablets 99 | With zinc and selenium | مع الزنك والسيلينيوم
Barakid | Chewable vitamins, berry | فيتامينات للمضغ بطعم التوت | 60 tablets 48 | For children who eat like birds | للأطفال قليلي الأكل | new
Pellio Basics | Multivitamin | فيتامينات متعددة | 60 tablets 29 | One a day for grown-ups | واحدة في اليوم للكبار
### Minerals | المعادن | jar
Omvita | Magnesium 300 mg | مغنيسيوم 300 ملغ | 30 tablets 27, 60 tablets 45 | Helps tired muscles to relax | يساعد العضلات المتعبة على الاسترخاء | best
Omvita | Iron with vitamin C | حديد مع فيتامين ج | 30 capsules 33 | For the tiredness of too little iron | للتعب الناتج عن نقص الحديد
Omvita | Zinc 15 mg | زنك 15 ملغ | 60 tablets 29 | For skin, hair and defences | للبشرة والشعر والمناعة | low
Omvita | Omega 3 fish oil | زيت السمك أوميغا 3 | 60 capsules 65, 120 capsules 115 | For heart and mind | للقلب والذهن | trend -15
## With a goal | لهدف محدد
### Sleep | النوم | carton | insomnia أرق
Rihan Botanics | Chamomile and melissa tea | شاي البابونج والمليسة | 20 sachets 19, 40 sachets 33 | A warm cup before bed | كوب دافئ قبل النوم
Rihan Botanics | Lavender pillow mist | رذاذ اللافندر للوسادة | 75 ml 45 | A calm scent for the bedroom | رائحة هادئة لغرفة النوم | new as:spray
### Sport | الرياضة | tub
Tamrin | Whey protein, chocolate | بروتين مصل اللبن بالشوكولاتة | 900 g 169, 2000 g 329 | 24 g of protein in a glass | 24 غ من البروتين في الكوب | best -15
Tamrin | Whey protein, vanilla | بروتين مصل اللبن بالفانيليا | 900 g 169, 2000 g 329 | 24 g of protein in a glass | 24 غ من البروتين في الكوب
Tamrin | Creatine powder | مسحوق الكرياتين | 300 g 89 | For short, hard efforts | للجهد القصير الشديد | out
Tamrin | Electrolyte tablets, lime | أقراص أملاح فوّارة بالليمون | 20 tablets 35 | For long training in the heat | للتمرين الطويل في الحر | trend as:jar
Tamrin | Protein bars, date and nut | ألواح بروتين بالتمر والمكسرات | 1 pieces 9, 12 pieces 96 | For the way home from training | لطريق العودة من التمرين | new as:carton
### Immunity | المناعة | jar
Omvita | Vitamin C 1000 mg | فيتامين ج 1000 ملغ | 20 tablets 22, 40 tablets 39 | A fizzy glass for your defences | كوب فوّار لمناعتك | best essential bundle
Rihan Botanics | Black seed oil capsules | كبسولات زيت الحبة السوداء | 60 capsules 49 | Cold-pressed, as grandmother took it | معصور على البارد كما عرفته جداتنا
Pellio Basics | Vitamin C 1000 mg | فيتامين ج 1000 ملغ | 20 tablets 14 | A fizzy glass at a small price | كوب فوّار بسعر بسيط
`;
