/**
 * Holds the handwritten skin care and hair care ranges as text that the catalogue reads row by row
 * on import. Headings open a category, and each product row goes to the heading last read, so the
 * order of rows is the structure. A heading drops open categories of its own level and below: "#
 * Hair care" after "### Hands and feet" closes the whole skin care branch and starts a new one.
 * Icons stand on the two top headings and pass down, while the third column of a "###" heading
 * gives the form of the packs.
 */
export const beauty = `
# Skin care | العناية بالبشرة | sparkles
## Face | الوجه
### Cleansers | منظفات الوجه | pump | soap صابون
Lumeyra | Gentle foaming cleanser | غسول رغوي لطيف | 150 ml 52, 400 ml 98 | Cleans without drying the skin | ينظف البشرة دون أن يجففها | best
Lumeyra | Micellar water | ماء ميسيلار | 250 ml 45, 500 ml 72 | Takes off make-up in one step | يزيل المكياج بخطوة واحدة | as:bottle
Derhana | Clarifying gel wash | جل منقٍّ للوجه | 200 ml 64 | For oily skin with blemishes | للبشرة الدهنية المعرّضة للحبوب | -25 trend
### Moisturisers | مرطبات الوجه | pot
Lumeyra | Hyaluronic day cream | كريم نهاري بالهيالورونيك | 50 ml 89 | Holds water in the skin all day | يحفظ ترطيب البشرة طوال اليوم | trend
Lumeyra | Rich night cream | كريم ليلي غني | 50 ml 99 | Soft skin by the morning | بشرة ناعمة عند الصباح
Derhana | Light gel cream | كريم جل خفيف | 40 ml 69 | Moisture that doesn’t shine | ترطيب بلا لمعان | new
Lumeyra | Eye cream | كريم محيط العين | 15 ml 79 | For eyes that have slept too little | لعينين لم تناما كفاية | -15
### Serums | سيروم الوجه | dropper
Lumeyra | Vitamin C serum | سيروم فيتامين ج | 15 ml 79, 30 ml 129 | For an even, bright tone | لبشرة موحّدة ومشرقة | best -20
Lumeyra | Niacinamide serum | سيروم النياسيناميد | 30 ml 95 | Refines pores and calms redness | يقلل المسام ويهدّئ الاحمرار
Derhana | Retinol night serum | سيروم الريتينول الليلي | 30 ml 139 | Smooths fine lines, night by night | ينعّم الخطوط الدقيقة ليلة بعد ليلة | low
## Sun | الوقاية من الشمس
### Sun care for the face | واقي شمس للوجه | tube | sunscreen sunblock suncream كريم
Sandovi | Face fluid SPF 50+ | سائل واقٍ للوجه بعامل حماية 50+ | 50 ml 75 | Light as water, made for the Gulf | خفيف كالماء، لشمس الخليج | best essential trend
Sandovi | Tinted fluid SPF 50+ | سائل واقٍ ملوّن بعامل حماية 50+ | 50 ml 82 | Protects and evens out the tone | يحمي البشرة ويوحّد لونها | new
Sandovi | Lip balm SPF 30 | مرطب شفاه بعامل حماية 30 | 5 g 18 | Lips burn too | الشفاه تحترق أيضًا | bundle
### Sun care for the body | واقي شمس للجسم | spray | sunscreen sunblock suncream كريم
Sandovi | Sun spray SPF 50 | بخاخ واقٍ من الشمس بعامل حماية 50 | 200 ml 95 | Dries at once and stays on in water | يجف فورًا ويثبت في الماء | bundle
Sandovi | Children’s sun milk SPF 50+ | حليب واقٍ للأطفال بعامل حماية 50+ | 100 ml 69, 200 ml 109 | For tender skin at the pool | للبشرة الحساسة عند المسبح | as:bottle
Sandovi | After-sun aloe gel | جل الصبار لما بعد الشمس | 150 ml 39 | Cools skin that has had too much sun | يبرّد البشرة بعد الشمس | as:tube -30
## Body | الجسم
### Body lotions | لوشن الجسم | pump
Derhana | Urea lotion 10% | لوشن اليوريا 10% | 200 ml 58, 400 ml 95 | For very dry, rough skin | للبشرة الخشنة الجافة جدًا
Mawj | Almond body milk | حليب اللوز للجسم | 250 ml 32, 500 ml 49 | Soft skin after the shower | بشرة ناعمة بعد الاستحمام | bundle
Mawj | Shower gel, sea salt | جل استحمام بملح البحر | 250 ml 18, 500 ml 29 | Wakes up tired skin | ينعش البشرة المتعبة | as:bottle
Pellio Basics | Body lotion | لوشن للجسم | 400 ml 22 | Plain care for every day | عناية بسيطة لكل يوم
### Hands and feet | اليدان والقدمان | tube
Derhana | Hand cream | كريم اليدين | 50 ml 19, 75 ml 26 | For hands that are washed often | لليدين كثيرتي الغسل | bundle
Derhana | Repairing foot cream | كريم مرمّم للقدمين | 100 ml 42 | For cracked heels | لتشققات الكعبين
# Hair care | العناية بالشعر | scissors
## Washing | غسل الشعر
### Shampoos | الشامبو | bottle
Harireen | Argan shampoo | شامبو الأرغان | 250 ml 36, 400 ml 52 | For dry, tired hair | للشعر الجاف المرهق | best
Harireen | Anti-dandruff shampoo | شامبو ضد القشرة | 200 ml 44 | Calms an itchy scalp | يهدّئ حكة فروة الرأس
Harireen | Mild shampoo for every day | شامبو لطيف لكل يوم | 400 ml 39 | Gentle enough for the whole family | لطيف على شعر العائلة كلها
Pellio Basics | Family shampoo | شامبو العائلة | 500 ml 19 | One bottle for everybody | عبوة واحدة للجميع | bundle
### Conditioners | البلسم | tube
Harireen | Argan conditioner | بلسم الأرغان | 200 ml 38 | Hair that combs by itself | لشعر سهل التمشيط
## Treatments | العلاجات
### Oils and masks | الزيوت والأقنعة | pot
Harireen | Repair mask with keratin | قناع الكيراتين المرمّم | 300 ml 68 | Ten minutes for damaged hair | عشر دقائق للشعر المتضرر | -20
Rihan Botanics | Rosemary hair oil | زيت إكليل الجبل للشعر | 50 ml 34, 100 ml 55 | Shine for ends and lengths | لمعان لأطراف الشعر وطوله | trend as:dropper
### Thinning hair | تساقط الشعر | dropper | loss fall صلع
Harireen | Scalp serum with caffeine | سيروم الكافيين لفروة الرأس | 60 ml 119 | For hair that is getting thinner | للشعر الذي بدأ يخف | low
`;
