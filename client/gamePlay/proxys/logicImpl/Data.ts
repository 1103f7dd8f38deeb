import { inSeconds } from "#client/game/resource/format/times";
import { wallClock } from "#engine/Timer";
import { RuneCtn } from "#sys/Managers/Rune/RuneCtn";
import { Bag } from "./containers/Bag";
import { CookerCtn } from "./containers/CookerCtn";
import { Vault } from "./containers/Vault";
import { WarBeamCtn } from "./containers/WarBeamCtn";
import { Wealth } from "./containers/Wealth";
import { WingEquipCtn } from "./containers/WingEquipCtn";
import type { Cret } from "./materias/Cret";
import type { DropItem } from "./materias/DropItem";
import type { MapInfo } from "./materias/MapInfo";
import { Role } from "./materias/Role";
import type { SimpleCret } from "./materias/SimpleCret";
import { Record } from "./Record";
import type { RowIn } from "./rows";

/** The player data's values by the keys of `CommonVK`. */
interface DataValues {
  mainRole: Role;
  /** The creatures of the map by temporary id; the main role is among them. */
  crets: Map<number, Cret>;
  simpleCrets: Map<number, SimpleCret>;
  dropItems: Map<number, DropItem>;
  wealth: Wealth;
  bag: Bag;
  vault: Vault;
  treasure: Bag;
  cooker: CookerCtn;
  wingequip: WingEquipCtn;
  rune: RuneCtn;
  warbeamequip: WarBeamCtn;
  vipTpl?: RowIn<"mydb_vipconfig_tbl">;
  map?: MapInfo;
  setting?: number;
  pickSetting?: number;
  huntSetting?: unknown;
  pkMode?: number;
  operRole?: Role;
  operPrio?: number[];
}

/** A time of the server that runs on between two messages, whatever the player does to the clock of his device. */
class ServerClock {
  private _time = Number.NaN;
  private _since = 0;

  /** @param _perMilli how far the time moves in a millisecond */
  constructor(private readonly _perMilli: number) {}

  get time(): number {
    return this._time + (wallClock() - this._since) * this._perMilli;
  }
  /** The same time again changes nothing: the clock goes on from when it first came. */
  set time(value: number) {
    if (value === this._time) return;
    this._time = value;
    this._since = wallClock();
  }
}

/**
 * Everything that the client knows of the player who is logged in. There is one, at `LogicProxy.data`; the handlers of
 * the server's messages fill it, and every screen reads it there.
 */
export class Data extends Record<DataValues> {
  /** When the server opened, in seconds; not a number until the server has said so, like the clocks. */
  openSrvSec = Number.NaN;
  /** When the server was merged, in seconds; 0 for never. */
  svrMergeTSec = Number.NaN;
  IsMergeSrv = false;
  /** The platform's id. */
  PfID = 0;
  worldLev = 0;
  /** The player's permanent id. */
  OnlyId = 0;
  /** How often the player has changed the role's name. */
  RenameTime = 0;
  /** Days since the role was created. */
  CreateRole = 0;
  /** Size of the hero bag, and how often it was enlarged for money. */
  BagSize = 0;
  BagBuyTime = 0;
  PlatForm: { platform: string; zoneid: number } | null = null;
  /** Whether the gold-touch activity is open. */
  IsPointGold = false;
  /** The player's roles by class. */
  readonly classes = new Map<number, Role>();

  private readonly _clock = new ServerClock(0.001);
  private readonly _runClock = new ServerClock(1);

  constructor() {
    super();
    this._data = {
      mainRole: new Role(),
      crets: new Map(),
      simpleCrets: new Map(),
      dropItems: new Map(),
      wealth: new Wealth(),
      bag: new Bag(0),
      vault: new Vault(),
      treasure: new Bag(1000),
      cooker: new CookerCtn(),
      wingequip: new WingEquipCtn(),
      rune: new RuneCtn(),
      warbeamequip: new WarBeamCtn(),
    };
  }

  get mainRole() {
    return this._data.mainRole;
  }
  get crets() {
    return this._data.crets;
  }
  get simpleCrets() {
    return this._data.simpleCrets;
  }
  get dropItems() {
    return this._data.dropItems;
  }
  get wealth() {
    return this._data.wealth;
  }
  get bag() {
    return this._data.bag;
  }
  get vault() {
    return this._data.vault;
  }
  get treasure() {
    return this._data.treasure;
  }
  get cooker() {
    return this._data.cooker;
  }
  get wingEquip() {
    return this._data.wingequip;
  }
  get rune() {
    return this._data.rune;
  }
  get warBeamEquip() {
    return this._data.warbeamequip;
  }
  /** The row of the player's VIP level. */
  get vipTpl() {
    return this._data.vipTpl;
  }
  /** The map that the player is on, if any. */
  get map() {
    return this._data.map;
  }
  get sysSettings() {
    return this._data.setting;
  }
  get pickSettings() {
    return this._data.pickSetting;
  }
  get pkMode() {
    return this._data.pkMode;
  }
  /** The role that the player steers on the map. */
  get operRole() {
    return this._data.operRole;
  }
  /** Indexes of the roles in the order in which they follow the steered one. */
  get operPrio() {
    return this._data.operPrio;
  }

  // ---- the server's time

  /** The server's clock in seconds since 1970, with a fraction. */
  get srvSysSec(): number {
    return this._clock.time;
  }
  set srvSysSec(seconds: number) {
    this._clock.time = seconds;
  }

  /** How long the server has run, in milliseconds. */
  get srvRunMiniSec(): number {
    return this._runClock.time;
  }
  set srvRunMiniSec(milliseconds: number) {
    this._runClock.time = milliseconds;
  }
  get srvRunSec(): number {
    return this.srvRunMiniSec / 1000;
  }

  /** The server's day, 1 in the first 24 hours after it opened; days change at the hour of the opening. */
  get openSrvDay(): number {
    return Math.floor((this.srvSysSec - this.openSrvSec) / inSeconds.day) + 1;
  }

  // ---- questions

  /** True when any of these bits of `SysCfgEnum` is set. */
  sysEnumSet(mask: number): boolean {
    return ((this.sysSettings ?? 0) & mask) !== 0;
  }

  /** True when any of these bits of `PickCfgEnum` is set. */
  pickEnumSet(mask: number): boolean {
    return ((this.pickSettings ?? 0) & mask) !== 0;
  }

  isMyRole(tmpId: number): boolean {
    return tmpId === this.mainRole.v("tmpId");
  }

  isMyTarget(tmpId: number): boolean {
    return tmpId === this.mainRole.targetID;
  }

  /** The main role's life state: anything but 0 means that the troop is down. */
  allTroopDie(): number {
    return this.mainRole.lifeState;
  }

  allTroopAlive(): boolean {
    return this.mainRole.lifeState !== 1;
  }
}
