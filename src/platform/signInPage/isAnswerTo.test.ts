import { isAnswerTo } from './isAnswerTo';

test.each([
  ['', '?state=1&code=a', true],
  ['?state=2', '?code=a&state=2', true],
  ['?state=2', '?state=1&code=a', false],
  ['?state=2', '?code=a', false],
])('a sign-in that began with "%s" may end with "%s": %s', (began, ended, isAnswer) => {
  expect(isAnswerTo(`https://provider.example/${began}`, `pellio://provider-sign-in${ended}`)).toBe(isAnswer);
});
