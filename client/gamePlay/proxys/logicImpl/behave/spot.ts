/*
 * Answers two questions about a command: whether the creature already stands where it can be
 * carried out, and if not, which cell to walk to. `hasArrived` and `findWalk` each look up the
 * command's type in a table of functions, `reached` and `ways`, and both take live positions from
 * `cellOf`. The arrival check of an attack also stores the chosen skill on the command, where the
 * search for a walk reads it. Skills have their own rules on each side, `skillReaches` and
 * `toSkillRange`, so a change to one target type concerns both.
 */
import { world } from "#client/game/acg/logic/world";
import type { Point } from "#engine/Container";
import { LogicUtil } from "../LogicUtil";
import type { Cret } from "../materias/Cret";
import { QueryTools } from "../QueryTools";
import type { SkillRow } from "../rows";
import { SkillTargetType } from "../types/SkillTargetType";
import type { AI } from "./AI";
import type { BehaveCmd } from "./BehaveCmd";
import { BehaveDestIdType } from "./BehaveDestIdType";
import { BehaveDistance } from "./BehaveDistance";
import { BehaveType } from "./BehaveType";

/** Where a walk leads; the target's own cell may be one that nobody can stand on. */
export interface Walk {
  /**
   * Set only for an NPC visited by template, whose row names its map.
   */
  mapId?: number;
  cell: Point;
  posCanMove: boolean;
}

/**
 * Here `own` is certain, since `hasArrived` gives up without it; a `FindWalk` must cope with its
 * absence.
 */
type Reached = (behave: BehaveCmd, own: Point, ai: AI) => boolean;
type FindWalk = (behave: BehaveCmd, own: Point | undefined) => Walk | undefined | "stay";

/** The cell that a creature stands on: its avatar knows it before the server does. */
export function cellOf(cret: Cret | undefined): Point | undefined {
  if (!cret) return undefined;
  const { location } = cret;
  const cell = world.avatar?.avatarProxy?.getRoleGridPoint(cret.tmpID);
  // The server's position counts only when the avatar gives no cell; without either the result is
  // undefined.
  return cell ?? (location && { x: location.wCurX, y: location.wCurY });
}

/**
 * Measures each axis by itself, so the reach is a square: with 2 cells, (5,5) is near (7,3) but
 * not (8,5). 0 asks for the same cell, and a missing point is never near.
 */
export const isNear = (a: Point | undefined, b: Point | undefined, cells: number): boolean =>
  a !== undefined && b !== undefined && Math.abs(a.x - b.x) <= cells && Math.abs(a.y - b.y) <= cells;

export const targetOf = (behave: BehaveCmd): Cret | undefined => world.data.crets.get(behave.destId);

/**
 * Tells how to read `destId`: as a template's id, or as the key of a creature in
 * `world.data.crets`.
 */
const byTemplate = (behave: BehaveCmd) => behave.destIdType === BehaveDestIdType.TEMPLATE;
const destination = (behave: BehaveCmd): Point => ({ x: behave.destGridX, y: behave.destGridY });

/** The cell that a template's row names as its place. */
function homeOf(behave: BehaveCmd, table: "mydb_npcgen_tbl" | "mydb_monster_tbl"): Point | undefined {
  const row = QueryTools.getTpl(behave.destId, table) as { gridX?: number; gridY?: number } | undefined;
  // Compares with undefined, so a coordinate of 0 is a valid place here.
  return row?.gridX === undefined || row.gridY === undefined ? undefined : { x: row.gridX, y: row.gridY };
}

/** Where a hunt goes: its cell, or else where its monster lives. */
function huntingGround(behave: BehaveCmd): Point | undefined {
  // A coordinate of 0 counts as not given: (0, 12) leads to the monster's home instead.
  if (behave.destGridX && behave.destGridY) return destination(behave);
  return behave.destId ? homeOf(behave, "mydb_monster_tbl") : undefined;
}

// ---- is the creature there?

const onCell: Reached = (behave, own) => isNear(own, destination(behave), 0);

const reached: { [type: number]: Reached } = {
  [BehaveType.MOVE]: onCell,
  [BehaveType.MOVE_BY_CLICK_MAP]: onCell,
  // The distance is tested first, so a target is sought only once the creature is close.
  [BehaveType.MOVE_BY_AUTO_HUTING]: (behave, own, ai) =>
    onCell(behave, own, ai) ||
    (isNear(own, destination(behave), BehaveDistance.AUTO_HUNT) && ai.getAutoHuntTarget(behave) !== undefined),
  [BehaveType.VISIT_NPC]: (behave, own) => {
    const cell = byTemplate(behave) ? homeOf(behave, "mydb_npcgen_tbl") : cellOf(targetOf(behave));
    return isNear(own, cell, BehaveDistance.VISIT_NPC);
  },
  [BehaveType.ATTACK]: (behave, own, ai) => {
    const cell = cellOf(targetOf(behave));
    if (!cell) return false;
    // Chosen once and kept on the command, so later checks and `toSkillRange` work with the same
    // skill.
    behave.skill ??= ai.cret.getSkill4Attack();
    // A skill without a row has no range to test and counts as in reach.
    return !behave.skill?.baseInfo || LogicUtil.targetInSkillRange(cell, own, behave.skill.baseInfo);
  },
  [BehaveType.USE_SKILL]: (behave, own) => {
    const row = behave.skill?.baseInfo;
    return row !== undefined && skillReaches(row, behave, own);
  },
  [BehaveType.AUTO_HUNT]: (behave, own, ai) => {
    const ground = huntingGround(behave);
    // With neither a place nor a monster named, the hunt starts where the creature stands.
    if (!ground && !behave.destId) return true;
    if (isNear(own, ground, 0)) return true;
    // Short of the exact cell, being within `startBehaveDis` is enough only when there is
    // something to hunt. An unknown ground is never near.
    return isNear(own, ground, behave.startBehaveDis) && ai.getAutoHuntTarget(behave) !== undefined;
  },
  [BehaveType.PICK_STUFF]: (behave, own) =>
    isNear(own, byTemplate(behave) ? destination(behave) : cellOf(targetOf(behave)), BehaveDistance.PICK_STUFF),
  // No distance is tested here; the walk for this type compares it with `PICK_ITEM`.
  [BehaveType.PICK_GROUND_ITEM]: () => true,
};

function skillReaches(row: SkillRow, behave: BehaveCmd, own: Point): boolean {
  const cell = cellOf(targetOf(behave));
  // A function, so that the range is worked out only in the cases that need it.
  const reachesTarget = () => LogicUtil.targetInSkillRange(cell, own, row);
  switch (row.targetType) {
    case SkillTargetType.SINGLE_SELF:
      // A missing target doesn't hold back this type, even when the row asks for one; in the next
      // case it isn't excused.
      return !row.needTarget || !cell || reachesTarget();
    case SkillTargetType.MULTI_SELF:
      return Boolean(row.isPositive) || !row.needTarget || reachesTarget();
    case SkillTargetType.MULTI_EARTH:
    case SkillTargetType.MIX_EARTH_DOT:
      if (row.isShift) return true;
      // Without a needed target, the range is measured to the cell that the command names.
      return row.needTarget ? reachesTarget() : LogicUtil.targetInSkillRange(destination(behave), own, row);
    default:
      return reachesTarget();
  }
}

/** Whether a creature is where it can do what it is about to do. */
export function hasArrived(ai: AI, behave: BehaveCmd): boolean {
  const own = cellOf(ai.cret);
  // Cells of different maps can't be compared, so the map has to match first.
  if (!own || behave.destMap !== world.data.map?.dwBaseId) return false;
  // A type without an entry never arrives, while `findWalk` answers "stay" for it.
  return reached[behave.type]?.(behave, own, ai) ?? false;
}

// ---- which way is it?

const toCell: FindWalk = behave => ({ cell: destination(behave), posCanMove: true });

/**
 * Gives "stay" when the skill needs no walk, nothing when there is no skill row or no cell to head
 * for, and otherwise a walk towards the target.
 */
const toSkillRange: FindWalk = (behave, own) => {
  const row = behave.skill?.baseInfo;
  if (!row) return undefined;
  const onGround = row.targetType === SkillTargetType.MULTI_EARTH || row.targetType === SkillTargetType.MIX_EARTH_DOT;
  const aroundSelf = row.targetType === SkillTargetType.SINGLE_SELF || row.targetType === SkillTargetType.MULTI_SELF;
  if (aroundSelf && (row.targetType === SkillTargetType.SINGLE_SELF || row.isPositive || !row.needTarget))
    return "stay";
  if (onGround && row.isShift) return "stay";
  // A spot on the ground is never walked to: within `castDistanceMax` on both axes the creature
  // stays, beyond it there is no walk.
  if (onGround && !row.needTarget)
    return isNear(own, destination(behave), row.castDistanceMax ?? 0) ? "stay" : undefined;
  const target = cellOf(targetOf(behave));
  if (!target) return undefined;
  // A skill that must be in line with its target prefers a cell from `getPosOf8Dir2Target`;
  // without one the walk leads to the target's own cell.
  const onLine = row.targetInSameDir && own ? LogicUtil.getPosOf8Dir2Target(target, own, row) : undefined;
  return onLine ? { cell: onLine, posCanMove: true } : { cell: target, posCanMove: false };
};

const ways: { [type: number]: FindWalk } = {
  [BehaveType.MOVE]: toCell,
  [BehaveType.MOVE_BY_CLICK_MAP]: toCell,
  [BehaveType.MOVE_BY_AUTO_HUTING]: toCell,
  [BehaveType.ATTACK]: toSkillRange,
  [BehaveType.USE_SKILL]: toSkillRange,
  [BehaveType.VISIT_NPC]: behave => {
    const npc = byTemplate(behave) ? QueryTools.getTpl(behave.destId, "mydb_npcgen_tbl") : undefined;
    if (npc) return { mapId: npc.mapId, cell: { x: npc.gridX, y: npc.gridY }, posCanMove: false };
    // A template without a row ends here with no cell, and so with no walk.
    const cell = byTemplate(behave) ? undefined : cellOf(targetOf(behave));
    return cell && { cell, posCanMove: false };
  },
  [BehaveType.AUTO_HUNT]: behave => {
    const cell = huntingGround(behave);
    return cell && { cell, posCanMove: true };
  },
  [BehaveType.PICK_STUFF]: (behave, own) => {
    if (byTemplate(behave)) return toCell(behave, own);
    const cell = cellOf(targetOf(behave));
    if (isNear(own, cell, BehaveDistance.PICK_STUFF)) return "stay";
    return cell && { cell, posCanMove: false };
  },
  [BehaveType.PICK_GROUND_ITEM]: (behave, own) => {
    const item = world.data.dropItems.get(behave.destId);
    // An item that is no longer in `dropItems` leaves the cell undefined, which is not near and
    // yields no walk.
    const cell = item && { x: item.dwCurx, y: item.dwCury };
    if (isNear(own, cell, BehaveDistance.PICK_ITEM)) return "stay";
    return cell && { cell, posCanMove: true };
  },
};

/** The walk to where a behaviour takes place; "stay" when it needs none, nothing when the place is gone. */
export function findWalk(ai: AI, behave: BehaveCmd): Walk | undefined | "stay" {
  const way = ways[behave.type];
  return way ? way(behave, cellOf(ai.cret)) : "stay";
}
