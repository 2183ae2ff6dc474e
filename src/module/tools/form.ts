type Value = string | number | boolean | object | null | undefined;

/**
 * The body of a request: every value escaped, records and lists as JSON text, fields without a value left out. The server
 * reads back the same texts whatever a player typed.
 */
export function formBody(fields: Record<string, Value>): string {
  return Object.entries(fields)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${key}=${encodeContent(typeof value === 'object' ? JSON.stringify(value) : String(value))}`)
    .join('&');
}

/** Escapes a text for a body or a header. */
export function encodeContent(text: string): string {
  // Half a character pair, left by cutting a text, cannot be escaped.
  return encodeURIComponent(text.replace(/\p{Surrogate}/gu, '?'));
}
