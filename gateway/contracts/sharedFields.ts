/** Parts that several requests have in common. */
export const mobile = 'countryCode mobileNumber';

/** The payment page, and the URLs to which it returns. */
export const page = 'language merchantAttributes{ redirectUrl cancelUrl skipConfirmationPage }';
export const payment = `payment{ action amount{ currencyCode value } emailAddress? ${page} }`;

/** A patient's file, as in clinical records. */
export const file = 'resourceType subject{ reference type } date content[]{ attachment{ data title } }';

/** The duty of all services whose answers contain links for the app. */
export const appLinks =
  'Links to pages that only the website has, such as articles, contain `openInAppBrowser=true`, links to other sites begin with `https://`, and links to the list of visits contain `?screen=All`, `?screen=In-Person`, `?screen=Video+Consultation` or `?screen=HOME`. Otherwise they open a home page.';

/** The duty of all services that answer with prescribed medicines. */
export const medicines =
  'Each medicine has a `dosageInstruction`, or the app doesn’t show it. Its `text` is the name of the medicine, not how to take it.';

/** The answer to each feedback question about a visit. */
export const feedback = '[]{ feedbackQuestionId feedbackType feedbackFrom? feedbackfor }';
