import { world } from "#client/game/acg/logic/world";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SysRef } from "#sys/SysRef";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { RewardCmd } from "./RewardCmd";

type Row = RowIn<"mydb_ZhanLing_tbl">;

/** From this level on players see passes. */
export const PASS_LEVEL = 10;

/** A row of a pass between its neighbours, and how it stands. */
export interface PassRow {
  readonly pass: Pass;
  readonly tpl: Row;
  readonly preTpl?: Row;
  readonly nextTpl?: Row;
  readonly isReached: boolean;
  readonly free?: KnownItem;
  /** What the player has had of it: the free reward, which some rows don't have, and the paid ones. */
  readonly freeGot: boolean;
  readonly rmbGot: boolean;
  /** There is something to claim. */
  readonly waits: boolean;
}

/**
 * A pass as the player has it. Its manager hands it each "13.39", and shows its rows in cells that derive from `PassCell`:
 *
 *     private readonly _pass = new Pass(RewardType.LIMIT, WealthType.TIME_ZL_POINT);
 */
export class Pass {
  private static readonly _all = new Map<number, Pass>();
  protected _state?: netData.pbWarHornfo;

  /** @param wallet the kind of wealth that its points are */
  constructor(
    readonly type: number,
    readonly wallet: number,
  ) {
    Pass._all.set(type, this);
  }

  static of(type: number): Pass | undefined {
    return Pass._all.get(type);
  }

  /** A message that doesn't name the pass changes nothing: it may tell of another one only. */
  learn({ info }: netData.pbWarHornfos): void {
    this._state = info.find(({ type }) => type === this.type) ?? this._state;
  }

  get points(): number {
    return world.data.wealth.getNumByType(this.wallet);
  }

  /** The stage whose rows he climbs. */
  protected get step(): number {
    return this._state?.step ?? 0;
  }

  /** The paid track is open. */
  get isBought(): boolean {
    return Boolean(this._state?.npay);
  }

  /** When the stage ends, in seconds. */
  get end(): number {
    return this._state?.nresettime ?? 0;
  }

  /** The rows of the stage that runs. */
  get rows(): PassRow[] {
    if (!this._state) return [];
    const { nawardfreelog, nawardlog } = this._state;
    const rows = TplTable.getTbl("mydb_ZhanLing_tbl").getTplUnits({ type: this.type, grade: this.step });
    return rows.map((tpl, index) => {
      const isReached = this.points >= tpl.con;
      const [free] = ItemTool.splitAsItems(tpl.free) as (KnownItem | undefined)[];
      const hasFree = free !== undefined;
      const freeGot = hasFree && BitTools.getBit(nawardfreelog, tpl.order) === 1;
      const rmbGot = BitTools.getBit(nawardlog, tpl.order) === 1;
      const waits = isReached && ((hasFree && !freeGot) || (this.isBought && !rmbGot));
      const [preTpl, nextTpl] = [rows[index - 1], rows[index + 1]];
      return { pass: this, tpl, preTpl, nextTpl, isReached, free, freeGot, rmbGot, waits };
    });
  }

  /** What the button says that sells the paid track. */
  get offer(): string {
    const goods = this.rows[0]?.tpl.rechargeid;
    return this.isBought ? "已购买" : `${QueryTools.findTpl(goods, "mydb_recharge_tbl")?.name ?? ""}购买`;
  }

  get hasDot(): boolean {
    return this.rows.some(({ waits }) => waits);
  }

  /** Where a list of its rows begins: what waits lies above the first row that is still to be reached. */
  get firstRow(): number {
    const { rows } = this;
    const next = rows.findIndex(({ isReached }) => !isReached);
    return next < 0 ? rows.length - 1 : Math.max(0, this.hasDot ? next - 2 : next);
  }

  /** The row before the last one where something waits; else the first that is still to be reached. */
  get lastWaiting(): number {
    const { rows } = this;
    const waiting = rows.findLastIndex(({ waits }) => waits);
    if (waiting >= 0) return Math.max(0, waiting - 1);
    const next = rows.findIndex(({ isReached }) => !isReached);
    return next < 0 ? rows.length - 1 : next;
  }

  reqAll(): void {
    const order = this.rows.filter(({ waits }) => waits).map(({ tpl }) => tpl.order);
    if (order.length) SysRef.sendRpcNotice(RewardCmd.REQ_ALL, { type: this.type, order });
  }
}
