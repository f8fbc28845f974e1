import { render, screen } from '@testing-library/react-native';
import { RenderHTML } from './RenderHTML';

test.each([
  [
    'a plain text keeps its line breaks',
    '\nNormal:\r\n- adults <5\n- children >2\n',
    'Normal:\n- adults <5\n- children >2',
  ],
  ['the line breaks of HTML mean nothing', 'Normal:\n<b>5</b>\r\nmg', 'Normal: 5 mg'],
])('%s', async (_, text, expected) => {
  await render(<RenderHTML text={text} />);
  expect(screen.getByTestId('common_ctas_html_view')).toHaveTextContent(expected, {
    normalizer: value => value,
  });
});
