import { parseParagraphs } from './paragraphs';

/** Each paragraph as its marker and its text, with bold parts between asterisks. */
const formatParagraphs = (html: string) =>
  parseParagraphs(html).map(({ marker = '', runs }) =>
    [marker && `${marker} `, ...runs.map(({ text, marks }) => (marks.includes('bold') ? `*${text}*` : text))]
      .join('')
      .trim(),
  );

it.each([
  ['paragraphs', '<p>Cardiology</p>\n<p>Since  <b>2010</b></p>', ['Cardiology', 'Since *2010*']],
  ['nothing visible', '<p> </p><div><br/></div><!-- <p>old</p> --><script>alert("<p>x</p>")</script>', []],
  [
    'both kinds of lists',
    '<ul><li>MD</li></ul><ol><li>A</li><li>B</li><li>C</li></ol>',
    ['• MD', '1. A', '2. B', '3. C'],
  ],
  ['a second numbered list', '<ol><li>A</li></ol><ol><li>B</li></ol>', ['1. A', '1. B']],
  ['an item outside any list', '<li>MD</li>', ['MD']],
  ['a list within a list', '<ol><li>A<ul><li>a</li></ul></li><li>B</li></ol>', ['1. A', '• a', '• B']],
  [
    'each row of a table as one paragraph',
    '<table><tr><th>Age</th> <th>Morning</th><th>Evening</th></tr><tr><td><p>2 to 6</p></td>\n<td></td><td><p>Take</p>5 ml<p>daily</p></td></tr></table><p>A',
    ['*Age* · *Morning* · *Evening*', '2 to 6 · – · Take\n5 ml\ndaily', 'A'],
  ],
  [
    'empty cells in any form, but no empty rows',
    '<table><tr><td><br><td><h4>Day</h4><td><h4>Night</h4><tr><td>&nbsp;<td><br><td><p></p><tr><td>Adults<td><p> <br></p><td>5 ml <br></table>A',
    ['– · *Day* · *Night*', 'Adults · – · 5 ml', 'A'],
  ],
  [
    'cells that extend over several columns or rows in each of them',
    '<table><thead><tr><th colspan="3" rowspan="2">Doses</th></tr></thead><tr><td rowspan=2>Children</td><td>Day</td><td>5 ml</td></tr><tr><td>Night</td><td>2 ml</td></tr><tr><td>Adults</td><td colspan="2">9 ml</td></tr></table>',
    ['*Doses*', 'Children · Day · 5 ml', 'Children · Night · 2 ml', 'Adults · 9 ml · 9 ml'],
  ],
  [
    'lists and tables within a cell as paragraphs of their own',
    '<table><tr><td>A</td><td><ul><li>B</li><li>C</li></ul></td><td>D</td><td></td></tr><tr><td><table><tr><td>E</td><td>F</td></tr></table></td><td>G</td></tr></table>',
    ['A', '• B', '• C', 'D · –', 'E · F', 'G'],
  ],
  ['a paragraph within an item', '<ul><li><p>MD</p></li></ul>', ['• MD']],
  ['tags that aren’t closed', '<p>One<p>Two<ul><li>A<li>B', ['One', 'Two', '• A', '• B']],
  [
    'entities',
    'Ren&eacute; &amp; S&#246;hne&nbsp;&#x2013; R&D &unknown; &constructor;',
    ['René & Söhne\u00a0– R&D &unknown; &constructor;'],
  ],
  [
    'amounts',
    '&le; 12 years: 25 &mu;g, 10<sup>9</sup> to 10<sup>-2</sup>, B<sub>12</sub>',
    ['≤ 12 years: 25 μg, 10⁹ to 10⁻², B₁₂'],
  ],
  ['characters that aren’t tags', 'for children < 12 > 2', ['for children < 12 > 2']],
])('reads %s', (_, html, expected) => expect(formatParagraphs(html)).toEqual(expected));

test('texts that no longer apply are marked as struck out', () => {
  const [{ runs } = { runs: [] }] = parseParagraphs('<p><s>4</s> 2 tablets, <del>daily</del></p>');
  expect(runs.filter(({ marks }) => marks.includes('struck')).map(({ text }) => text)).toEqual([
    '4',
    'daily',
  ]);
});

it.each([
  ['https://pellio.example/a?b=1&amp;c=2', 'https://pellio.example/a?b=1&c=2'],
  ['tel:+97144000000', 'tel:+97144000000'],
  ['javascript:alert(1)', undefined],
  ['java&#115;cript:alert(1)', undefined],
  ['onevelmo://core/insurance', undefined, 'onevelmo://core/insurance'],
  ['core/insurance', undefined, 'core/insurance'],
  ['//other.example', undefined],
])(
  'a link to %s opens %s, or %s if the text may also link to screens of the app',
  (href, link, appLink = link) => {
    const getLink = (allowsAppLinks: boolean) =>
      parseParagraphs(`<a class="x" href="${href}">here</a>`, allowsAppLinks)[0]!.runs[0]!.link;
    expect([getLink(false), getLink(true)]).toEqual([link, appLink]);
  },
);

test('pictures are paragraphs of their own, and only those from the web are read', () => {
  const html =
    '<p>Before<img src="https://a.example/p.png" alt="A plate" width="300" height="150">after</p>' +
    '<ul><li><a href="https://a.example"><img src="https://a.example/q.png" width="100%"></a> more</li></ul>' +
    '<img src="data:image/svg+xml,x"><img>';
  const paragraphs = parseParagraphs(html).map(({ marker, runs, picture }) => [
    marker,
    picture ? [picture.address, picture.text, picture.width, picture.link] : runs[0]!.text,
  ]);
  expect(paragraphs).toEqual([
    [undefined, 'Before'],
    [undefined, ['https://a.example/p.png', 'A plate', 300, undefined]],
    [undefined, 'after'],
    ['•', ['https://a.example/q.png', '', undefined, 'https://a.example']],
    [undefined, 'more'],
  ]);
});

test.each([
  '<img src="',
  '<script',
  '<!--',
  '<a ',
  '<a "',
  '<a href="',
  `<a title="' href='`,
  '<b>x',
  '<p>x',
  '<p><b></u>',
  '</script ',
])('a text that consists only of %s is parsed quickly', piece => {
  // The CPU time of this process: the elapsed time also depends on other processes.
  const start = process.cpuUsage();
  parseParagraphs(piece.repeat(400_000 / piece.length));
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(4000);
});
