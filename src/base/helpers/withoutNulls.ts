/** Some services write null for what there isn't. Here it is missing, so that whoever reads it can give another value. */
export const withoutNulls = <Answer>(answer: Answer) =>
  JSON.parse(JSON.stringify(answer), (_, value) => value ?? undefined) as Answer;
