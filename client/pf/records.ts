/** Reads a JSON text that should hold a record; nothing when it holds anything else. */
export function readRecord<Fields extends object = { [field: string]: unknown }>(text: string): Fields | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === "object" && value ? (value as Fields) : undefined;
  } catch {
    return undefined;
  }
}
