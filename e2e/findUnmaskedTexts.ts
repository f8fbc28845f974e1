/**
 * Finds personal texts that recordings would show: outside of a `SensitiveView`, or in the identifiers of elements.
 * This runs in the page, so it can't use anything else from this file.
 */
export function findUnmaskedTexts(personalTexts: string[]) {
  const texts = Array.from(document.querySelectorAll<HTMLInputElement>('body *'), element => {
    if (element.closest('[data-sensitive]') || !element.checkVisibility()) return '';
    const ownTexts = Array.from(element.childNodes, node => (node.nodeType === 3 ? node.textContent : ''));
    return [...ownTexts, element.value].join('');
  });
  const identifiers = Array.from(
    document.querySelectorAll<HTMLElement>('[data-testid]'),
    ({ dataset }) => dataset.testid!,
  );
  return [
    ...new Set([
      ...texts.filter(text => personalTexts.some(word => text.includes(word))),
      ...identifiers.filter(id => personalTexts.some(word => id.includes(word.replace(/\s/g, '')))),
    ]),
  ];
}
