/*
 * Carries news about creatures to three places that have to agree: the figures on the screen,
 * reached through `world.tellAvatars`, the `location` in the logic's data, and the map
 * configuration's record of who stands where. A change of cell goes through `place`, which keeps
 * the last two together, while the figure gets a message of its own. When a skill or the server
 * shifts the steered role, `stepped` tells the screens afterwards. Clicks run the other way and
 * become commands to the logic.
 */
import { world } from "#client/game/acg/logic/world";
import type { Point } from "#engine/Container";
import { MapSwitchTool } from "#sys/Managers/Others/MapSwitchTool";
import { BehaveDestIdType } from "../logicImpl/behave/BehaveDestIdType";
import { BehaveType } from "../logicImpl/behave/BehaveType";
import { LogicUtil } from "../logicImpl/LogicUtil";
import type { Cret } from "../logicImpl/materias/Cret";
import type { CretFeature } from "../logicImpl/materias/CretFeature";
import type { GridLocation, SimpleCret } from "../logicImpl/materias/SimpleCret";
import { QueryTools } from "../logicImpl/QueryTools";
import type { SkillRow } from "../logicImpl/rows";
import { CretType } from "../logicImpl/types/CretType";
import { MonsterType } from "../logicImpl/types/MonsterType";
import { avatars } from "./avatars";
import type { CretMove } from "./cmd/CretMoveCus";
import type { MapProxy } from "./MapProxy";
import { MapUtil } from "./MapUtil";

/** "2.18": a creature was put onto a cell, by a skill or without one. */
export interface AfterSpaceMove {
  dwTmpID: number;
  pointx: number;
  pointy: number;
  skillid: number;
  /** The skill's target. */
  tarid: number;
}

/** What templates of the map's figures may tell. */
interface Figure {
  modelId?: string;
  sceneModel?: string;
  title?: string;
  dir?: number;
  direction?: number;
  type?: number;
}

type ShiftingSkill = SkillRow & { isMotionShift?: number; castEffect?: string };

const middleOf = ({ wCurX, wCurY }: GridLocation): Point => MapUtil.curCfg.gridToPix(wCurX, wCurY);
const modelOf = (row: Figure | undefined) => row?.modelId ?? row?.sceneModel;
/**
 * The text "0" counts as no title, just like a missing one.
 */
const titleOf = (row: Figure | undefined): string => (row?.title && row.title !== "0" ? row.title : "");

/** Puts creatures on the map, takes them off, and moves them as the server says. */
export class MapCrets {
  constructor(private readonly _map: MapProxy) {}

  // ---- who is there

  /** @param simple a figure that has a place and nothing more */
  addCret(cret: Cret | SimpleCret, simple = false): void {
    // The casts check nothing at run time, so `simple` must match the object that is passed.
    if (simple) this.addSimple(cret as SimpleCret);
    else this.addFull(cret as Cret);
  }

  private addSimple(cret: SimpleCret): void {
    const row: Figure | undefined = cret.getTplInfo();
    world.tellAvatars("createMudule", {
      szModel: modelOf(row),
      dir: Math.max(cret.dir, 0),
      point: middleOf(cret.location),
      szTitle: titleOf(row),
      templateInfo: row,
      cret,
      bSingle: true,
    });
  }

  private addFull(cret: Cret): void {
    const { feature, location } = cret;
    // Without a feature or a place the creature is skipped before it is entered in the map
    // configuration, so no cell is held for a figure that isn't drawn.
    if (!feature || !location) return;
    MapUtil.curCfg.handleCretAdded(cret.tmpID);
    const row = this.rowOf(cret, feature);
    // The name is replaced before the figure is made, because `createMudule` is handed this same
    // creature.
    if (row?.type === MonsterType.MIR_ROLE_FOE || row?.type === MonsterType.MIR_ROLE_FRIEND)
      cret.sv("name", (feature as { szMasterName?: string }).szMasterName);
    // Players have no row here, so their sex serves as the model and their title stays empty.
    world.tellAvatars("createMudule", {
      szModel: feature.btCretType === CretType.PLAYER ? String(feature.Feature.sex) : modelOf(row),
      arModels: feature.Feature.arModels,
      dir: this.facingOf(cret, feature, row),
      point: middleOf(location),
      szTitle: titleOf(row),
      templateInfo: row,
      cret,
    });
  }

  private rowOf(cret: Cret, { btCretType, dwCretTypeId = 0 }: CretFeature): Figure | undefined {
    if (btCretType === CretType.PLAYER) return undefined;
    return btCretType === CretType.NPC ? QueryTools.getTpl(dwCretTypeId, "mydb_npcgen_tbl") : cret.getTplInfo();
  }

  /**
   * An NPC faces as its row says, whatever its own `dir`. For others a negative `dir` means
   * unknown: -1 with a row's `direction` of 3 gives 3, and without one 0.
   */
  private facingOf(cret: Cret, { btCretType }: CretFeature, row: Figure | undefined): number {
    if (btCretType === CretType.NPC) return row?.dir ?? 0;
    return cret.dir >= 0 ? cret.dir : Math.max(row?.direction ?? 0, 0);
  }

  removeCret({ dwTmpId, btCretType, removeType }: { dwTmpId: number; btCretType: number; removeType?: number }): void {
    // The player's own role stays, even if the server reports it as removed.
    if (world.data.isMyRole(dwTmpId)) return;
    MapUtil.curCfg.handleCretRemove(dwTmpId);
    world.tellAvatars("removeMudule", { id: dwTmpId, removeType, cretType: btCretType });
  }

  createMaster(): void {
    const { mainRole } = world.data;
    if (!mainRole.location) return;
    world.tellAvatars("createMaster", {
      point: middleOf(mainRole.location),
      dir: mainRole.dir,
      szModel: mainRole.feature.Feature.sex,
      szTtile: "",
      cret: mainRole,
      templateInfo: null,
    });
  }

  // ---- where they are

  /** Puts a creature onto a cell at once. */
  momentMove({ wCurX, wCurY, dwTmpId, szEffectId }: GridLocation & { dwTmpId: number; szEffectId?: string }): void {
    // Moves just the figure; the caller must have updated the creature's location through `place`.
    // An empty `szEffectId` adds no key to the message.
    world.tellAvatars("moveMudule", {
      id: dwTmpId,
      point: middleOf({ wCurX, wCurY }),
      moveType: "momentMove",
      ...(szEffectId && { szEffectId }),
    });
  }

  /** "2.16": another creature moved, or a step of the player's was refused. */
  handleMove(move: CretMove): void {
    if (!this._map.screen) return;
    const { dwTmpId, moveerrorcode, location, i64SrvTime } = move;
    // Above 0 the step was refused, 0 is a normal move, and with other codes the message serves
    // only to set the clock.
    if (moveerrorcode > 0) this.takeBack(move);
    else if (moveerrorcode === 0) this.follow(dwTmpId, location);
    else if (i64SrvTime) world.data.srvRunMiniSec = LogicUtil.i64ToNum(i64SrvTime);
    // Done after every code and for the player's role too, although `follow` leaves that one
    // alone.
    const hidden = MapUtil.curCfg.isMasked({ x: location.wCurX, y: location.wCurY });
    world.tellAvatars("changeAlpha", { id: dwTmpId, alpha: hidden ? 0.5 : 1 });
  }

  /** The server knows better where the creature is. */
  private takeBack({ dwTmpId, moveerrorcode, location, dir }: CretMove): void {
    const cret = world.data.crets.get(dwTmpId);
    const { wCurX, wCurY } = location;
    // A cell with a 0 or a negative number is not taken as a correction, but the path is cleared
    // below all the same.
    if (cret && wCurX > 0 && wCurY > 0) {
      world.tellAvatars("moveMudule", { id: dwTmpId, dir, point: middleOf(location), moveType: "momentMove" });
      this.place(cret, location);
    }
    this._map.walks.clearMapPath(dwTmpId);
    this._map.logger.debug(`移动错误码****************, ${[dwTmpId, moveerrorcode, wCurX, wCurY].join()}`);
  }

  private follow(tmpId: number, location: GridLocation): void {
    const cret = world.data.crets.get(tmpId);
    // The player's own role is not moved by the echo of an accepted step.
    if (!cret || world.data.isMyRole(tmpId)) return;
    const kind = cret.feature?.btCretType;
    const row: Figure | undefined = cret.getTplInfo();
    const runs = kind === CretType.PLAYER || row?.type === MonsterType.PET;
    // An NPC's figure stays where it is, yet its location is still updated below.
    if (kind !== CretType.NPC)
      world.tellAvatars("moveMudule", { id: tmpId, point: middleOf(location), moveType: runs ? "run" : "walk" });
    this.place(cret, location);
  }

  /** The creature stands on another cell now, and blocks that one. */
  private place(cret: Cret, { wCurX, wCurY }: GridLocation): void {
    // Both calls get an id and no cell, so the old place is given up before `location` changes and
    // the new one taken after it.
    MapUtil.curCfg.handleCretRemove(cret.tmpID);
    cret.sv("location", { ...cret.location, wCurX, wCurY });
    MapUtil.curCfg.handleCretAdded(cret.tmpID);
  }

  /** "2.18": a creature was put onto a cell. */
  handleSpaceMove({ dwTmpID, pointx, pointy, skillid, tarid }: AfterSpaceMove): void {
    const { crets, mainRole } = world.data;
    const cret = world.data.isMyRole(dwTmpID) ? mainRole : crets.get(dwTmpID);
    if (!cret) return;
    const location = { wCurX: pointx, wCurY: pointy };
    this.place(cret, location);
    // With a skill the figure is left to `showSpaceSkill`; without one it jumps. The location is
    // already the new one in both cases.
    if (skillid) this.showSpaceSkill(dwTmpID, tarid, skillid, middleOf(location));
    else {
      this.momentMove({ ...location, dwTmpId: dwTmpID });
      MapSwitchTool.checkToVisitNPC();
    }
    this.stepped(cret);
  }

  private showSpaceSkill(caster: number, target: number, skillId: number, pos: Point): void {
    const skillInfo: SkillRow | undefined = QueryTools.getLevelTpl(skillId, 1, "mydb_skillinfo_tbl");
    // `Cast.atCreature` starts no motion for a row with `svrVerify`, so it is shown here, once the
    // server has answered. Other rows end here.
    if (!skillInfo?.svrVerify) return;
    // Read before `skillSpaceMove` is told, so that the direction runs from where the figure still
    // stands and not from the new cell.
    const from = avatars()?.getRolePixPoint(caster);
    const targetPos = avatars()?.getRolePixPoint(target);
    if (from && targetPos)
      world.tellAvatars("avatarPlayerSkill", {
        dwType: 0,
        dwDir: LogicUtil.parseDir(targetPos.x - from.x, targetPos.y - from.y),
        dwCasterId: caster,
        dwTargetId: target,
        targetPos,
        skillInfo,
      });
    // Told even if one of the two has no figure to aim from or at; then just the motion is left
    // out.
    world.tellAvatars("skillSpaceMove", { dwTmpId: caster, dwTarget: target, pos });
  }

  /** A skill moved a creature, in an older form of the message. */
  handleSkillSpaceMove(move: { dwSkillId: number; dwTmpId: number; dwGridX: number; dwGridY: number }): void {
    const { dwSkillId, dwTmpId, dwGridX, dwGridY } = move;
    const cret = world.data.crets.get(dwTmpId);
    if (!cret) return;
    const location = { wCurX: dwGridX, wCurY: dwGridY };
    this.place(cret, location);
    this.stepped(cret);
    const row: ShiftingSkill | undefined = QueryTools.getLevelTpl(dwSkillId, 1, "mydb_skillinfo_tbl");
    // A row with `isMotionShift` gets no jump here. An unknown skill has no row and therefore
    // jumps, without an effect.
    if (!row?.isMotionShift) this.momentMove({ ...location, dwTmpId, szEffectId: row?.castEffect });
  }

  /** Tells who must know where the steered role is. */
  private stepped(cret: Cret): void {
    // Compares the objects themselves, so other creatures stop here. Callers run `place` first, so
    // that the screens find the new location.
    if (cret !== world.data.operRole) return;
    world.tellScreens("masterServerGridChange");
    this._map.checkNPCInter();
  }

  // ---- a click

  /** @param clicked a creature, or the temporary id of an item on the ground */
  handleCretClick(clicked: { id: number; isDouble?: boolean } | number): void {
    const { id, isDouble = false } = typeof clicked === "number" ? { id: clicked } : clicked;
    const { logic } = this._map;
    const cret = world.data.crets.get(id);
    const kind = cret?.feature?.btCretType;
    // Filled only for monsters and pets, so below a `row` also means that the creature is one of
    // these.
    const row: Figure | undefined = CretType.isTemplated(kind) ? cret?.getTplInfo() : undefined;
    if (kind === CretType.NPC) this.goFor(id, BehaveType.VISIT_NPC);
    else if (row?.type === MonsterType.STUFF) this.goFor(id, BehaveType.PICK_STUFF);
    else if (kind === CretType.PLAYER || row)
      logic?.handleMapCommand("lockTarget", { targetTmpId: id, dClick: isDouble });
    // Asked apart from the branches above, because a clicked id may belong to an item and to no
    // creature; then `kind` and `row` are undefined and none of them applies.
    if (world.data.dropItems.has(id)) logic?.handleMapCommand("logicItemPick", { dwTmpId: id });
  }

  /**
   * Names a cell instead of a creature, which is why it doesn't go through `goFor`.
   */
  handleDigMineReq({ gridX, gridY }: { gridX: number; gridY: number }): void {
    const dwMapId = world.data.map?.dwBaseId;
    const dig = { dwType: BehaveType.DIG_MINE, dwMapId, dwGridX: gridX, dwGridY: gridY };
    this._map.logic?.handleMapCommand("changeBehave", dig);
  }

  private goFor(dwTargetTmpId: number, dwType: number): void {
    this._map.logic?.handleMapCommand("changeBehave", {
      dwType,
      dwTargetTmpId,
      dwDestIdType: BehaveDestIdType.TEMP,
      dwMapId: world.data.map?.dwBaseId,
    });
  }
}
