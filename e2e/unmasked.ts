/**
 * What the page says of somebody outside of a `SensitiveView`, or by the identifiers of its elements: recordings would
 * show it. This runs inside the page, so it can use nothing else from this file.
 */
export function unmasked(words: string[]) {
  const texts = Array.from(document.querySelectorAll<HTMLInputElement>('body *'), element => {
    if (element.closest('[data-sensitive]') || !element.checkVisibility()) return '';
    const own = Array.from(element.childNodes, node => (node.nodeType === 3 ? node.textContent : ''));
    return [...own, element.value].join('');
  });
  const identifiers = Array.from(
    document.querySelectorAll<HTMLElement>('[data-testid]'),
    ({ dataset }) => dataset.testid!,
  );
  return [
    ...new Set([
      ...texts.filter(text => words.some(word => text.includes(word))),
      ...identifiers.filter(id => words.some(word => id.includes(word.replace(/\s/g, '')))),
    ]),
  ];
}
