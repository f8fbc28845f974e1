type Text = string | null | undefined;

/** Whether a visit has begun, ended or been called off. The server writes these states in capitals. */
export const isPast = (status: Text) => ['STARTED', 'COMPLETED', 'CANCELLED'].includes(status ?? '');

/** Whether a visit has ended or been called off. */
export const isOver = (status: Text) => ['COMPLETED', 'CANCELLED'].includes(status ?? '');
