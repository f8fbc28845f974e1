/** What several requests have in common. */
export const mobile = 'countryCode mobileNumber';

/** The page on which one pays, and where it leads. */
export const page = 'language merchantAttributes{ redirectUrl cancelUrl skipConfirmationPage }';
export const payment = `payment{ action amount{ currencyCode value } emailAddress? ${page} }`;

/** A file of a patient, as clinical records hold it. */
export const file = 'resourceType subject{ reference type } date content[]{ attachment{ data title } }';

/** What somebody says of a visit, for each question. */
export const feedback = '[]{ feedbackQuestionId feedbackType feedbackFrom? feedbackfor }';
