import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { parse, Root } from "protobufjs";
import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { frameOf, readSchemas, startConnection, TestSocket } from "#test/kit/connection";

const MESSAGES = 100_000;
const ROUNDS = 10;

const item = (id: number) => ({ i64ItemID: 8e12 + id, dwBaseID: 31_000 + id, btLocation: 1, btIndex: id, dwCount: 3 });

/** What a server sends while somebody plays: id, type, body, and how many of a hundred messages are like it. */
const traffic: [id: string, path: string, body: object, share: number][] = [
  ["2.2", "netData.stCretValueChange", { type: 3, changed: -500, finalValue: 123_456_789 }, 40],
  ["3.2", "netData.stCretUpdateItem", { btPosition: 3, item: item(7) }, 25],
  ["2.6", "netData.stNoticeCode", { maincmd: 3, subcmd: 105, parm1: 44, items: [{ itemid: 5, itemcount: 6 }] }, 20],
  [
    "3.41",
    "netData.stHeroPiecesInfo",
    { infos: Array.from({ length: 40 }, (_, i) => ({ itemid: i, itemcount: 9 })) },
    10,
  ],
  ["3.3", "netData.stCretItems", { btPosition: 3, items: Array.from({ length: 60 }, (_, i) => item(i)) }, 5],
];

/** The types as the codec alone makes them. */
function plainTypes(): Root {
  const folder = join(import.meta.dirname, "../../build/res/protobuf");
  const root = new Root();
  for (const file of readdirSync(folder)) parse(readFileSync(join(folder, file), "utf8"), root, { keepCase: true });
  return root;
}

/** The fastest of several rounds of each, taken in turns so that both meet the same machine. */
function race(...runs: (() => void)[]): number[] {
  const best = runs.map(() => Number.POSITIVE_INFINITY);
  for (let round = 0; round < ROUNDS; round++) {
    runs.forEach((run, i) => {
      const start = performance.now();
      run();
      best[i] = Math.min(best[i], performance.now() - start);
    });
  }
  return best;
}

/** Messages from the connection to their notices, beside plain decoding of the same bytes. */
export async function wire(): Promise<{ name: string; ours: number; plain: number; unit: string }[]> {
  const schemas = readSchemas();
  const { net, take } = startConnection(traffic.map(([id]) => id));
  for (const [id, path] of traffic) RpcDecoderFac.getIns()!.registerDecoder(id, path);
  net.tryConnect({ ip: "bench", port: 1, btNeedPreLogin: false });
  TestSocket.last.open();

  const hundred = traffic.flatMap(([id, path, body, share]) =>
    Array.from({ length: share }, () => ({ path, frame: frameOf(schemas, id, path, body) })),
  );
  const root = plainTypes();
  const plain = hundred.map(({ path, frame }) => ({
    type: root.lookupType(path),
    bytes: frame.slice(14, 14 + new DataView(frame.buffer).getUint32(10)),
  }));

  const [ours, bare] = race(
    () => {
      for (let i = 0; i < MESSAGES; i++) {
        TestSocket.last.onmessage!({ data: hundred[i % 100].frame.buffer as ArrayBuffer });
        if (i % 100 === 99 && take().length !== 100) throw new Error("messages were lost");
      }
    },
    () => {
      for (let i = 0; i < MESSAGES; i++) plain[i % 100].type.decode(plain[i % 100].bytes);
    },
  );
  return [{ name: "100,000 messages to notices", ours, plain: bare, unit: "ms" }];
}
