import type * as Module from './preventLineBreaks';
import type * as Texts from './text';

// The test setup replaces this module with one that adds no invisible characters, so load the real one.
jest.resetModules();
jest.unmock('./preventLineBreaks');
const { preventLineBreaks } = jest.requireActual<typeof Module>('./preventLineBreaks');
const { getLocalizedText, showTexts } = jest.requireActual<typeof Texts>('./text');

/** Writes the marks as braces around each part, a no-break space as "_", and a wide one as "~". */
const describeMarks = (text: string) =>
  text
    .replace(/\u200f\u2066|\u2067/g, '{')
    .replaceAll('\u2069', '}')
    .replaceAll('\u00a0', '_')
    .replaceAll('\u2003', '~');

it.each([
  // One language.
  'Paracetamol 500_mg, 24_tablets',
  'AED_1,309, as before',
  'باراسيتامول 500_ملغ 3_مرات لمدة 5-7_أيام',
  // Without marks, these look like "5 mg, Methotrexate 2" and "000 IU, Vitamin D 50".
  '{Methotrexate 2,5_mg} أسبوعيًا',
  '{Vitamin D 50,000_IU} أسبوعيًا',
  // The number belongs to the name, unless the name has its strength already, or the next word is always counted.
  '{Concor_5} حبة',
  '{Concor 5_mg}~2_حبة',
  '{Vitamin B6}~2_حبة',
  '{Symbicort_160/4.5} بخة',
  '{Panadol}~3_مرات',
  '{Eltroxin}~50_ميكروغرام',
  '{Actrapid}: 6_فطور - 8_غداء - 6_عشاء',
  '{Apidra}~6_فطور 8_غداء',
  '{Januvia_100} مرة واحدة',
  '{Panadol 500_mg 1 ×_3} بعد الأكل',
  '{Amaryl 2_mg+Glucophage_1000} بعد الفطور',
  '{Eltroxin_50} يوم و 100_يوم',
  '{HR}~188/د',
  '{Symbicort_80}/بخة',
  // If several doses each have their time, each is beside it. Otherwise, this looks like 10 units in the morning.
  '{Mixtard}~20_صباحا 10_مساء',
  '{Novorapid}: 8_قبل الفطور، 10_قبل الغداء',
  '{Concor}~{5_mg} صباحا {2.5_mg} مساء',
  '{Nexium 40_mg} قبل الفطور، موعدك 9_صباحا',
  '{NovoMix_30} قبل الفطور 24، قبل العشاء 18',
  '{Mixtard_30} صباحا 24_مساء 12',
  '{Mixtard_30} صباحا 24_مساء 12_يوميا',
  '{Novorapid}~8_فطور 10_غدا 8_عشا (3_أقلام)',
  '{Clinic_3} غدا 5_مساء',
  '{Mixtard}~20_صباحا 10_مساء 5_أيام',
  '{Aspirin 81_mg}, {Lantus}~{20_units} صباحا {10_units} مساء',
  '{Novomix 30: 16_units} صباحا و{12_units} مساء',
  '1- {Mixtard}~20_صباحا 10_مساء 2- {Concor_5} صباحا',
  // Numbers that touch a word or a sign.
  '{Lantus}:20وحدة',
  '{Brufen 400_mg}/3_مرات-7_أيام',
  '{Brufen 400_mg}~3× يوميا',
  '{Panadol500mg}3مرات',
  '{Concor 5_mg}-1/2_حبة',
  '{Ventolin}:1 - 2_بخة',
  '{Omega-3} حبوب',
  '{Nexcare 3M Tape}~2_قطعة',
  '{B12}حقنة',
  '{2_in_1} شامبو',
  'شقة12~{Marina Tower}',
  'كوفيد-19~{PCR}',
  'أوميغا-3~{1000_mg}',
  'بنادول-{500_mg}',
  'اليمنى-2.50',
  // Without marks around "500", the unit stays between the numbers. Otherwise, this looks like "3,500 mg".
  'خذ 500_{mg},3_مرات',
  '500_{mg Adol},{Brufen_400}~3_مرات',
  // Insulin by blood sugar: the units aren't a part of the range.
  'السكر 201-250~4_وحدات',
  '{Actrapid}~150-200: 2_وحدات، 201-250: 4_وحدات',
  // Without the wide space, this looks like "3 500 mg".
  'خذ {500_mg}~3_مرات',
  'خذ {٥٠٠_mg}~٣_مرات',
  'خذ  {500_mg}~ 3  مرات',
  'بروفين 400~3_مرات',
  'فيتامين د {50_000} وحدة، {1½} حبة',
  'خذ {1_tablet} -~3_مرات',
  'اليوم 1~{500_mg}',
  'أسبوع 1: {40_mg}\nأسبوع 2: {20_mg}',
  'شقة 12~{Marina Tower}',
  'الموعد {12_May_2026} الساعة {4:30_PM}',
  '{Dr. Sara}~5_مايو، {Nivea}~25_درهم، {Reception}~9:00_ص',
  // Signs and brackets.
  '{Panadol 500_mg (2_tabs)}~3_مرات',
  '(حبة {Panadol 500_mg}) عند اللزوم',
  '{Panadol} ({500_mg} حبة)',
  '{Amlor 5_mg} (30_حبة)',
  '{Amlor} (30_حبة)',
  '{Lantus Solostar} (20) وحدة',
  '{Ferritin 8 (20)} منخفض',
  '{Hb_9.8}، {MCV_68}، أنيميا',
  'فصيلة الدم {O+} والزوج {A-}',
  '(فصيلة الدم {A-})',
  'السكر {>= 250_mg/dL} طوارئ',
  '{Dupixent}~≥6_سنوات',
  'فيتامين د {(25_OH Vit D)}',
  'السكر (180) {Lantus_20}',
  'عدسات يومية، {-1.50}',
  'اليمنى {-2.50_cyl -0.75} اليسرى',
  'يمين {-3}/يسار {-4}',
  'حبة {1-0-2} بعد الأكل',
  // Numbers are never taken apart.
  'حبة {0.5-0-0} بعد الأكل',
  'حبة {1 - 0 -_2} بعد الأكل',
  'كيس {3.5×2.5} سم',
  'الدوام 2:00_م-10:00_م',
  'من {1,500-2000} وحدة',
  // Phone numbers and dates.
  'اتصل على {+971_50_123_4567}، رقم الطلب 102938475',
  'هاتف-{920_003_456}~24_ساعة أو {050_123_45_67}',
  'هاتف {800_342} أو {800_12_34} أو {800_DOCTOR}',
  'الهوية {784_1990_1234567_1} سارية',
  'عيادة 4 ({04_400_0100})',
  'الموعد {15-01-2026}~10:30_ص',
  // Numbered lists.
  '1. {Nexium 40_mg} قبل الأكل\n2. {Lipitor} مساءً 3- {Concor_5}',
  '1- {Concor_5}~2- {Crestor_10} يوميا',
  '{Amaryl 1- Glucophage_500} يوميا',
  '{Vichy 50_ml (2 + 1)} عرض',
  '4. {Zofran 4_mg stat} عند اللزوم',
  '4. {Concor_5}: حبة صباحا',
  // In an Arabic text, an arrow to the left leads to the next dose. Otherwise, this looks like an increase.
  '{Paroxetine_20} ← {10_mg} ← {5_mg} يوميا',
  '{Paroxetine 20_mg}←{10_mg}←{5_mg} يوميا',
  'الجرعة 20←{10_mg} يوميا',
  'Open the app, then go to {الإعدادات ← اللغة} and choose English',
  // If a number beside a list belongs to the Arabic words, only the medicine next to it may be beside this number.
  '{Lantus_20}, {Novorapid}~8_وحدات',
  '{Lantus_20}+{Novorapid}~8_وحدات',
  '{Lantus 20_units}~{Novorapid}~8_وحدات',
  '{Concor 5, Lantus_20}, {Novorapid}~8_وحدات',
  'خذ 2~{Panadol} + {1_Brufen}',
  'السكر 180~{lantus_20}~{novorapid}~8_وحدات',
  '{Laser 6_sessions}~999_درهم',
  '{lantus 20_novorapid_8} قبل الأكل',
  '{2_Panadol}~3_مرات',
  '{2_Panadol 1_Brufen}~3_مرات',
  '{Niacinamide 10% + Zinc 1%}~30_مل',
  '{Retinol 1%_Serum}~30_مل',
  '{Augmentin 875_mg + 125_mg}~14_قرص',
  'بوتاسيوم 5.6~{(repeat sample, hemolyzed)}',
  // Forms and frequencies belong to the dose before them.
  '{Augmentin 1_g BD}~14_يوم',
  '{Adol 20_mg/ml syrup}~5_حبة',
  '{Amoxil 500_mg q8h}~21_كبسولة',
  '{Brufen 400_mg 3_times}~5_أيام',
  '{Vichy Mineral 89_Serum}~50_مل',
  '{Klacid 500_XL}\n{1_tab} مرتين',
  '{FreeStyle Libre 2_Plus Sensor}~1_قطعة',
  '{Adol 250_mg Suppositories}~10_تحاميل',
  // After a dose, the next number counts the Arabic word, unless it's another dose or the end of a range.
  '{Brufen_400}-3_مرات',
  '{Brufen 400_mg}-3_مرات',
  '{Januvia_100} -~28_حبة',
  '{Redoxon 1000_mg} -~100_قرص',
  '{Lasix 20 -_40} حبة',
  '{Eltroxin 50_mcg +_75} يوم بعد يوم',
  '{Lantus 20 →_24} إذا ارتفع السكر',
  '{Prednisolone 40_mg day_1} ثم {20_mg}',
  '{R -2.50_L -3.00} عدسات',
  '{BP 150-90} يوم الأحد',
  'الجرعة {5_to 10_mg}',
  '{Order 1234-56} جاهز',
  // Results stay beside their names.
  '{HbA1c: 7.8_LDL:_160} مرتفع',
  '{SpO2:98} طبيعي',
  '{Ferritin 8_ng/mL 13-150} منخفض',
  '{LDL_160_mg/dL <100} مرتفع',
  '{SpO2_98%}~{HR}~88/د',
  '{WBC_7.5_Platelets_250} طبيعي',
  'البرولاكتين {16.30_uIU/ml} طبيعي',
  'الكريات {3.1 ×10^9/L} طبيعي',
  // English sentences.
  'Take 1_tablet {صباحا} and 2_tablets {مساء} for 7_days',
  'Your insulin is Mixtard {20_صباحا 10_مساء}',
  'Take it daily, 1_hour after food ({بعد الأكل})',
  'Wound clean, dressing changed. Asked for {عسل}',
  'Please call the clinic before your next visit ({اتصل على {04-345-6789} الآن})',
  'Ice pack {10_دقائق كل ساعة} and Brufen 400_mg',
  'Panadol ({بنادول}) 500_mg',
  'Take 2_tablets {مرتين} ({بعد الأكل}) with water',
  'Patient asked about {عسل}, advised rest',
  'Your visit to {د. سارة} is on {الأحد}~12/05/2026_at 10:30',
  // Lists of medicines also have Arabic words in several places.
  '{Concor 5_mg daily} صباحا, {Lipitor 20_mg daily} مساء',
  // URLs stay as they are.
  'احجز في بيليو: https://pellio.example/d/sara?id=12',
  'الطابق 3~https://pellio.example/د?a=١-٢',
  'See https://pellio.example/د now',
])('%s', expected => {
  const text = expected.replace(/[{}]/g, '').replace(/[_~]/g, ' ');
  const marked = preventLineBreaks(text);
  expect(describeMarks(marked)).toBe(expected);
  expect(preventLineBreaks(marked)).toBe(marked);
});

it.each(['خذ 500 mg \u200f3 مرات', 'خذ 500 mg\u200f 3 مرات', 'خذ\t500\u00a0mg\u00a03\u00a0مرات'])(
  'the marks and spaces that a doctor has typed in %j change nothing',
  text => expect(preventLineBreaks(text)).toBe(preventLineBreaks('خذ 500 mg 3 مرات')),
);

it('Arabic digits keep their order in an English part', () =>
  expect(preventLineBreaks('جرعة ٥-١٠ mg')).toBe('جرعة \u200f\u2066٥\u200e-١٠\u00a0mg\u2069'));

const repeatedTexts =
  '1.1.|1 |1-|1 - |784 |+|١|a |a1|mg| |1  |((|- |، |://|a://|\u200f|\u2066|\u2068|1 mg BD |Lantus 20, |خذ Panadol 500 mg 3 مرات. ';
it.each(repeatedTexts.split('|'))(
  'a long text with repeated "%s" takes less than half a second',
  repeated => {
    const longText = repeated.repeat(25_000 / repeated.length);
    const start = process.cpuUsage();
    preventLineBreaks(`خذ ${longText} حبة Panadol ${longText} حبة`);
    expect(process.cpuUsage(start).user / 1000).toBeLessThan(500);
  },
);

const url = 'https://pellio.example/d/sara';
it.each([
  ['فصيلة دمك {{value}}', 'O+', 'فصيلة دمك \u200f\u2068O+\u2069'],
  ['ضغطك {{value}}، وهو جيد', '118/76', 'ضغطك \u200f\u2068118/76\u2069، وهو جيد'],
  ['بقيت {{value}}', 3, 'بقيت 3'],
  ['مرحبًا {{value}}', 'منى', 'مرحبًا منى'],
  // Without the first mark, browsers would write this from left to right.
  ['{{value}} من أطبائي', 'Mona Ali', '\u200f\u2068Mona Ali\u2069 من أطبائي'],
  ['احجز هنا: {{value}}', url, `احجز هنا: ${url}`],
  ['health profile {{value}}', 'O+', 'health profile O+'],
])('%s with %s', (text, value, expected) => {
  showTexts('ar', { text });
  expect(getLocalizedText('text' as Texts.TextKey<'value'>, { value })).toBe(expected);
});

it.each([
  ['Johnson&#39;s &amp; Co 500 ml', "Johnson's & Co 500\u00a0ml"],
  ['شامبو Johnson &amp; Johnson', 'شامبو \u200f\u2066Johnson & Johnson\u2069'],
  ['R&D &unknown; ?a=1&copy=2', 'R&D &unknown; ?a=1&copy=2'],
])('a name that was escaped for a website is readable: %s', (name, expected) =>
  expect(preventLineBreaks(name)).toBe(expected),
);
