/**
 * Supplies the mother and baby range as one top category with three branches: baby care, feeding
 * and products for mothers. The catalogue takes it in after beauty and before health, so its top
 * id depends on how many "#" headings the earlier texts contain. Branches are numbered in order,
 * which makes Nappies end in 11 and Pregnancy in 31. A second "#" heading here would move the ids
 * of the health categories that follow.
 */
export const family = `
# Mother and baby | الأم والطفل | baby
## Baby care | العناية بالطفل
### Nappies | الحفاضات | pouch | diapers حفايظ حفاظات
Barakid | Nappies, size 2 | حفاضات مقاس 2 | 40 nappies 42, 80 nappies 75 | For 3 to 6 kg, dry through the night | من 3 إلى 6 كغ، جفاف طوال الليل | bundle
Barakid | Nappies, size 3 | حفاضات مقاس 3 | 36 nappies 42, 72 nappies 75 | For 5 to 9 kg, soft around the legs | من 5 إلى 9 كغ، ناعمة حول الساقين | best bundle
Barakid | Nappies, size 4 | حفاضات مقاس 4 | 32 nappies 42, 64 nappies 75 | For 8 to 14 kg, made for crawling | من 8 إلى 14 كغ، للطفل الذي يحبو | bundle
Barakid | Nappies, size 5 | حفاضات مقاس 5 | 28 nappies 42, 56 nappies 75 | For 11 to 18 kg, made for running | من 11 إلى 18 كغ، للطفل الذي يركض | bundle
Pellio Basics | Nappies, size 3 | حفاضات مقاس 3 | 72 nappies 52 | Dry, soft and plain | جافة وناعمة وبسيطة
### Bath and skin | الاستحمام والبشرة | pump
Barakid | Head-to-toe wash | غسول للجسم والشعر | 250 ml 29, 500 ml 46 | No tears, no perfume | بلا دموع وبلا عطر | best
Barakid | Nappy cream with zinc | كريم الزنك للحفاض | 50 g 22, 100 g 36 | Protects a sore bottom | يحمي البشرة من التهاب الحفاض | essential as:tube
Barakid | Water wipes | مناديل مبللة بالماء | 60 wipes 13, 180 wipes 33 | 99% water for new skin | 99% ماء لبشرة المولود | essential bundle as:pouch
Barakid | Almond baby oil | زيت اللوز للأطفال | 100 ml 24, 200 ml 38 | For a massage after the bath | لتدليك بعد الاستحمام | as:bottle
## Feeding | التغذية
### Baby bottles | الرضّاعات | feeder
Barakid | Anti-colic bottle | رضّاعة ضد المغص | 150 ml 39, 250 ml 45 | Lets the air out, not in | تمنع دخول الهواء مع الحليب
Barakid | Glass bottle | رضّاعة زجاجية | 240 ml 55 | Easy to boil, made to last | سهلة التعقيم وتدوم طويلًا | low
### First food | الطعام الأول | carton
Barakid | Rice cereal | حبوب الأرز | 200 g 21 | A first spoon from six months on | أول ملعقة من الشهر السادس
Barakid | Oat and date cereal | حبوب الشوفان والتمر | 200 g 24 | Sweet by dates alone | حلاوتها من التمر وحده | new
## For mothers | للأمهات
### Pregnancy | الحمل | jar
Sidrela | Folic acid 400 µg | حمض الفوليك 400 مكغ | 90 tablets 26 | Before and during a pregnancy | قبل الحمل وأثناءه | essential
Sidrela | Vitamins for pregnancy | فيتامينات الحمل | 30 capsules 64, 60 capsules 115 | With iodine, iron and omega 3 | مع اليود والحديد وأوميغا 3 | -15
Sidrela | Pregnancy test | اختبار الحمل | 1 pieces 15, 2 pieces 25 | Clear in three minutes | نتيجة واضحة خلال ثلاث دقائق | as:carton
### After the birth | بعد الولادة | tube
Sidrela | Nipple balm with lanolin | بلسم اللانولين للحلمات | 30 g 49 | Soothes, and needn’t be washed off | يلطّف ولا يحتاج إلى غسل
Sidrela | Stretch mark oil | زيت علامات التمدد | 100 ml 72 | For skin that has done a lot | لبشرة بذلت الكثير | trend as:bottle
`;
