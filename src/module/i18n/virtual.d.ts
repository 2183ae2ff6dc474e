/**
 * Gives imports under `virtual:phrases/` the type of a record of texts.
 */
declare module 'virtual:phrases/*' {
  const table: Record<string, string>;
  export default table;
}
