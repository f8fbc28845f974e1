import type { LocalizedText } from './refusals.ts';
import type { PatientCall } from './routers.ts';

/**
 * The page on which patients wait for the doctor of a video visit. It finds the session in its cookies. In a frame there are
 * no cookies, so the parent page sends the session. The content comes from the URL `visit` beside the page.
 */
export const waitingRoom = `
<style>
  body { max-width: none; padding: 0; min-height: 100vh; display: flex }
  h1 { display: none }
  main { flex: 1; display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 12px;
    padding: 32px 24px; box-sizing: border-box; text-align: center }
  main.call { background: #0b3a2b; color: #fff }
  video { width: 200px; aspect-ratio: 4 / 3; border-radius: 12px; background: #00000055; object-fit: cover;
    transform: scaleX(-1) }
  .devices { font-weight: 600 }
  img { width: 112px; height: 112px; border-radius: 50%; background: #e6f2ee; object-fit: cover }
  .waits img { animation: wait 2.4s ease-out infinite }
  @keyframes wait { from { box-shadow: 0 0 0 0 #00815855 } to { box-shadow: 0 0 0 28px #00815800 } }
  @media (prefers-reduced-motion: reduce) { .waits img { animation: none } }
  h2 { font-size: 22px; line-height: 1.3; margin: 12px 0 0 }
  p { margin: 0; max-width: 320px }
  button { font: 600 17px system-ui, sans-serif; margin-top: 28px; min-height: 52px; padding: 0 28px; border: 0;
    border-radius: 26px; background: #008158; color: #fff }
  .call button { background: #c62f3b }
  button.second { margin-top: 0; background: none; color: #008158 }
</style>
<main role="status"></main>
<script>
  const main = document.querySelector('main');
  const application = window.ReactNativeWebView ?? { postMessage: text => parent.postMessage(text, '*') };
  let token;

  /** Opens the camera and the microphone, or the one of them that exists. */
  async function openDevices() {
    for (const constraints of [{ video: true, audio: true }, { audio: true }, { video: true }]) {
      try {
        return await navigator.mediaDevices.getUserMedia(constraints);
      } catch (error) {
        if (error.name !== 'NotFoundError') return undefined;
      }
    }
  }

  const sendRequest = async method => {
    const answer = await fetch('visit' + location.search, { method, headers: { authorization: 'Bearer ' + token } });
    return answer.json();
  };

  function show(state, { name, picture }, text, { deviceText, stream, label, onPress, secondButton } = {}) {
    const create = (tag, values) => Object.assign(document.createElement(tag), values);
    main.className = state;
    main.replaceChildren(
      ...(picture ? [create('img', { src: picture, alt: '' })] : []),
      create('h2', { textContent: name }),
      create('p', { textContent: text }),
      ...(deviceText ? [create('p', { className: 'devices', textContent: deviceText })] : []),
      ...(stream ? [create('video', { srcObject: stream, autoplay: true, muted: true, playsInline: true })] : []),
      ...(label ? [create('button', { textContent: label, onclick: onPress })] : []),
      ...(secondButton ? [create('button', { className: 'second', ...secondButton })] : []),
    );
  }

  async function enter(cookies) {
    const tokenCookie = cookies.find(({ name }) => name === 'kcToken');
    if (!tokenCookie) return;
    const hasEntered = !!token;
    // The app may send a newer token while the page is open.
    token = atob(tokenCookie.value);
    if (hasEntered) return;
    const { language, doctor, texts, message, ...content } = await sendRequest('GET');
    if (!doctor) return show('', { name: message }, '');
    Object.assign(document.documentElement, { lang: language, dir: language === 'ar' ? 'rtl' : 'ltr' });
    let stream;
    const endCall = async () => {
      const { messageToApp } = await sendRequest('POST');
      for (const track of stream?.getTracks() ?? []) track.stop();
      application.postMessage(messageToApp);
    };
    const startCall = () => {
      application.postMessage('HIDE_NAVBAR');
      show('call', doctor, texts.call, { stream, label: texts.end, onPress: endCall });
    };
    let { questions } = content;
    let lastDeviceText;
    const showWaiting = deviceText => {
      lastDeviceText = deviceText;
      const secondButton = questions && { textContent: texts.answer, onclick: openQuestions };
      show('waits', doctor, texts.wait, { deviceText, label: texts.begin, onPress: startCall, secondButton });
    };
    // The open questions, and the time that is left for them, change while the patient waits.
    const refreshQuestions = async () => {
      const newContent = await sendRequest('GET');
      const hasChanged = !newContent.questions !== !questions;
      ({ questions } = newContent);
      if (hasChanged && main.className === 'waits') showWaiting(lastDeviceText);
    };
    const openQuestions = async () => {
      await refreshQuestions();
      if (questions) application.postMessage(JSON.stringify(questions));
    };
    setInterval(() => questions && main.className === 'waits' && refreshQuestions().catch(() => {}), 5000);
    showWaiting(texts.allow);
    stream = await openDevices();
    const has = kind => stream?.getTracks().some(track => track.kind === kind && track.readyState === 'live');
    const devices = has('video') ? (has('audio') ? 'both' : 'onlyCamera') : has('audio') ? 'onlyMicrophone' : 'neither';
    if (main.className === 'waits') showWaiting(texts[devices]);
  }

  addEventListener('message', ({ source, data }) => source === parent && data.session && enter(data.session));
  try {
    enter(document.cookie.split('; ').map(pair => ({ name: pair.split('=')[0], value: pair.replace(/^[^=]*=/, '') })));
  } catch {
    // A page in a frame can't read cookies.
  }
</script>`;

const texts: Record<string, LocalizedText> = {
  wait: {
    en: 'Your doctor will call you here in a moment. Please keep this page open.',
    ar: 'ستبدأ المكالمة هنا بعد لحظات. يرجى إبقاء هذه الصفحة مفتوحة.',
  },
  allow: { en: 'Please allow camera and microphone.', ar: 'يرجى السماح باستخدام الكاميرا والميكروفون.' },
  both: { en: 'The doctor will see and hear you.', ar: 'سيراك الطبيب ويسمعك.' },
  onlyMicrophone: {
    en: 'The doctor will hear you, but not see you: there is no camera.',
    ar: 'سيسمعك الطبيب دون أن يراك، لعدم وجود كاميرا.',
  },
  onlyCamera: {
    en: 'The doctor will see you, but not hear you: there is no microphone.',
    ar: 'سيراك الطبيب دون أن يسمعك، لعدم وجود ميكروفون.',
  },
  neither: {
    en: 'The doctor can’t see or hear you yet. Please allow the camera and the microphone, then open this page again.',
    ar: 'لا يستطيع الطبيب رؤيتك أو سماعك بعد. يرجى السماح باستخدام الكاميرا والميكروفون ثم فتح هذه الصفحة من جديد.',
  },
  answer: { en: 'Tell your doctor about your health while you wait', ar: 'أخبر طبيبك عن صحتك أثناء الانتظار' },
  begin: { en: 'Let the doctor call', ar: 'دع الطبيب يتصل' },
  call: { en: 'You’re speaking to your doctor.', ar: 'أنت الآن في مكالمة مع طبيبك.' },
  end: { en: 'End the call', ar: 'إنهاء المكالمة' },
};

/** The doctor for whom the patient waits, or a message that explains why there is none. */
interface RoomContent {
  doctor?: { name?: string; picture?: string };
  message?: string;
}

/** The content of the page. */
export const getWaitingRoom = (call: PatientCall, getContent: (call: PatientCall) => RoomContent) => ({
  language: call.translate({ en: 'en', ar: 'ar' }),
  ...getContent(call),
  texts: Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, call.translate(text)])),
});
