/*
 * Joins the player's data to what changes it: the server's messages on one side, commands from the
 * map and the screens on the other. `setUp` has to run first, as it finds the other leaders, puts
 * fresh data into `world.data` and registers how messages are encoded and decoded. Commands then
 * arrive by name and are looked up in one of two tables, because the same name can mean different
 * things to the map and to the screens.
 */
import type { LogicLeader } from "#client/game/acg/logic/LogicLeader";
import { HttpTestValue } from "#client/game/acg/logic/statistics/HttpTestValue";
import { world } from "#client/game/acg/logic/world";
import type { CustomizerClass } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "#client/game/acg/netconnection/business/RpcEncoderFac";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import type { Leader } from "#client/vudra/framework/Leader";
import type { BehaveReq } from "./behave/BehaveReq";
import { Data } from "./Data";
import type { Id } from "./IdMap";
import { ItemHandlers } from "./ItemHandlers";
import { BagRefreshCus } from "./itemNotice/BagRefreshCus";
import { ItemBatUseReqCus } from "./itemNotice/ItemBatUseReqCus";
import { ItemUpdateCus } from "./itemNotice/ItemUpdateCus";
import { CretAttrCus } from "./logicNotice/CretAttrCus";
import { CretFeatureCus } from "./logicNotice/CretFeatureCus";
import { MapChangeCus } from "./logicNotice/MapChangeCus";
import { MapHandlers } from "./MapHandlers";
import type { DropItem } from "./materias/DropItem";
import { RoleHandlers } from "./RoleHandlers";

/** Messages that the player's data gets in another shape, and some that no schema describes yet. */
type Message = [id: string, name: string, Customizer?: CustomizerClass];

/**
 * What the client sends: `setUp` registers an encoder for each, with the third element, if there
 * is one, as its customizer.
 */
const requests: Message[] = [
  ["4.13", "stRapidSell"],
  ["3.26x", "stBatchUseItem", ItemBatUseReqCus],
  ["19.19", "stQueryOperateFashen"],
  ["2.29", "stQueryFlyMove"],
  ["3.81", "stDoMagicweaponRecasting"],
];

/**
 * What the server sends, registered with decoders. The customizers of "3.2" and "3.3" decide the
 * shape in which `ItemHandlers` gets its updates and lists.
 */
const answers: Message[] = [
  ["3.82", "emRecastingOrUseRet"],
  ["2.1", "stMainPlayerChangeMap", MapChangeCus],
  ["2.15", "stCretChangeFeature", CretFeatureCus],
  ["2.36x", "stCretLifestateChange"],
  ["2.12", "stCretCharBase", CretAttrCus],
  ["2.151", "stNeiGongFightChange"],
  ["19.18", "stUpdateFashenData"],
  ["19.20", "stQueryOperateFashenRet"],
  ["3.2", "stCretUpdateItem", ItemUpdateCus],
  ["3.3", "stCretItems", BagRefreshCus],
];

/** What the map and the screens ask for, by name. */
interface Commands {
  logicStartAutoHunting: { flag: boolean };
  lockTarget: { targetTmpId: number };
  /**
   * Null and undefined are allowed here and are passed on to `changeBehave` as they are.
   */
  changeBehave: BehaveReq | null | undefined;
  pushBehave2Queue: BehaveReq;
  unshiftBehave2Queue: BehaveReq;
  logicItemPick: DropItem;
  pickAllItems: undefined;
  logicItemUseReq: { i64Id: Id };
}

/**
 * Names are optional, so a table holds just what its side may ask for, while a body must still fit
 * its name.
 */
type Arms = { [Name in keyof Commands]?: (body: Commands[Name]) => void };

/** Makes the player's data and keeps it as the server says. */
export class LogicProxy {
  /**
   * Read through `world` at each use, so that nobody holds on to data that `setUp` has replaced.
   */
  static get data(): Data {
    return world.data;
  }

  readonly role = new RoleHandlers();
  readonly items = new ItemHandlers();
  /**
   * Both arguments are functions, so the role's state and the leader are read when they are needed
   * and not while the fields are being set up.
   */
  readonly map = new MapHandlers(
    () => this.role.isRoleAdded,
    () => this._leader.throwStatistics({ event: HttpTestValue.EVENT_GAME_ENTERED }),
  );

  private readonly _mapCommands: Arms = {
    logicStartAutoHunting: ({ flag }) => this.map.hunt(flag),
    lockTarget: ({ targetTmpId }) => this.map.clickTarget(targetTmpId),
    changeBehave: behave => this.map.changeBehave(behave),
    // Without a steered role the command is dropped.
    logicItemPick: item => world.data.operRole?.pickItem(item),
  };
  private readonly _uiCommands: Arms = {
    logicStartAutoHunting: ({ flag }) => this.map.hunt(flag, true),
    logicItemUseReq: item => this.items.useItem(item),
    pickAllItems: () => world.data.operRole?.pickAllItem(),
    changeBehave: behave => this.map.changeBehave(behave),
    // Dropped as well when the steered role has no `ai`.
    pushBehave2Queue: behave => world.data.operRole?.ai?.pushBehave2Queue(behave),
    unshiftBehave2Queue: behave => world.data.operRole?.ai?.unShiftBehave2Queue(behave),
    // The map's command of this name goes to `clickTarget` instead.
    lockTarget: ({ targetTmpId }) => this.map.lockTarget(targetTmpId),
  };

  constructor(
    private readonly _leader: LogicLeader,
    private readonly _context: BundleContextAbstract,
  ) {}

  /**
   * The leaders are checked before anything is changed: when one is missing, the error leaves the
   * old data and the registrations as they were.
   */
  setUp(): void {
    if (!this.readyModule()) throw new Error("系统初始化错误");
    world.data = new Data();
    for (const [id, name, Customizer] of requests)
      RpcEncoderFac.getIns()?.registerEncoder(id, `netData.${name}`, Customizer);
    for (const [id, name, Customizer] of answers)
      RpcDecoderFac.getIns()?.registerDecoder(id, `netData.${name}`, Customizer);
  }

  /** Finds the leaders that the player's state matters to; false when one is missing. */
  readyModule(): boolean {
    // A leader found once is kept. After a failed attempt the next call looks up just those still
    // missing.
    const find = <T>(totem: string) => this._context.getLeaderByTotem(totem) as (Leader & T) | undefined;
    world.avatar ??= find("avatar");
    world.render ??= find("Render");
    world.loader ??= find("resource");
    world.map ??= find("map");
    return Boolean(world.avatar && world.render && world.loader && world.map);
  }

  /** Frames in the last second. */
  get fps(): number {
    return this.map.fps;
  }

  handleMapCommand(name: string, body?: unknown): void {
    run(this._mapCommands, name, body);
  }

  handleUICommand(name: string, body?: unknown): void {
    run(this._uiCommands, name, body);
  }
}

/** Other commands than these belong to nobody. */
function run(commands: Arms, name: string, body: unknown): void {
  // The body is unchecked, so the sender must keep to the shape in `Commands`. A name absent from
  // this table does nothing, such as "logicItemUseReq" coming from the map.
  commands[name as keyof Commands]?.(body as never);
}
