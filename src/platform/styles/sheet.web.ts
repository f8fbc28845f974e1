// The page's style sheet. In builds for the browser this stands in the place of the library's own (see metro.config.js),
// which looks at every rule again whenever something is drawn with it.

/**
 * Whether the browser doesn't know the rule. Adding it would be an error, for which a browser reads all scripts again
 * to say where it happened.
 */
const isForeign = (rule: string) =>
  /:-(moz|ms)-/.test(rule) && !CSS.supports(`selector(${rule.split(/[,{]/)[0]})`);

/** Rules in groups: those of a higher one are stronger. So a margin on one side overrules that on all sides. */
export default function createSheet(sheet: CSSStyleSheet | null) {
  const known = new Set<string>();
  const groups: { group: number; rules: string[] }[] = [];

  return {
    getTextContent: () => groups.flatMap(({ rules }) => rules).join('\n'),
    insert(rule: string, group: number) {
      if (known.has(rule)) return;
      known.add(rule);
      if (isForeign(rule)) return;
      let place = 0;
      let at = 0;
      for (; groups[at] && groups[at]!.group <= group; at++) place += groups[at]!.rules.length;
      if (groups[at - 1]?.group !== group) groups.splice(at++, 0, { group, rules: [] });
      try {
        sheet?.insertRule(rule, place);
        groups[at - 1]!.rules.push(rule);
      } catch {
        // A rule that can't be read is left out.
      }
    },
  };
}
