import { world } from "#client/game/acg/logic/world";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { AvatarProxy } from "#client/gamePlay/proxys/avatarImpl/AvatarProxy";
import type { BehaveReq } from "#client/gamePlay/proxys/logicImpl/behave/BehaveReq";
import type { Container, Point } from "#engine/Container";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { ACGRender } from "../../ACGRender";
import { managers } from "../../managers";
import { IconApe } from "../comp/IconApe";
import { centreOf, type FlightValues, fly, placeOf } from "./flight";
import { MyLogicData } from "./MyLogicData";
import { MyMath } from "./MyMath";

/** A thing of the map that is collected; one without an id of its own goes by its monster. */
interface Stuff {
  id?: number;
  monid?: number;
  thex: number;
  they: number;
}

/** How a behaviour's target is named: by a creature's temporary id, or by a template's. */
const BY_TEMP = 0;
const BY_TEMPLATE = 1;

const MOVE = 0;
const VISIT = 1;
const ATTACK = 2;
const HUNT = 4;
const PICK_UP = 6;

const changeBehave = (behave?: BehaveReq): void => ACGRender.logicLeader?.handleMapCommand("changeBehave", behave);

/** Short ways to what the player's role can do on the world map, and the flights of what is picked up there. */
export class UIUtils {
  // ---- walking

  static findRoad(dwMapId: number, dwGridX = -1, dwGridY = -1): void {
    changeBehave({ dwType: MOVE, dwMapId, dwGridX, dwGridY, dwDestIdType: BY_TEMPLATE });
  }

  static findByNpc(npcId: number): void {
    changeBehave({ dwType: VISIT, dwBaseId: npcId, dwDestIdType: BY_TEMPLATE });
  }

  /** Walks to one of the places that the table names for the player's level, if it names any. */
  static findRoadByXY(): void {
    const row = TplTable.getTbl("mydb_exp_tbl").getTplInfo(MyLogicData.getLevel());
    const { firstPos, secendPos } = (row ?? {}) as { firstPos?: string; secendPos?: string };
    const places = [firstPos, secendPos].filter(place => place !== undefined);
    if (!places.length) return;
    const [dwMapId, dwGridX, dwGridY] = places[UIUtils.getRandom(0, places.length - 1)].split("|").map(Number);
    changeBehave({ dwType: MOVE, dwGridX, dwGridY, dwMapId });
  }

  /** Asks the server to bring the player to somebody. */
  static transmitToNpc(npcId: number): void {
    const npc = TplTable.getTbl("mydb_npcgen_tbl").getTplInfo(npcId);
    if (!npc) return;
    const flags = { bFly: false, bCancel: false, bElite: false, bDestIsSafe: false };
    const place = { dwMapId: npc.mapId, dwNpcId: npcId, wCurX: npc.gridX, wCurY: npc.gridY };
    ACGRender.net?.checkSendSes2Srv("028d", { ...place, ...flags, dwTargetType: 1 });
  }

  static playerStopMove(): void {
    const id = world.data.operRole?.tmpID;
    world.tellAvatars("moveMudule", { id, dir: -1, point: undefined, moveType: "run" });
  }

  // ---- fighting

  static attackTarget(tmpId: number): void {
    const dwMapId = MyLogicData.getMapId();
    changeBehave({ dwType: ATTACK, dwMapId, dwTargetTmpId: tmpId, dwDestIdType: BY_TEMP });
  }

  /** Hunts at a place; `alone` on the whole way there. */
  static findRoadAutoHunt(dwMapId: number, dwGridX = -1, dwGridY = -1, dwBaseId = 0, alone = false): void {
    const dwDestIdType = BY_TEMPLATE;
    changeBehave({ dwType: HUNT, dwMapId, dwGridX, dwGridY, dwBaseId, dwDestIdType, atkAlongPath: alone });
  }

  static huntMonByTplID(dwMapId: number, monsterId: number): void {
    changeBehave({ dwType: HUNT, dwMapId, dwBaseId: monsterId, dwDestIdType: BY_TEMPLATE });
  }

  static playerStopKill(): void {
    changeBehave();
  }

  static stopAttack(): void {
    changeBehave();
    ACGRender.logicLeader?.handleMapCommand("lockTarget", { targetTmpId: 0 });
  }

  static autoHunting(): void {
    if (!MyLogicData.role.ai?.autoHunting) hunt(true);
  }

  static toggleAutoHunting(): void {
    hunt(!world.data.operRole?.ai?.autoHunting);
  }

  // ---- picking up

  /** Lets the steered role collect something, unless it is at it. */
  static stuffTarget({ id, monid, thex, they }: Stuff): void {
    const role = world.data.operRole;
    if (!role || role.stuffPicking) return;
    const target = id
      ? { dwTargetTmpId: id, dwDestIdType: BY_TEMP }
      : { dwTargetTmpId: monid, dwDestIdType: BY_TEMPLATE };
    role.ai?.changeBehave({ dwType: PICK_UP, dwGridX: thex, dwGridY: they, ...target });
  }

  /** Lets something fly to the middle of a target. */
  static fly2(
    thing: Container,
    target: Container | undefined,
    layer = ACGRender.myMain,
    { delay = 0, ...values }: FlightValues & { delay?: number } = {},
    from = placeOf(thing),
  ): void {
    if (target) fly(thing, layer, from, centreOf(target), 800, { values, delay });
  }

  static flyItem2BagbyId(itemId: number, from: Point): void {
    const row = TplTable.getTbl("mydb_item_base_tbl_utf8").getTplInfo(itemId);
    if (!row) return;
    const picture = new IconApe(`${row.icon}.png`, false, false).size(74, 74);
    picture.mouseEnabled = false;
    UIUtils.flyItem2Bag(picture, from);
  }

  /** Lets a picture fly to the button of the bag. */
  static flyItem2Bag(picture: Container, from = placeOf(picture)): void {
    const bar = managers.funEntranceManager?.uiLoader?.view as { btnBag?: Container } | undefined;
    if (!bar?.btnBag) return void picture.removeSelf();
    const { x, y } = centreOf(bar.btnBag);
    fly(picture, ACGRender.myTips, from, { x: x - picture.width / 2, y: y - picture.height / 2 }, 1000);
  }

  /** Lets an icon fly in a bow that is never the same, and shrink where it arrives. */
  static flyIcon2Target(
    id: string,
    from: Container,
    to: Container,
    done?: (icon: IconApe, to: Container) => void,
    layer = ACGRender.myMain,
  ): void {
    const icon = new IconApe(id);
    icon.anchorX = icon.anchorY = 0.5;
    const start = layer.fromOther(from, { x: 0, y: 0 });
    const end = layer.globalToLocal(centreOf(to));
    icon.pos(start.x, start.y);
    layer.addChild(icon);
    const bulge = UIUtils.getRandom(-12, 12) / 10;
    const inBow = (t: number): number => t + bulge * ease.strongOut(1 - Math.abs(2 * t - 1));
    const shrink = (): void => {
      Tween.to<Container>(icon, { scaleX: 0.2, scaleY: 0.2 }, 200, { owner: icon, done: icon.removeSelf });
    };
    Tween.to<Container>(icon, { y: end.y }, 500, { done: () => done?.(icon, to) });
    Tween.to<Container>(icon, { x: end.x }, 500, { ease: inBow, replace: false, done: shrink });
  }

  /** Drops items around a cell of the map, and lets them fly to the role two seconds later. */
  static showFakeDropItems(
    items: readonly { dwBaseId: number }[],
    centre: Point,
    done: (items: unknown) => void,
  ): void {
    const side = world.avatar?.avatarProxy as AvatarProxy | null | undefined;
    const width = Math.max(3, 2 * Math.ceil(Math.ceil(Math.sqrt(items.length)) / 2));
    const dropped = items.map((item, index) => {
      const tmpId = Math.random() + item.dwBaseId;
      const dwCurx = centre.x + (index % width) - (width - 1) / 2;
      const dwCury = centre.y + Math.floor(index / width) - (width - 1) / 2;
      side?.addDropItem({ item: { ...item, dwTmpId: tmpId, dwItemTmpId: tmpId, dwCurx, dwCury }, bFreshDrop: true });
      return tmpId;
    });
    const collect = (): void => {
      const role = side?.getRole(world.data.operRole?.tmpID ?? 0);
      for (const id of dropped) {
        const drop = side?.getDropItem(id);
        const from = drop && placeOf(drop);
        side?.removeDropItem({ id });
        if (drop) UIUtils.fly2(drop, role, undefined, {}, from);
      }
      timer.once(1000, items, done, [items]);
    };
    timer.once(2000, items, collect);
  }

  // ---- questions

  /** The kind of scene that a map is; -1 for none. */
  static getActivityID(mapId: number): number {
    return TplTable.getTbl("mydb_mapinfo_tbl").getTplInfo(mapId)?.actID ?? -1;
  }

  /** A whole number from one to another, both included. */
  static getRandom(min: number, max: number): number {
    return MyMath.getRandomInt(min, max);
  }
}

function hunt(flag: boolean): void {
  ACGRender.logicLeader?.handleUICommand("logicStartAutoHunting", { flag });
}
