import { Enum, type Field, Reader, Type, types } from "protobufjs";

/** Reads a message as a plain record in which every field is its own. */
export type Decode = (source: Uint8Array | Reader, length?: number) => object;

/** The method of `Reader` that reads a field's value; nothing for a message within the message. */
function readerOf({ type, resolvedType }: Field): keyof typeof types.basic | undefined {
  if (resolvedType instanceof Type) return undefined;
  return resolvedType instanceof Enum ? "int32" : (type as keyof typeof types.basic);
}

const WORD = 2 ** 32;

/** Reads a 64-bit number. The codec's own way makes an object for each, and nearly every record has ids of this kind. */
function readLong(r: Reader, signed: boolean): number {
  let low = 0;
  let high = 0;
  let byte = 128;
  for (let shift = 0; byte > 127; shift += 7) {
    if (r.pos >= r.len || shift > 63) throw new RangeError("a number without an end");
    byte = r.buf[r.pos++];
    const bits = byte & 127;
    if (shift < 32) low |= bits << shift;
    // the fifth byte belongs to both halves
    if (shift >= 28) high |= shift === 28 ? bits >> 4 : bits << (shift - 32);
  }
  return (signed ? high : high >>> 0) * WORD + (low >>> 0);
}

const longs: Record<string, string> = { int64: "readLong(r, true)", uint64: "readLong(r, false)" };

const defaults: Record<string, string> = { string: '""', bool: "false", bytes: "new Uint8Array(0)" };

/** What a field holds when the message leaves it out. */
function defaultOf(field: Field): string {
  if (field.repeated) return "[]";
  const reader = readerOf(field);
  return reader ? (defaults[reader] ?? "0") : "null";
}

/** The lines that read a field, one for each form in which it may come. */
function casesOf(field: Field, index: number): string[] {
  const reader = readerOf(field);
  // true bytes would else stay a window on the connection's buffer
  const simple = longs[reader ?? ""] ?? `r.${reader}()${reader === "bytes" ? ".slice()" : ""}`;
  const value = reader ? simple : `types[${index}].decode(r, r.size())`;
  const when = (form: number, action: string) => `case ${(field.id << 3) | form}: ${action}; continue;`;
  const form = reader ? types.basic[reader] : 2;
  if (!field.repeated) return [when(form, `m.${field.name} = ${value}`)];
  const single = when(form, `m.${field.name}.push(${value})`);
  return reader && reader in types.packed ? [single, when(2, `r.${reader}s(m.${field.name})`)] : [single];
}

/**
 * Writes the decoder of a message type. The codec's own leaves defaults on a prototype, where copying loses them,
 * and turns 64-bit numbers into texts when a record becomes JSON.
 */
export function makeDecoder(type: Type): Decode {
  const fields = type.fieldsArray;
  const code = `return function decode(source, length) {
    const r = source instanceof Reader ? source : Reader.create(source);
    const limit = r.len;
    const end = length === undefined ? limit : r.pos + length;
    if (end > limit) throw new RangeError("a part is longer than its message");
    r.len = end;
    const m = { ${fields.map(field => `${field.name}: ${defaultOf(field)}`).join(", ")} };
    while (r.pos < end) {
      const tag = r.tag();
      switch (tag) {
        ${fields.flatMap(casesOf).join("\n        ")}
      }
      r.skipType(tag & 7, 0, tag >>> 3);
    }
    r.len = limit;
    return m;
  }`;
  return new Function("Reader", "readLong", "types", code)(
    Reader,
    readLong,
    fields.map(field => field.resolvedType),
  );
}
