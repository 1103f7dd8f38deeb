/*
 * Turns a request into a command for the AI's queue. The fields common to all types are set first,
 * then a table entry for the type adds target, skill and cell, and may refuse by returning false.
 * Whether a creature or item with a temporary id exists is not checked here; the AI does that when
 * the command becomes current.
 */
import { world } from "#client/game/acg/logic/world";
import type { Point } from "#engine/Container";
import type { Cret } from "../materias/Cret";
import { QueryTools } from "../QueryTools";
import { BehaveCmd } from "./BehaveCmd";
import { BehaveDestIdType } from "./BehaveDestIdType";
import { BehaveDistance } from "./BehaveDistance";
import type { BehaveReq } from "./BehaveReq";
import { BehaveType } from "./BehaveType";

/** Makes the behaviour that is asked for; nothing when its monster or NPC isn't known. */
export function createBehave(req: BehaveReq | null | undefined, cret: Cret): BehaveCmd | undefined {
  if (!req) return undefined;
  const behave = new BehaveCmd();
  behave.type = req.dwType;
  // A map id of 0 also means the current map.
  behave.destMap = req.dwMapId || (world.data.map?.dwBaseId ?? 0);
  behave.spotArriven = req.spotArriven ?? false;
  // Just an explicit false refuses. A type without an entry, such as DIG_MINE, still gives a
  // command with the common fields.
  return fill[req.dwType]?.(behave, req, cret) === false ? undefined : behave;
}

type Fill = (behave: BehaveCmd, req: BehaveReq, cret: Cret) => void | false;

const aimAtCret: Fill = (behave, req) => {
  behave.destId = req.dwTargetTmpId ?? 0;
  behave.destIdType = req.dwDestIdType ?? BehaveDestIdType.TEMP;
  goTo(behave, cellOf(req));
};

/**
 * Without a targetPos the cell stays 0,0.
 */
const goToTarget: Fill = (behave, req) => goTo(behave, req.targetPos);

/** What each type takes from the request. */
const fill: { [type: number]: Fill } = {
  [BehaveType.MOVE]: (behave, req) => goTo(behave, cellOf(req)),
  [BehaveType.MOVE_BY_CLICK_MAP]: goToTarget,
  [BehaveType.MOVE_BY_AUTO_HUTING]: goToTarget,
  [BehaveType.ATTACK]: aimAtCret,
  [BehaveType.PICK_STUFF]: aimAtCret,
  [BehaveType.USE_SKILL]: (behave, req) => {
    behave.destId = req.dwTargetTmpId ?? 0;
    behave.skill = req.skill;
    goTo(behave, cellOf(req));
  },
  [BehaveType.PICK_GROUND_ITEM]: (behave, req) => {
    behave.destId = req.dwTargetTmpId ?? 0;
  },
  [BehaveType.VISIT_NPC]: (behave, req) => {
    behave.destIdType = req.dwDestIdType ?? BehaveDestIdType.TEMP;
    behave.destId = req.dwTargetTmpId ?? 0;
    // The bare return accepts the command, with no cell set. A template instead brings its NPC's
    // own cell, whatever cell was asked for.
    if (behave.destIdType === BehaveDestIdType.TEMP) return;
    const npc = QueryTools.getTpl(req.dwBaseId ?? 0, "mydb_npcgen_tbl");
    if (!npc) return false;
    behave.destId = npc.id;
    goTo(behave, { x: npc.gridX, y: npc.gridY });
  },
  [BehaveType.AUTO_HUNT]: (behave, req, cret) => {
    behave.startBehaveDis = req.atkAlongPath ? BehaveDistance.AUTO_HUNT_A : BehaveDistance.AUTO_HUNT;
    // A 0 on either axis counts as no cell, so 0,7 is dropped.
    const cell = req.dwGridX && req.dwGridY ? cellOf(req) : undefined;
    if (req.dwBaseId) {
      if (!QueryTools.getTpl(req.dwBaseId, "mydb_monster_tbl")) return false;
      behave.destId = req.dwBaseId;
      behave.destIdType = BehaveDestIdType.TEMPLATE;
      // A hunt for one monster without a cell keeps 0,0, while a hunt for any monster falls back
      // to where the creature stands.
      goTo(behave, cell);
    } else goTo(behave, cell ?? (cret.location && { x: cret.location.wCurX, y: cret.location.wCurY }));
  },
};

const cellOf = (req: BehaveReq): Point => ({ x: req.dwGridX ?? 0, y: req.dwGridY ?? 0 });

function goTo(behave: BehaveCmd, cell?: Point): void {
  if (!cell) return;
  behave.destGridX = cell.x;
  behave.destGridY = cell.y;
}
