/** What would reach into the phone's files or run in the page. */
const forbidden = /^(content|file|javascript|intent):/i;

/** How Android's browsers write the address of an application: its scheme stands behind the rest. */
const intent = /^intent:(?<rest>[^#]*)#Intent;(?:.*;)?scheme=(?<scheme>[\w+.-]+);/i;

/** The address by which the phone finds the application that a page asks for; nothing if no page may ask for it. */
export function addressOfApplication(address: string) {
  const { scheme, rest } = intent.exec(address)?.groups ?? {};
  const plain = scheme ? `${scheme}:${rest}` : address;
  return forbidden.test(plain) ? undefined : plain;
}
