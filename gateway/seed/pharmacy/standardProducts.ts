/**
 * The usual products of many brands, by the id of their category.
 *
 * "English | Arabic | size price, size price | purpose in English | in Arabic | marks | variants". Each variant,
 * "en=ar", is a separate product.
 */
export const standardProducts = `
111 Naproxen 250 mg | نابروكسين 250 ملغ | 20 tablets 15, 30 tablets 21 | For pain that lasts the whole day | للألم الذي يدوم طوال اليوم
111 Fizzy pain tablets | أقراص فوّارة للألم | 12 tablets 11, 24 tablets 19 | Work fast and taste of fruit | مفعول سريع وطعم فاكهة | | lemon=بالليمون, orange=بالبرتقال
112 Cooling patches for children | لصقات مبرّدة للأطفال | 4 patches 14, 8 patches 24 | Cool a hot forehead for hours | تبرّد الجبين الساخن لساعات | as:pouch
113 Diclofenac gel 1% | جل ديكلوفيناك 1% | 50 g 19, 100 g 32 | For sore backs and knees | لآلام الظهر والركبتين
113 Balm for muscles | بلسم للعضلات | 50 g 15 | Rubbed in after a long day | يُدلّك به بعد يوم طويل | as:pot | mint=بالنعناع, camphor=بالكافور
121 Throat spray | بخاخ للحلق | 20 ml 17, 30 ml 24 | A quick help for a raw throat | راحة سريعة للحلق الملتهب | | honey=بالعسل, mint=بالنعناع
122 Fexofenadine 120 mg | فيكسوفينادين 120 ملغ | 15 tablets 24, 30 tablets 42 | Against pollen and dust, without making tired | للغبار وحبوب اللقاح دون نعاس
123 Herbal cough drops | أقراص أعشاب للسعال | 20 tablets 12, 40 tablets 21 | Calm the urge to cough | تخفف الرغبة في السعال | as:carton | sage=بالميرمية, ginger=بالزنجبيل
131 Antacid to drink | شراب مضاد للحموضة | 200 ml 18 | Coats a burning stomach | يغلّف المعدة ويهدّئ الحرقة | as:bottle | mint=بالنعناع, aniseed=باليانسون
132 Fibre powder | مسحوق الألياف | 150 g 28, 300 g 49 | Helps a slow gut along | يساعد الأمعاء الكسولة | as:tub | plain=بلا نكهة, apple=بالتفاح
132 Drink powder against thirst | مسحوق لتعويض السوائل | 5 sachets 9, 10 sachets 16 | For heat, travel and upset stomachs | للحر والسفر واضطراب المعدة | | lemon=بالليمون, berry=بالتوت
141 Losartan 50 mg | لوسارتان 50 ملغ | 30 tablets 36 | For high blood pressure | لارتفاع ضغط الدم | rx
142 Sitagliptin 50 mg | سيتاغلبتين 50 ملغ | 28 tablets 118 | Lowers blood sugar after meals | يخفض سكر الدم بعد الوجبات | rx
143 Cefuroxime 250 mg | سيفوروكسيم 250 ملغ | 10 tablets 42 | For infections by bacteria | للالتهابات البكتيرية | rx
211 Vitamin D3 spray | بخاخ فيتامين د3 | 20 ml 32 | Two sprays a day under the tongue | بختان يوميًا تحت اللسان | as:spray | mint=بالنعناع, plain=بلا نكهة
211 Vitamin D3 with K2 | فيتامين د3 مع ك2 | 30 capsules 39, 60 capsules 68 | Brings calcium to the bones | يوصل الكالسيوم إلى العظام
212 Vitamin gummies | حلوى الفيتامينات | 30 pieces 29, 60 pieces 48 | Soft, and without sugar | طرية وبلا سكر | | berry=بالتوت, orange=بالبرتقال
213 Calcium | كالسيوم | 30 tablets 24, 60 tablets 39 | For bones at every age | للعظام في كل الأعمار
213 Selenium and zinc | سيلينيوم وزنك | 60 capsules 37 | For hair, nails and defences | للشعر والأظافر والمناعة
221 Evening tea | شاي المساء | 20 sachets 17, 40 sachets 29 | A quiet end to the day | نهاية هادئة لليوم | | valerian=بالناردين, lavender=بالخزامى, lime blossom=بزهر الزيزفون
222 Protein powder | مسحوق البروتين | 500 g 95, 900 g 159 | For muscles after training | للعضلات بعد التمرين | | cocoa=بالكاكاو, dates=بالتمر, coffee=بالقهوة, strawberry=بالفراولة
222 Energy gel | جل الطاقة | 40 g 9 | For the last kilometres | للكيلومترات الأخيرة | as:pouch | lemon=بالليمون, cola=بالكولا
223 Elderberry syrup | شراب البلسان | 100 ml 29, 200 ml 48 | For the season of colds | لموسم نزلات البرد | as:bottle
223 Propolis drops | نقط صمغ النحل | 30 ml 34 | What bees keep their house clean with | ما يحمي به النحل خليته | as:dropper
223 Collagen powder | مسحوق الكولاجين | 150 g 75, 300 g 129 | Stirred into coffee or juice | يُذاب في القهوة أو العصير | as:tub | vanilla=بالفانيليا, unflavoured=بلا نكهة
311 Face wash | غسول للوجه | 100 ml 34, 200 ml 56 | Clean skin without tightness | بشرة نظيفة بلا شد | | for dry skin=للبشرة الجافة, for oily skin=للبشرة الدهنية, for sensitive skin=للبشرة الحساسة
312 Face cream | كريم للوجه | 30 ml 49, 50 ml 72 | Moisture from morning to evening | ترطيب من الصباح إلى المساء | | for dry skin=للبشرة الجافة, for oily skin=للبشرة الدهنية, for sensitive skin=للبشرة الحساسة
313 Face serum | سيروم للوجه | 30 ml 88 | A few drops before the cream | بضع قطرات قبل الكريم | | with peptides=بالببتيدات, with azelaic acid=بحمض الأزيليك, with ceramides=بالسيراميد
321 Mineral sun cream SPF 50 | واقٍ معدني من الشمس بعامل حماية 50 | 50 ml 69 | Lies on the skin and not in it | يبقى على سطح البشرة | | untinted=بلا لون, light tint=بلون فاتح, medium tint=بلون متوسط
322 Sun lotion | لوشن الوقاية من الشمس | 150 ml 59, 250 ml 85 | For shoulders, backs and feet | للكتفين والظهر والقدمين | as:bottle | SPF 30=بعامل حماية 30, SPF 50=بعامل حماية 50
331 Body butter | زبدة الجسم | 200 ml 39, 400 ml 65 | Rich care after the shower | عناية غنية بعد الاستحمام | as:pot | shea=بالشيا, rose=بالورد, oud=بالعود
331 Shower oil | زيت الاستحمام | 250 ml 42 | Washes and cares in one | ينظف ويرطب معًا | as:bottle | almond=باللوز, orange blossom=بزهر البرتقال
332 Hand balm | بلسم لليدين | 50 ml 17, 100 ml 27 | For the pocket and the desk | للجيب والمكتب | | unscented=بلا عطر, jasmine=بالياسمين
411 Shampoo | شامبو | 250 ml 29, 500 ml 48 | Clean hair that stays soft | شعر نظيف وناعم | | for dry hair=للشعر الجاف, for oily hair=للشعر الدهني, for curls=للشعر المجعد, for coloured hair=للشعر المصبوغ
412 Conditioner | بلسم للشعر | 200 ml 31, 400 ml 49 | Combs through at once | تمشيط سهل من أول مرة | | for dry hair=للشعر الجاف, for curls=للشعر المجعد, for coloured hair=للشعر المصبوغ
421 Hair oil | زيت للشعر | 50 ml 33, 100 ml 52 | A spoonful before washing | ملعقة قبل غسل الشعر | as:dropper | argan=بالأرغان, coconut=بجوز الهند, castor=بالخروع
421 Hair mask | قناع للشعر | 250 ml 45 | A quarter of an hour a week | ربع ساعة في الأسبوع | | honey=بالعسل, keratin=بالكيراتين
422 Tonic for the scalp | تونيك لفروة الرأس | 100 ml 64 | Wakes up tired roots | ينشّط الجذور المتعبة
511 Night nappies | حفاضات ليلية | 30 nappies 39, 60 nappies 69 | Dry until the morning | جفاف حتى الصباح | | size 3=مقاس 3, size 4=مقاس 4, size 5=مقاس 5
512 Baby lotion | لوشن للأطفال | 200 ml 27, 400 ml 44 | Light, and quickly taken up | خفيف وسريع الامتصاص | | unscented=بلا عطر, chamomile=بالبابونج
512 Bath foam for children | رغوة استحمام للأطفال | 300 ml 24 | Makes the bath the best hour | تجعل الاستحمام أجمل ساعة | as:bottle | apple=بالتفاح, peach=بالخوخ
521 Wide-neck bottle | رضّاعة بعنق واسع | 150 ml 35, 250 ml 41 | Easy to fill in the dark | سهلة التعبئة في الظلام
522 Fruit purée | فاكهة مهروسة | 120 g 7 | Nothing but fruit | فاكهة ولا شيء غيرها | as:pouch | apple=بالتفاح, banana=بالموز, mango=بالمانجو, pear=بالكمثرى
531 Omega 3 for pregnancy | أوميغا 3 للحمل | 30 capsules 45, 60 capsules 79 | For the child’s eyes and brain | لعيني الطفل ودماغه
532 Nursing pads | وسادات للرضاعة | 30 pieces 19, 60 pieces 33 | Thin, soft and dry | رقيقة وناعمة وجافة | as:pouch
611 Toothpaste | معجون أسنان | 75 ml 13, 100 ml 17 | Fresh from morning to lunch | انتعاش من الصباح إلى الظهر | | clove=بالقرنفل, fennel=بالشمر, charcoal=بالفحم, sea salt=بملح البحر
612 Dental floss | خيط الأسنان | 1 pieces 11, 3 pieces 28 | Goes where no brush goes | يصل إلى حيث لا تصل الفرشاة | as:carton | mint=بالنعناع, unflavoured=بلا نكهة
612 Brushes for between the teeth | فرش ما بين الأسنان | 8 pieces 19 | For bridges, braces and gaps | للجسور والتقويم والفراغات
612 Toothbrush | فرشاة أسنان | 1 pieces 11, 3 pieces 27 | A new one every three months | فرشاة جديدة كل ثلاثة أشهر | | soft=ناعمة, medium=متوسطة
613 Mouth rinse | مضمضة للفم | 250 ml 18, 500 ml 29 | Mild, without alcohol | لطيفة وبلا كحول | | green tea=بالشاي الأخضر, cinnamon=بالقرفة, clove=بالقرنفل
621 Eye drops with hyaluronic acid | قطرة عين بحمض الهيالورونيك | 10 ml 39, 15 ml 52 | For eyes behind lenses and screens | لمستخدمي العدسات والشاشات
622 Case for lenses | علبة عدسات | 1 pieces 9 | Left and right, never mixed up | يمين ويسار بلا خلط | as:carton
711 Blood pressure monitor that speaks | جهاز ضغط ناطق | - 209 | Reads the result aloud | يقرأ النتيجة بصوت مسموع
713 Glucose tablets | أقراص الغلوكوز | 10 tablets 8, 50 tablets 29 | For the moment when sugar is low | عند انخفاض السكر | as:carton | orange=بالبرتقال, lemon=بالليمون
721 Fabric plasters | لصقات جروح قماشية | 20 pieces 11, 40 pieces 18 | Bend with every finger | تنثني مع كل إصبع
721 Plasters for blisters | لصقات لبثور القدم | 5 pieces 19, 10 pieces 33 | For new shoes | لراحة القدم في الأحذية الجديدة
721 Tape for muscles | شريط لاصق للعضلات | 1 pieces 22, 3 pieces 57 | Holds without holding back | يسند دون أن يعيق الحركة | | blue=أزرق, black=أسود, beige=بيج
722 Wound gel | جل للجروح | 30 g 29 | Keeps a graze moist, so that it heals | يرطّب الخدوش لتلتئم | as:tube
723 Hand wipes | مناديل لليدين | 20 wipes 8, 60 wipes 19 | Where there is no tap | حيث لا يوجد ماء | as:pouch | aloe=بالصبار, lemon=بالليمون
731 Elbow support | دعامة المرفق | S 49, M 49, L 49 | For rackets and for hammers | لآلام المرفق من الرياضة والعمل
731 Belt for an upright back | حزام لاستقامة الظهر | M 99, L 99 | A gentle reminder to sit up | تذكير لطيف بالجلوس المعتدل`;
