/**
 * What the page says of somebody outside of a `SensitiveView`, which recordings of the screen would show. This runs
 * inside the page, so it can use nothing else from this file.
 */
export function unmasked(words: string[]) {
  const texts = Array.from(document.querySelectorAll<HTMLInputElement>('body *'), element => {
    if (element.closest('[data-sensitive]') || !element.checkVisibility()) return '';
    const own = Array.from(element.childNodes, node => (node.nodeType === 3 ? node.textContent : ''));
    return [...own, element.value].join('');
  });
  return [...new Set(texts.filter(text => words.some(word => text.includes(word))))];
}
