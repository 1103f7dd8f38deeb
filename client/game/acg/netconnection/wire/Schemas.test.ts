/*
 * Checks that message types made from schema text write bodies and read them back as plain,
 * complete records. Most tests take a fresh type from the small schema below, so a decoder
 * replaced in one test can't reach another. Messages that the encoder wouldn't write itself, such
 * as mixed list forms or damaged ones, are put together byte by byte. The last test loads schemas
 * through a fetch function that answers from memory.
 */
import { type Reader, Writer } from "protobufjs";
import { expect, it } from "vitest";
import { loadSchemas, Schemas } from "./Schemas";

const schema = `
syntax = "proto3";
package netData;
enum emKind { KIND_NONE = 0; KIND_ONE = 1; }
message stPart { int32 nId = 1; }
message stWhole {
  int64 dwOnlyId = 1;
  uint64 guid = 2;
  bytes szName = 3;
  bool isPlayer = 4;
  repeated int32 ids = 5;
  repeated stPart parts = 6;
  stPart best = 7;
  double share = 8;
  emKind kind = 9;
  repeated bytes names = 10;
}
message pbFightCompressRounds { bytes compressdata = 1; }
`;
const empty = {
  dwOnlyId: 0,
  guid: 0,
  szName: "",
  isPlayer: false,
  ids: [],
  parts: [],
  best: null,
  share: 0,
  kind: 0,
  names: [],
};
const whole = () => new Schemas([schema]).find("netData.stWhole")!;

it("brings every value there and back", () => {
  const type = whole();
  const body = {
    dwOnlyId: -(2 ** 53 - 1),
    guid: 2 ** 53 - 1,
    szName: "剑客 with a name that is longer than the codec's short texts are",
    isPlayer: true,
    ids: [1, -1, 300],
    parts: [{ nId: 1 }, { nId: 0 }],
    best: { nId: 5 },
    share: 0.25,
    kind: 1,
    names: ["a", "乙"],
  };
  expect(type.verify(body)).toBeNull();
  expect(type.decode(type.encode(body).finish())).toEqual(body);
  // The values sit where the byte count or the halves change: 127 fits one byte, 128 needs two, 2
  // ** 28 first reaches the fifth byte, which both halves share, and 2 ** 35 the sixth.
  for (const dwOnlyId of [0, 1, 127, 128, -1, 2 ** 28, 2 ** 31, 2 ** 32, 2 ** 35, 123_456_789_012, -500]) {
    expect(type.decode(type.encode({ dwOnlyId }).finish())).toEqual({ ...empty, dwOnlyId });
  }
});

it("gives records whose every field is their own, so that copies are whole", () => {
  const record = whole().decode(new Uint8Array(0));
  // Spreading copies own fields only, so a default left on a prototype would be missing here.
  expect({ ...record }).toEqual(empty);
  expect(JSON.parse(JSON.stringify(record))).toEqual(empty);
  expect(whole().decode(Uint8Array.of(0x08, 0))).toStrictEqual(empty);
});

it("reads lists in both forms, and passes over what it doesn't know", () => {
  // A tag is the field's number times 8 plus its form: 40 announces a single value of `ids`, 42 a
  // packed run. Both must add to the same list.
  const bytes = Writer.create()
    .uint32((5 << 3) | 0)
    .int32(7)
    .uint32((5 << 3) | 2)
    .fork()
    .int32(8)
    .int32(9)
    .ldelim();
  // Field 1 comes with form 2 here, tag 10, but the decoder only has a case for tag 8, so the text
  // is skipped and `dwOnlyId` stays 0.
  bytes
    .uint32((99 << 3) | 2)
    .string("unknown")
    .uint32((1 << 3) | 2)
    .string("a text in place of a number");
  expect(whole().decode(bytes.finish())).toEqual({ ...empty, ids: [7, 8, 9] });
});

it("reads a text that is cut within a letter", () => {
  // Each letter takes three bytes, so five bytes hold the first and two thirds of the second.
  const bytes = Writer.create()
    .uint32((3 << 3) | 2)
    .bytes(new TextEncoder().encode("剑客").slice(0, 5))
    .finish();
  expect(whole().decode(bytes)).toMatchObject({ szName: expect.stringMatching(/^剑\ufffd/) });
});

it("keeps true bytes as bytes of their own", () => {
  const type = new Schemas([schema]).find("netData.pbFightCompressRounds")!;
  const source = new Uint8Array(type.encode({ compressdata: Uint8Array.of(0, 255, 1) }).finish());
  const record = type.decode(source) as netData.pbFightCompressRounds;
  // Without a copy made in decoding, the record would now show zeros.
  source.fill(0);
  expect([...record.compressdata]).toEqual([0, 255, 1]);
});

it("names what is wrong with a body", () => {
  expect(whole().verify({ isPlayer: "true" })).toBe("isPlayer: boolean expected");
  expect(whole().verify({ parts: [{ nId: 1.5 }] })).toBe("parts.nId: integer expected");
});

it("throws on damaged messages", () => {
  // In turn: a tag without a value, a text of 5 bytes with one there, a part of 200 bytes with
  // none there, form 7, which doesn't exist, and a number that still goes on after ten bytes.
  for (const bytes of [[0x08], [0x1a, 5, 65], [0x32, 200, 1], [0x0f], [0x08, ...new Array(11).fill(255)]]) {
    expect(() => whole().decode(Uint8Array.from(bytes))).toThrow();
  }
});

it("uses a replaced decoder also for messages within messages", () => {
  const schemas = new Schemas([schema]);
  const part = schemas.find("netData.stPart")!;
  const { decode } = part;
  // Setting up `stWhole` leaves a part alone that already has its own `decode`, so the replacement
  // stays.
  part.decode = (source: Uint8Array | Reader, length) => ({ ...decode(source, length), read: true });
  const type = schemas.find("netData.stWhole")!;
  expect(type.decode(type.encode({ best: { nId: 3 } }).finish())).toMatchObject({ best: { nId: 3, read: true } });
});

it("knows names that are no messages", () => {
  const schemas = new Schemas([schema]);
  expect(schemas.find("netData.stNothing")).toBeUndefined();
  expect(() => schemas.find("netData.emKind")!.decode(new Uint8Array(0))).toThrow();
});

it("fetches each file once, imports too, and counts every entry", async () => {
  const texts: Record<string, string> = {
    "a.proto": 'syntax = "proto3"; package netData; import "base.proto"; message stA { stBase base = 1; }',
    "b.proto": 'syntax = "proto3"; package netData; import "base.proto"; message stB { stBase base = 1; }',
    "base.proto": 'syntax = "proto3"; package netData; message stBase { int32 id = 1; }',
  };
  const fetched: string[] = [];
  const loaded: string[] = [];
  const fetchText = async (file: string): Promise<string> => {
    fetched.push(file);
    return texts[file];
  };
  const schemas = await loadSchemas(["a.proto", "b.proto", "a.proto"], fetchText, file => loaded.push(file));
  expect(fetched.sort()).toEqual(["a.proto", "b.proto", "base.proto"]);
  expect(loaded).toHaveLength(3);
  expect(schemas.find("netData.stB")!.decode(Uint8Array.of(10, 2, 8, 5))).toEqual({ base: { id: 5 } });
  // The text of "c.proto" is undefined, and one failed file rejects the whole load.
  await expect(loadSchemas(["a.proto", "c.proto"], fetchText)).rejects.toThrow();
});
