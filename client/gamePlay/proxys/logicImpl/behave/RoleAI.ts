import { world } from "#client/game/acg/logic/world";
import { ItemType } from "#sys/Managers/item/ItemType";
import { GameAction } from "#sys/Managers/Others/GameAction";
import { SysRef } from "#sys/SysRef";
import { MapUtil } from "../../mapImpl/MapUtil";
import { LogicUtil, neighbourOf } from "../LogicUtil";
import type { Cret } from "../materias/Cret";
import type { DropItem } from "../materias/DropItem";
import type { Role } from "../materias/Role";
import type { Skill } from "../materias/Skill";
import { QueryTools } from "../QueryTools";
import type { MapCretRow } from "../rows";
import { PickCfgEnum } from "../types/PickCfgEnum";
import { AI } from "./AI";
import type { BehaveCmd } from "./BehaveCmd";
import { BehaveType } from "./BehaveType";
import { cellOf, isNear, type Walk } from "./spot";

/** Followers walk behind the steered role: the first in line on its left, the others on its right. */
const BEHIND_LEFT = 5;
const BEHIND_RIGHT = 3;

/** The AI of a player's role. The role that the player steers acts by itself; the others follow it. */
export class RoleAI extends AI {
  /** True for the role that the player steers. */
  operRole = false;

  declare readonly cret: Role;

  constructor(role: Role) {
    super(role);
  }

  /** Roles act only where there is a steered one. */
  update(): boolean {
    if (!world.data.operRole || !world.avatar?.avatarProxy?.getRole(this.cret.tmpID)) return false;
    return super.update();
  }

  protected huntingChanged(hunting: boolean): void {
    if (this.operRole) world.tellScreens("uiShowAutoHunting", { flag: hunting });
    if (!hunting) return;
    const routine = world.data.map?.templateInfo?.huntRoutine;
    this.setPatrolPath(routine && routine !== "0" ? routine : this.huntingSpot());
  }

  /** Where a hunt stays on maps without a way of their own. */
  private huntingSpot(): string {
    const hunt = this.autoHuntCmd;
    if (hunt?.destGridX && hunt.destGridY) return `${hunt.destGridX},${hunt.destGridY}`;
    const row: MapCretRow | undefined = hunt?.destId ? QueryTools.getTpl(hunt.destId, "mydb_monster_tbl") : undefined;
    if (row?.gridX !== undefined) return `${row.gridX},${row.gridY}`;
    const { location } = this.cret;
    return location ? `${location.wCurX},${location.wCurY}` : "0,0";
  }

  protected move2TaskPos(walk: Walk, hideAuto = true): void {
    super.move2TaskPos(walk, hideAuto || !this.operRole);
  }

  protected visitNPC(npc?: Cret): void {
    const row = npc && QueryTools.getTpl(npc.feature?.dwCretTypeId ?? 0, "mydb_npcgen_tbl");
    if (npc && row) {
      this.cret.lockTarget(npc.tmpID);
      if (this.operRole) {
        if (row.gameActionID) GameAction.doAction(row.gameActionID, { type: row.npcType });
        else if (row.npcSpeak !== "0")
          world.avatar?.avatarProxy?.roleChat({ dwTmpId: npc.tmpID, message: row.npcSpeak });
        else SysRef.sendRpcNotice("0428", { id: row.id, xDes: row.gridX, yDes: row.gridY });
      }
    }
    this.curBehave = undefined;
  }

  protected pickItem(behave: BehaveCmd): void {
    const item = world.data.dropItems.get(behave.destId);
    if (item) this.cret.pickItemReq(item);
    super.pickItem(behave);
  }

  /** Followers hunt what the steered role hunts, unless the map lets each have its own prey. */
  getAutoHuntTarget(behave: BehaveCmd): Cret | undefined {
    if (this.operRole || world.data.map?.templateInfo?.troopsAtkSameAim) return super.getAutoHuntTarget(behave);
    return world.data.operRole?.ai?.getAutoHuntTarget(behave);
  }

  protected checkPatrol(): boolean {
    return this.operRole ? super.checkPatrol() : this.checkFollowOperRole();
  }

  protected checkFollowOperRole(): boolean {
    const leader = world.data.operRole;
    const own = cellOf(this.cret);
    const ahead = cellOf(leader);
    if (this.operRole || !leader || !own || !ahead || isNear(own, ahead, 1)) return false;
    const dir = world.avatar?.avatarProxy?.getRole(leader.tmpID)?.dir ?? leader.dir;
    const place = world.data.operPrio?.indexOf(this.cret.index) ?? -1;
    const side = place === 1 ? BEHIND_LEFT : BEHIND_RIGHT;
    const cell = MapUtil.getCanMoveSpotAround(own, neighbourOf(ahead, (dir + side) % 8));
    if (!cell) return false;
    this.unShiftBehave2Queue({ dwType: BehaveType.MOVE, dwGridX: cell.x, dwGridY: cell.y });
    return true;
  }

  /** Roles heal the main role. */
  protected needsHealing(): boolean {
    const { lifeState, curHP, maxHP } = world.data.mainRole;
    const life = curHP / maxHP;
    return !lifeState && life <= AI.healHPPercent && life < 1;
  }

  protected buffTarget(skill: Skill): Cret {
    return skill.baseInfo?.isHeal ? world.data.mainRole : this.cret;
  }

  /** Whether the player's settings want an item from the ground, and it can be had. */
  needAIPick(item: DropItem): boolean {
    const { data } = world;
    const isEquip = QueryTools.getTpl(item.dwBaseId, "mydb_item_base_tbl_utf8")?.type === ItemType.EQUIP;
    const wanted = data.pickEnumSet(isEquip ? PickCfgEnum.EQUIPS : PickCfgEnum.OTHER_ITEM);
    if (!data.pickEnumSet(PickCfgEnum.ITEMS) || !wanted || data.bag.full || !LogicUtil.freeForLoot(item)) return false;
    const own = cellOf(this.cret);
    return own !== undefined && MapUtil.canMoveTo(own, { x: item.dwCurx, y: item.dwCury }, 0);
  }
}
