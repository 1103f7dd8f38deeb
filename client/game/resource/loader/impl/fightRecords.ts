import type { MessageTypes } from "#client/game/acg/netconnection/wire/Schemas";
import { ByteArray } from "#client/simAPI/ByteArray";

/** Lets every fight record, wherever it comes from, hold its rounds in `rounds`, however they were sent. */
export function unpackFightRecords(types: MessageTypes): void {
  const result = types.find("netData.pbFightResult")!;
  const rounds = types.find("netData.pbFightRounds")!;
  const decode = result.decode;
  result.decode = (source, length) => {
    const record = decode.call(result, source, length) as netData.pbFightResult;
    if (!record.ver) return record;
    const packed = record.compressedrounds?.compressdata;
    if (packed?.length) {
      const data = new ByteArray(packed);
      data.uncompress();
      record.rounds = (rounds.decode(data._byteView_) as netData.pbFightRounds).rounds;
    } else record.rounds = record.newrounds?.rounds ?? [];
    return record;
  };
}
