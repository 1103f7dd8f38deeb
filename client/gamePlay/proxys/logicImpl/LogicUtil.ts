import { world } from "#client/game/acg/logic/world";
import { SocketUtil } from "#client/game/acg/netconnection/socket/cpp/socket/SocketUtil";
import { Int64Util } from "#client/game/acg/netconnection/socket/cpp/util/Int64Util";
import { ByteArray } from "#client/simAPI/ByteArray";
import type { Point } from "#engine/Container";
import { MapUtil } from "../mapImpl/MapUtil";
import type { DropItem } from "./materias/DropItem";
import { aimsAtCreature, type SkillRow } from "./rows";
import { SkillTargetType } from "./types/SkillTargetType";

/** The step to the neighbour in each direction, clockwise from up; y grows downwards. */
const steps = [
  { x: 0, y: -1 },
  { x: 1, y: -1 },
  { x: 1, y: 0 },
  { x: 1, y: 1 },
  { x: 0, y: 1 },
  { x: -1, y: 1 },
  { x: -1, y: 0 },
  { x: -1, y: -1 },
];

/** The next cell in a direction; nothing for none. */
export function neighbourOf(cell: Point, dir: number): Point | undefined {
  const step = steps[dir];
  return step && { x: cell.x + step.x, y: cell.y + step.y };
}

/** How far from the target a caster looks for a place on its lines. */
const LONGEST_LINE = 10;

interface Spot extends Point {
  /** Length of the way there. */
  distance: number;
}

/** Ids as the map's messages carry them, directions on the grid, and the reach of skills. */
export class LogicUtil {
  static readonly wedge = 256;
  /** Stands for a message without a body. */
  static readonly NULL_CMD = "nullCmd";

  /** The number of an id that is written as a list of bytes. */
  static i64ToNum(bytes: string): number {
    const buffer = Int64Util.getInt64Byte(bytes);
    buffer.position = 0;
    return SocketUtil.readInt64(buffer);
  }

  static NumToI64(id: number): string {
    const buffer = new ByteArray();
    SocketUtil.writeInt64(id, buffer);
    return Int64Util.getInt64Key(buffer);
  }

  // ---- directions

  /** In degrees, from -180 to 180. */
  static parseAngle(dx: number, dy: number): number {
    return (Math.atan2(dy, dx) * 180) / Math.PI;
  }

  /** The nearest of the eight directions; -1 for no offset. An angle between two belongs to the one before it. */
  static parseDir(dx: number, dy: number): number {
    if (dx === 0 && dy === 0) return -1;
    return (Math.ceil((this.parseAngle(dx, dy) - 22.5) / 45) + 10) % 8;
  }

  static getNextGridByDir(from: Point, to: Point): Point | undefined {
    return neighbourOf(from, this.parseDir(to.x - from.x, to.y - from.y));
  }

  /** True when a lies on one of the eight lines through b. */
  static targetIn8Dir(a: Point, b: Point): boolean {
    const dx = Math.abs(a.x - b.x);
    const dy = Math.abs(a.y - b.y);
    return dx === 0 || dy === 0 || dx === dy;
  }

  // ---- the reach of skills

  /** Whether the skill, cast at a cell, reaches the target's. */
  static targetInSkillRange(target: Point | undefined, from: Point | undefined, row: SkillRow): boolean {
    if (!target || !from) return true;
    // the caster first has to step onto a line with the target
    if (row.targetInSameDir && !this.targetIn8Dir(target, from) && this.getPosOf8Dir2Target(target, from, row))
      return false;
    const aroundSelf = row.targetType === SkillTargetType.SINGLE_SELF || row.targetType === SkillTargetType.MULTI_SELF;
    if (!aimsAtCreature(row) && (aroundSelf || row.isShift)) return true;
    const spreads = aimsAtCreature(row) && row.targetType === SkillTargetType.MULTI_SELF;
    const reach = (spreads ? row.AOEExtend : row.castDistanceMax) ?? 0;
    return Math.abs(target.x - from.x) <= reach && Math.abs(target.y - from.y) <= reach;
  }

  /** The cell from which the skill reaches the target along a line, with the shortest way there. */
  static getPosOf8Dir2Target(target: Point, own: Point, row: SkillRow): Point | undefined {
    const dx = target.x - own.x;
    const dy = target.y - own.y;
    const dir = this.parseDir(dx, dy);
    const spots = this.getCandiPointsOf8Dir(target, own, dir, row);
    if (!this.targetIn8Dir(target, own)) {
      // of the two lines beside the exact angle, the one that isn't nearest
      const before = (Math.floor(this.parseAngle(dx, dy) / 45) + 10) % 8;
      spots.push(...this.getCandiPointsOf8Dir(target, own, dir === before ? (before + 1) % 8 : before, row));
    }
    spots.sort((a, b) => a.distance - b.distance);
    return spots[0] && { x: spots[0].x, y: spots[0].y };
  }

  /** The cells on the target's line in one direction from which the skill reaches it. */
  static getCandiPointsOf8Dir(target: Point, own: Point, dir: number, row: SkillRow): Spot[] {
    const spots: Spot[] = [];
    const step = steps[dir];
    for (let r = 1; step && r <= LONGEST_LINE; r++) {
      const cell = { x: target.x - r * step.x, y: target.y - r * step.y };
      if (!MapUtil.canMoveTo(own, cell, 0) || !this.targetInSkillRange(target, cell, row)) continue;
      spots.push({ ...cell, distance: MapUtil.curCfg.handleRoutine(own, cell)?.length ?? 0 });
    }
    return spots;
  }

  /** True when an item on the ground is nobody else's, or no longer. */
  static freeForLoot(item: DropItem): boolean {
    if (item.dwOwnerTmpId === 0 || world.data.isMyRole(item.dwOwnerTmpId)) return true;
    return Date.now() >= 1000 * item.btFreeTime + item.dwCreateTime;
  }
}
