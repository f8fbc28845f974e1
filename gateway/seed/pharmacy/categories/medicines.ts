/**
 * Provides the pharmacy's medicines, from painkillers to prescription drugs, as a single top
 * category. The catalogue reads this text first, so the category gets id 1 and its branches 11 to
 * 14. The numbers are built up digit by digit: Antibiotics is the third group of the fourth
 * branch, 143, and its first row, amoxicillin, becomes product group 1431. Everything later counts
 * on from here, so another "#" heading in this text would shift the top ids that the brands'
 * ranges and the catalogue's fixed lookups rely on.
 */
export const medicines = `
# Medicines | الأدوية | pill
## Pain and fever | الألم والحمى
### Tablets for pain | أقراص الألم | carton | painkillers headache relief reducer مسكنات صداع خافض حرارة
Zohrel | Paracetamol 500 mg | باراسيتامول 500 ملغ | 24 tablets 8.5, 48 tablets 15 | Eases headaches and brings down a fever | يخفف الصداع ويخفض الحرارة | best essential
Zohrel | Ibuprofen 400 mg | إيبوبروفين 400 ملغ | 20 tablets 14, 30 tablets 19.5 | For toothache, period pain and sore joints | لآلام الأسنان والدورة الشهرية والمفاصل | essential
Pellio Basics | Paracetamol 500 mg | باراسيتامول 500 ملغ | 24 tablets 6 | The everyday relief at a small price | مسكّن كل يوم بسعر بسيط | bundle
Pellio Basics | Ibuprofen 200 mg | إيبوبروفين 200 ملغ | 24 tablets 9 | For small pains, at a small price | للآلام البسيطة وبسعر بسيط
### Fever in children | حرارة الأطفال | bottle | reducer خافض
Barakid | Paracetamol syrup, strawberry | شراب باراسيتامول بالفراولة | 100 ml 13.5, 200 ml 22 | Brings down a child’s fever and comes with a measuring syringe | يخفض حرارة الطفل، ومعه محقنة للقياس | essential
Barakid | Ibuprofen syrup, orange | شراب إيبوبروفين بالبرتقال | 100 ml 16 | For a child’s fever and the pain of new teeth | لحرارة الطفل وألم التسنين
### Gels and patches | الجل واللصقات | tube | muscle relief عضلات
Khutwa | Cooling gel for muscles | جل مبرّد للعضلات | 50 g 18, 100 g 29 | Cools sore muscles after sport | يبرّد العضلات المتعبة بعد الرياضة
Khutwa | Warming patches for the back | لصقات حرارية للظهر | 4 patches 24, 8 patches 42 | Keep a tense back warm for hours | تدفئ الظهر المشدود لساعات | -15 as:pouch
## Colds and allergies | الزكام والحساسية
### Nose and throat | الأنف والحلق | spray | flu blocked running إنفلونزا رشح انسداد
Pulmera | Sea water nasal spray | بخاخ ماء البحر للأنف | 50 ml 19, 100 ml 32 | Gently clears a blocked nose | يفتح الأنف المسدود بلطف | best
Pulmera | Lozenges, honey and lemon | أقراص استحلاب بالعسل والليمون | 16 tablets 11, 32 tablets 19 | Soothe a sore throat | تلطّف التهاب الحلق | as:carton
Pellio Basics | Sea water nasal spray | بخاخ ماء البحر للأنف | 50 ml 12 | Rinses dust out of the nose | ينظف الأنف من الغبار
### Allergy | الحساسية | carton | antihistamines hay fever
Zefrion | Cetirizine 10 mg | سيتريزين 10 ملغ | 10 tablets 12, 30 tablets 28 | For sneezing, itching and watery eyes | للعطاس والحكة ودموع العينين | best essential
Zefrion | Loratadine syrup | شراب لوراتادين | 100 ml 18 | Eases hay fever by day | يخفف حساسية الأنف نهارًا | as:bottle
Pellio Basics | Cetirizine 10 mg | سيتريزين 10 ملغ | 30 tablets 18 | For the sandy season | لموسم الغبار | bundle
### Cough | السعال | bottle | كحة
Pulmera | Ivy leaf syrup | شراب أوراق اللبلاب | 100 ml 21, 200 ml 36 | Loosens a chesty cough | يسهّل خروج البلغم
Pulmera | Honey and thyme syrup | شراب العسل والزعتر | 120 ml 26 | Calms a dry cough at night | يهدّئ السعال الجاف ليلًا | new
## Stomach | المعدة
### Heartburn | حرقة المعدة | carton | acidity indigestion حموضة
Gastrovi | Antacid tablets, mint | أقراص للحموضة بالنعناع | 24 tablets 13, 48 tablets 23 | Ease heartburn after a heavy meal | تخفف الحرقة بعد وجبة ثقيلة | essential
Gastrovi | Omeprazole 20 mg | أوميبرازول 20 ملغ | 14 capsules 24, 28 capsules 41 | Keeps stomach acid down | يقلل حموضة المعدة | low
### Digestion | الهضم | carton | constipation laxatives diarrhoea diarrhea bloating إمساك ملينات إسهال انتفاخ
Gastrovi | Rehydration salts, orange | أملاح تعويض السوائل بالبرتقال | 10 sachets 12, 20 sachets 21 | Replace water and salts after diarrhoea or in the heat | تعوّض الماء والأملاح بعد الإسهال أو في الحر | essential
Gastrovi | Probiotic capsules | كبسولات بروبيوتيك | 15 capsules 39, 30 capsules 69 | Good bacteria for a calm gut | بكتيريا نافعة لراحة الأمعاء | -20
## On prescription | بوصفة طبية
### Heart and blood pressure | القلب وضغط الدم | carton | hypertension
Cardelio | Amlodipine 5 mg | أملوديبين 5 ملغ | 30 tablets 32 | For high blood pressure | لارتفاع ضغط الدم | rx
Cardelio | Bisoprolol 2.5 mg | بيسوبرولول 2.5 ملغ | 30 tablets 28 | Calms a fast heartbeat | يهدّئ تسارع ضربات القلب | rx
Cardelio | Atorvastatin 20 mg | أتورفاستاتين 20 ملغ | 30 tablets 54 | Lowers cholesterol | يخفض الكوليسترول | rx low
### Diabetes | السكري | carton
Glucoren | Metformin 500 mg | ميتفورمين 500 ملغ | 30 tablets 14, 60 tablets 25 | Lowers blood sugar | يخفض سكر الدم | rx
Glucoren | Gliclazide 60 mg | غليكلازيد 60 ملغ | 30 tablets 38 | Helps the body to make insulin | يساعد الجسم على إفراز الإنسولين | rx
### Antibiotics | المضادات الحيوية | carton
Sahlin | Amoxicillin 500 mg | أموكسيسيلين 500 ملغ | 21 capsules 24 | For infections by bacteria | للالتهابات البكتيرية | rx
Sahlin | Azithromycin 250 mg | أزيثروميسين 250 ملغ | 6 tablets 36 | A short course against bacteria | علاج قصير ضد البكتيريا | rx out
### Weight | الوزن | carton | loss slimming تخسيس تنحيف
Glucoren | Weight pen, once a week | قلم إنقاص الوزن الأسبوعي | 2 pens 640, 4 pens 1190 | Curbs the appetite with one small injection a week | يقلل الشهية بحقنة صغيرة واحدة في الأسبوع | rx video
Glucoren | Orlistat 120 mg | أورليستات 120 ملغ | 42 capsules 165, 84 capsules 295 | Keeps the body from taking up fat | يقلل امتصاص الجسم للدهون | rx video
`;
