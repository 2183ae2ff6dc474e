const LONGEST = 8000;

const secretName = /token|session|sdk|authorization|password/i;
/** A secret inside a text, such as an answer that broke off in the middle: its name, then its value. */
const secretInText = /((?:token|session|sdk|authorization|password)\w*[\\"']*\s*[:=]\s*[\\"']*)[^\\"'&,;}\s]+/gi;

/** The JSON text of a report for the server's log: without whatever lets somebody in, and of bounded length. */
export function prepareLog(report: unknown): string {
  let text: string;
  try {
    text = JSON.stringify(report, withoutSecrets) ?? '{}';
  } catch (error) {
    text = JSON.stringify({ unreadable: String(error) });
  }
  return text.length <= LONGEST ? text : JSON.stringify({ beginning: text.slice(0, LONGEST) });
}

function withoutSecrets(name: string, value: unknown): unknown {
  if (secretName.test(name)) return undefined;
  const plain = value instanceof Error ? String(value) : value;
  return typeof plain === 'string' ? plain.replace(secretInText, '$1…') : plain;
}
