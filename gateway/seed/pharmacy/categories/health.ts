/**
 * Lists dental and eye care, then devices, first aid and supports, as two top categories. It is
 * the last text the catalogue reads, so its ids depend on all the others. Other code refers to
 * such ids directly: the catalogue puts the contact lenses into 622 and the test products into
 * 721. Contact lenses is the second group of the second branch, hence the ending 22, and Plasters
 * and bandages is the first group of the second branch, hence 21. The leading 6 and 7 hold while
 * five top categories come before.
 */
export const health = `
# Teeth and eyes | الأسنان والعيون | smile
## Teeth | الأسنان
### Toothpaste | معجون الأسنان | tube
Miswara | Miswak toothpaste | معجون أسنان بالسواك | 75 ml 14, 100 ml 18 | The old twig in a new tube | السواك في أنبوب جديد | best bundle
Miswara | Toothpaste for sensitive teeth | معجون للأسنان الحساسة | 75 ml 24 | Ice cream without a sting | مثلجات بلا وخز | -25
Miswara | Children’s toothpaste | معجون أسنان للأطفال | 50 ml 13 | Mild strawberry, with fluoride | فراولة خفيفة مع الفلورايد
Pellio Basics | Mint toothpaste | معجون أسنان بالنعناع | 100 ml 8 | Clean teeth, no fuss | أسنان نظيفة بلا تكلّف | bundle
### Brushes and floss | الفرش والخيط | brush
Miswara | Soft toothbrush | فرشاة أسنان ناعمة | 1 pieces 12, 3 pieces 29 | Kind to gums | لطيفة على اللثة
Miswara | Electric toothbrush | فرشاة أسنان كهربائية | - 199 | Cleans by itself for two minutes | تنظف وحدها لدقيقتين | -30 trend
Miswara | Toothbrush for children | فرشاة أسنان للأطفال | 1 pieces 10, 2 pieces 17 | A small head for small mouths | رأس صغير لفم صغير
### Mouthwash | غسول الفم | bottle
Miswara | Mint mouthwash | غسول الفم بالنعناع | 250 ml 19, 500 ml 31 | Fresh, without alcohol | منعش وبلا كحول
## Eyes | العيون
### Eye drops | قطرات العين | dropper
Okulia | Drops for dry eyes | قطرة للعين الجافة | 10 ml 32, 15 ml 44 | Tears for long days at a screen | دموع لأيام الشاشات الطويلة | best essential
Okulia | Drops for itchy eyes | قطرة لحكة العين | 10 ml 38 | When dust and pollen bite | عندما يزعجك الغبار وحبوب اللقاح
Okulia | Night gel for dry eyes | جل ليلي للعين الجافة | 10 g 42 | Works while the eyes rest | يعمل أثناء راحة العينين | as:tube new
### Contact lenses | العدسات اللاصقة | bottle
Okulia | Lens solution | محلول العدسات | 100 ml 25, 360 ml 59 | Cleans, rinses and keeps them | ينظف العدسات ويحفظها | bundle
# Devices and first aid | الأجهزة والإسعافات | activity
## Measuring | القياس
### Blood pressure monitors | أجهزة ضغط الدم | monitor | machine bp
Tibbex | Upper arm blood pressure monitor | جهاز ضغط للذراع | - 189 | Large digits, and room for two people | أرقام كبيرة وذاكرة لشخصين | best -20
Tibbex | Wrist blood pressure monitor | جهاز ضغط للمعصم | - 129 | For the road | رفيقك في السفر
### Thermometers | موازين الحرارة | thermometer
Tibbex | Digital thermometer | ميزان حرارة رقمي | - 29 | A reading in ten seconds | قراءة خلال عشر ثوانٍ | essential
Tibbex | Flexible thermometer for children | ميزان حرارة مرن للأطفال | - 35 | Soft tip, quick answer | طرف مرن ونتيجة سريعة | new
Tibbex | Ear thermometer | ميزان حرارة للأذن | - 149 | One second, and the child sleeps on | ثانية واحدة والطفل نائم | -20 as:monitor
### Blood sugar | سكر الدم | monitor | glucometers machine
Glucoren | Blood sugar meter | جهاز قياس السكر | - 99 | A small drop is enough | تكفيه قطرة صغيرة
Glucoren | Test strips | شرائح الفحص | 50 strips 75, 100 strips 139 | For the Glucoren meter | لجهاز غلوكورين | bundle as:carton
Glucoren | Lancets | إبر الوخز | 100 pieces 25 | Thin, and hardly felt | رفيعة ولا تكاد تشعر بها | as:carton
## First aid | الإسعافات الأولية
### Plasters and bandages | اللصقات والضمادات | carton | bandaids لصقة جروح
Dammada | Waterproof plasters | لصقات جروح مقاومة للماء | 20 pieces 12, 40 pieces 20 | Stay on in the pool | تثبت في المسبح | essential
Dammada | Elastic bandage | رباط ضاغط | 1 pieces 14, 3 pieces 36 | For a twisted ankle | لالتواء الكاحل
Dammada | Gauze pads | شاش معقّم | 10 pieces 8, 50 pieces 29 | Sterile, each in its own bag | معقّمة، كل قطعة في كيس
Dammada | First aid kit for the car | حقيبة إسعافات للسيارة | - 89 | Forty things that you hope not to need | أربعون قطعة نتمنى ألا تحتاجها | trend
### Wounds and burns | الجروح والحروق | spray
Dammada | Antiseptic spray | بخاخ مطهّر | 50 ml 23, 100 ml 38 | Cleans a wound without burning | يطهّر الجرح بلا حرقة | essential
Dammada | Burn gel | جل الحروق | 50 g 34 | Cools small burns from the kitchen | يبرّد حروق المطبخ الصغيرة | as:tube
### Clean hands | نظافة اليدين | pump | sanitizers gel soap صابون
Mawj | Hand sanitiser | معقّم اليدين | 100 ml 9, 500 ml 27 | Clean hands anywhere | يدان نظيفتان في كل مكان | bundle
Mawj | Hand wash, orange blossom | صابون يدين بزهر البرتقال | 300 ml 16, 500 ml 22 | Foams well, rinses fast | رغوة وفيرة وشطف سريع
## Supports | الدعامات
### Knee and back | الركبة والظهر | brace | braces ألم وجع
Khutwa | Knee support | دعامة الركبة | S 69, M 69, L 69 | Holds the knee on stairs and on runs | تسند الركبة على الدرج وفي الجري | low
Khutwa | Back support | دعامة الظهر | M 119, L 119 | For long days of standing and lifting | لأيام الوقوف والحمل الطويلة
Khutwa | Ankle support | دعامة الكاحل | S 49, M 49, L 49 | A firm step after a sprain | خطوة ثابتة بعد الالتواء
Khutwa | Wrist support | دعامة المعصم | S 45, M 45, L 45 | Rest for hands that type | راحة لليدين بعد الكتابة | -20
`;
