/*
 * Holds the skin advisor as one HTML string, and its texts in two languages. The script reads
 * texts, products and currency as JSON from the data-journey attribute of its own script element,
 * so that has to be filled in before the page runs. Each entry of pages redraws main, and openPage
 * logs the move first. The questions lead to selfieOrNot; the camera path goes on through
 * imageAnalysis and conditions to recommendedProducts, skipping goes straight there, and a camera
 * that can't be opened leads to conditions. The findings have to be set before imageAnalysis
 * opens, because that page reads them.
 */
import type { LocalizedText } from './refusals.ts';

/**
 * The page of the skin advisor: it asks questions, analyses a picture if it may use the camera, and recommends products. It
 * reports each step to the app with a message `{ type, data }` as text, usually of the type "Console" with a name and a
 * payload.
 */
export const skinJourney = `
<style>
  body { max-width: 480px; min-height: 100vh; box-sizing: border-box }
  main { display: grid; gap: 12px } h2 { font-size: 20px; margin: 8px 0 } p { margin: 0 }
  button { font: inherit; min-height: 48px; padding: 8px 16px; border: 1px solid #a8a8a8; border-radius: 12px;
    background: none; color: inherit }
  button[aria-pressed=true], button.main { background: #008158; border-color: #008158; color: #fff }
  video, canvas { width: 100%; aspect-ratio: 4 / 3; border-radius: 12px; background: #e6f2ee; transform: scaleX(-1) }
  article { display: grid; grid-template-columns: 72px 1fr; gap: 8px 12px; align-items: center } img { width: 72px }
  article button { grid-column: 2 } meter { width: 100% }
</style>
<main></main>
<script>
  const { texts, products, currency } = JSON.parse(document.currentScript.dataset.journey);
  const main = document.querySelector('main');
  const application = window.ReactNativeWebView ?? { postMessage: text => parent.postMessage(text, '*') };
  const sendMessage = (type, data) => application.postMessage(JSON.stringify({ type, data }));
  const log = (name, payload) => sendMessage('Console', { name, payload });
  const create = (tag, values, ...children) => {
    const element = Object.assign(document.createElement(tag), values);
    element.append(...children);
    return element;
  };
  const show = (...parts) => main.replaceChildren(...parts);
  const button = (textContent, onclick, className = '') => create('button', { textContent, onclick, className });
  let findings;

  const openPage = page => {
    log('page_navigation', { destination_name: page });
    pages[page]();
  };

  // If the user can give only one answer, it opens the next page. Otherwise a button does.
  function ask(page, next, isMany) {
    const { title, options } = texts[page];
    const createAnswer = ([key, label]) => {
      const answer = button(label, () => {
        const isSet = isMany && answer.getAttribute('aria-pressed') === 'true';
        const action = (isSet ? 'Unset ' : 'Set ') + (isMany ? key : { skinType: 'skin_type', gender: 'gender_ui', age: 'age_ui' }[page]);
        log('user_input_data', { action, text_value: key, label });
        if (isMany) answer.setAttribute('aria-pressed', String(!isSet));
        else openPage(next);
      });
      return answer;
    };
    const nextButton = isMany ? [button(texts.next, () => openPage(next), 'main')] : [];
    show(create('h2', { textContent: title }), ...Object.entries(options).map(createAnswer), ...nextButton);
  }

  // Rates how bright, how even and how red the skin in a picture is, from 0 to 100.
  function analyse(canvas) {
    const { data } = canvas.getContext('2d').getImageData(0, 0, canvas.width, canvas.height);
    let brightness = 0, redness = 0, roughness = 0, previous = 0;
    for (let index = 0; index < data.length; index += 4) {
      const [r, g, b] = data.subarray(index, index + 3);
      const gray = (r + g + b) / 3;
      brightness += gray; redness += Math.max(0, r - (g + b) / 2); roughness += Math.abs(gray - previous); previous = gray;
    }
    const count = data.length / 4;
    const score = value => Math.round(Math.max(5, Math.min(100, value)));
    const scores = [
      ['radiance', score((brightness / count / 255) * 130)],
      ['redness', score(100 - (redness / count) * 1.2)],
      ['texture', score(100 - (roughness / count) * 3)],
    ];
    const overall = Math.round(scores.reduce((sum, [, value]) => sum + value, 0) / scores.length);
    return [['overall', overall], ...scores].map(([name, value]) => ({
      name, value,
      feedback: 'imageAnalysis.score.' + (value >= 75 ? 'excellent' : value >= 50 ? 'good' : 'ok'),
    }));
  }

  async function takeSelfie() {
    const video = create('video', { autoplay: true, playsInline: true, muted: true });
    show(create('h2', { textContent: texts.selfie }), video);
    let stream;
    try {
      stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'user' } });
    } catch {
      return show(create('p', { textContent: texts.noCamera }), button(texts.next, () => openPage('conditions'), 'main'));
    }
    video.srcObject = stream;
    main.append(button(texts.take, () => {
      const canvas = create('canvas', { width: 160, height: 120 });
      canvas.getContext('2d').drawImage(video, 0, 0, 160, 120);
      for (const track of stream.getTracks()) track.stop();
      show(canvas,
        button(texts.again, () => { log('retake_selfie', {}); takeSelfie(); }),
        button(texts.next, () => { findings = analyse(canvas); openPage('imageAnalysis'); }, 'main'));
    }, 'main'));
  }

  const pages = {
    start: () => show(create('p', { textContent: texts.start }), button(texts.begin, () => openPage('skinType'), 'main')),
    skinType: () => ask('skinType', 'skinConcerns'),
    skinConcerns: () => ask('skinConcerns', 'gender', true),
    gender: () => ask('gender', 'age'),
    age: () => ask('age', 'selfieOrNot'),
    selfieOrNot: () => show(create('h2', { textContent: texts.selfie }), ...['video', 'skip'].map(choice =>
      button(texts[choice], () => {
        log('user_input_data', { action: 'Set selfie', text_value: choice, label: texts[choice] });
        openPage(choice === 'video' ? 'selfie' : 'recommendedProducts');
      }, choice === 'video' ? 'main' : ''))),
    selfie: takeSelfie,
    imageAnalysis() {
      sendMessage('SKIN_ANALYSIS', { findings, items: products.map(({ record }) => record) });
      show(create('h2', { textContent: texts.result }), ...findings.flatMap(({ name, value }) =>
        [create('p', { textContent: texts.findings[name] + ': ' + value }), create('meter', { max: 100, value, ariaLabel: texts.findings[name] })]),
        button(texts.more, () => log('analysis_metric_more_info', {})),
        button(texts.next, () => openPage('conditions'), 'main'));
    },
    conditions: () => ask('conditions', 'recommendedProducts', true),
    recommendedProducts() {
      const items = products.map(({ record, cost, ...item }) => item);
      log('view_item_list', { items, currency, routine: 'basic' });
      sendMessage('Console', { name: 'advisor_data', data: { products: { basic: { all: items.map(({ item_id }) => ({ id: item_id })) } } } });
      show(create('h2', { textContent: texts.products }), ...items.map((item, index) =>
        create('article', {}, create('img', { src: products[index].record.small_image, alt: '' }),
          create('span', { textContent: item.item_name + ' · ' + products[index].cost }),
          button(texts.add, ({ target }) => { log('add_to_cart', item); target.textContent = texts.added; }))),
        button(texts.cart, () => log('checkout', {}), 'main'),
        button(texts.restart, () => { log('re_start', {}); pages.start(); }),
        button(texts.close, () => sendMessage('CLOSE')));
    },
  };
  sendMessage('Loaded');
  pages.start();
</script>`;

/**
 * A question is found by its page name, so its key in journeyTexts has to equal the name given to
 * ask. The buttons follow the order of the options; a key that is a plain whole number would jump
 * to the front, which "50+" doesn't. The page uses title and labels as plain strings, so one
 * language has to be chosen before the texts reach it. The option keys are reported to the app:
 * choosing dry sends the action "Set skin_type" with the value dry, while pressing acne_ui twice
 * sends "Set acne_ui" and then "Unset acne_ui".
 */
type Question = { title: LocalizedText; options: Record<string, LocalizedText> };
/**
 * The last shape is for findings, whose keys have to match the names that analyse returns, or the
 * result page shows no label. Higher scores are better, which is why redness is labelled as calm
 * skin: an average redness of 50 gives 100 - 50 * 1.2 = 40, rated ok. An average brightness of 150
 * gives 150 / 255 * 130, rounded to 76 and rated excellent, and a roughness of 10 gives 100 - 30 =
 * 70, rated good. The overall value is their mean, 62. Each single score is kept between 5 and
 * 100.
 */
type JourneyText = LocalizedText | Question | Record<string, LocalizedText>;

/** The texts of the skin advisor. The app knows the keys of the answers. */
export const journeyTexts: Record<string, JourneyText> = {
  start: {
    en: 'A few questions and, if you like, one look at your face. Your picture stays on this phone.',
    ar: 'أجب عن بضعة أسئلة، والتقط صورة لوجهك إن أردت. تبقى صورتك على هذا الهاتف.',
  },
  begin: { en: 'Begin', ar: 'ابدأ' },
  next: { en: 'Continue', ar: 'متابعة' },
  skinType: {
    title: { en: 'How is your skin?', ar: 'ما نوع بشرتك؟' },
    options: {
      dry: { en: 'Dry', ar: 'جافة' },
      oily: { en: 'Oily', ar: 'دهنية' },
      normal: { en: 'Normal', ar: 'عادية' },
      WIZARD: { en: 'I don’t know', ar: 'لا أعرف' },
    },
  },
  skinConcerns: {
    title: { en: 'What bothers you?', ar: 'ما الذي يزعجك في بشرتك؟' },
    options: {
      redness_ui: { en: 'Redness', ar: 'الاحمرار' },
      wrinkles_ui: { en: 'Wrinkles', ar: 'التجاعيد' },
      dark_circles_ui: { en: 'Dark circles', ar: 'الهالات السوداء' },
      acne_ui: { en: 'Blemishes', ar: 'الحبوب' },
    },
  },
  gender: {
    title: { en: 'You are', ar: 'أنت' },
    options: { female: { en: 'A woman', ar: 'امرأة' }, male: { en: 'A man', ar: 'رجل' } },
  },
  age: {
    title: { en: 'How old are you?', ar: 'كم عمرك؟' },
    options: {
      '18-29': { en: '18 to 29', ar: 'من 18 إلى 29' },
      '30-49': { en: '30 to 49', ar: 'من 30 إلى 49' },
      '50+': { en: '50 or more', ar: '50 أو أكثر' },
    },
  },
  selfie: { en: 'A look at your skin', ar: 'صورة لبشرتك' },
  video: { en: 'Use the camera', ar: 'استخدام الكاميرا' },
  skip: { en: 'Go on without it', ar: 'المتابعة من دونها' },
  noCamera: { en: 'There is no camera that we may use.', ar: 'لا توجد كاميرا يمكننا استخدامها.' },
  take: { en: 'Take the picture', ar: 'التقط الصورة' },
  again: { en: 'Once more', ar: 'مرة أخرى' },
  result: { en: 'What we see', ar: 'ما نراه' },
  more: { en: 'What does this mean?', ar: 'ماذا يعني ذلك؟' },
  findings: {
    overall: { en: 'Overall', ar: 'التقييم العام' },
    radiance: { en: 'Radiance', ar: 'الإشراق' },
    redness: { en: 'Calm skin', ar: 'هدوء البشرة' },
    texture: { en: 'Smoothness', ar: 'النعومة' },
  },
  conditions: {
    title: { en: 'Does any of this fit?', ar: 'هل ينطبق عليك أي من هذا؟' },
    options: {
      eyebags_ui: { en: 'Bags under the eyes', ar: 'انتفاخ تحت العينين' },
      dark_spots_ui: { en: 'Dark spots', ar: 'البقع الداكنة' },
      wrinkles_ui: { en: 'Fine lines', ar: 'الخطوط الدقيقة' },
    },
  },
  products: { en: 'What suits you', ar: 'ما يناسبك' },
  add: { en: 'Add to the cart', ar: 'أضف إلى السلة' },
  added: { en: 'Added', ar: 'أُضيف' },
  cart: { en: 'To the cart', ar: 'إلى السلة' },
  restart: { en: 'Begin again', ar: 'ابدأ من جديد' },
  close: { en: 'Close', ar: 'إغلاق' },
};
