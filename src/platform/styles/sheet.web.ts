// The page's style sheet. In builds for browsers, this replaces the library's own (see `metro.config.js`), which checks
// all rules again each time a component is rendered with them.

/**
 * Whether the browser doesn't support the rule. Adding such a rule would cause an error, and browsers read all scripts
 * again to find the line of an error.
 */
const isUnsupported = (rule: string) =>
  /:-(moz|ms)-/.test(rule) && !CSS.supports(`selector(${rule.split(/[,{]/)[0]})`);

/**
 * Creates a sheet with groups of rules. Rules of higher groups override lower ones: the margin of one side overrides
 * the margin of all sides.
 */
export default function createSheet(sheet: CSSStyleSheet | null) {
  const addedRules = new Set<string>();
  const groups: { group: number; rules: string[] }[] = [];

  return {
    getTextContent: () => groups.flatMap(({ rules }) => rules).join('\n'),
    insert(rule: string, group: number) {
      if (addedRules.has(rule)) return;
      addedRules.add(rule);
      if (isUnsupported(rule)) return;
      let ruleIndex = 0;
      let groupIndex = 0;
      for (; groups[groupIndex] && groups[groupIndex]!.group <= group; groupIndex++)
        ruleIndex += groups[groupIndex]!.rules.length;
      if (groups[groupIndex - 1]?.group !== group) groups.splice(groupIndex++, 0, { group, rules: [] });
      try {
        sheet?.insertRule(rule, ruleIndex);
        groups[groupIndex - 1]!.rules.push(rule);
      } catch {
        // Invalid rules are ignored.
      }
    },
  };
}
