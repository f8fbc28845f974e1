/** Parts that several requests have in common. */
export const mobile = 'countryCode mobileNumber';

/** The payment page, and the URLs to which it returns. */
export const page = 'language merchantAttributes{ redirectUrl cancelUrl skipConfirmationPage }';
export const payment = `payment{ action amount{ currencyCode value } emailAddress? ${page} }`;

/** A patient's file, as in clinical records. */
export const file = 'resourceType subject{ reference type } date content[]{ attachment{ data title } }';

/** The answer to each feedback question about a visit. */
export const feedback = '[]{ feedbackQuestionId feedbackType feedbackFrom? feedbackfor }';
