import { SocketUtil } from "#client/game/acg/netconnection/socket/cpp/socket/SocketUtil";
import { ByteArray } from "#client/simAPI/ByteArray";
import { MapGridType } from "./MapGridType";

const signs: { [sign: string]: number } = {
  ".": MapGridType.COMMON,
  "#": MapGridType.BLOCKED,
  m: MapGridType.MASKED,
  s: MapGridType.SAFE,
};

/** Makes a grid file from a drawing: a line for each row of cells, with "." free, "#" blocked, "m" masked and "s" safe. */
export function drawGrid(
  mapId: number,
  rows: readonly string[],
  cell = { width: 54, height: 36 },
  tile = 256,
): ByteArray {
  const file = new ByteArray();
  for (const size of [mapId, rows[0].length * cell.width, rows.length * cell.height, tile, tile])
    SocketUtil.writeShort(size, file);
  file.writeByte(cell.width);
  file.writeByte(cell.height);
  // only the first byte of a cell is the client's
  for (const sign of rows.join("")) file.writeInt(signs[sign]);
  file.position = 0;
  return file;
}
