import { world } from "#client/game/acg/logic/world";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SysRef } from "#sys/SysRef";
import { RewardCmd } from "./RewardCmd";

type Row = RowIn<"mydb_ZhanLing_tbl">;

/** A row of a pass between its neighbours, and how it stands. */
export interface PassRow {
  readonly pass: Pass;
  readonly tpl: Row;
  readonly preTpl?: Row;
  readonly nextTpl?: Row;
  readonly isReached: boolean;
  /** What the player has had of it: the free reward and the paid ones. */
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
  private _state?: netData.pbWarHornfo;

  /** @param _wallet the kind of wealth that its points are */
  constructor(
    readonly type: number,
    private readonly _wallet: number,
  ) {
    Pass._all.set(type, this);
  }

  static of(type: number): Pass | undefined {
    return Pass._all.get(type);
  }

  learn({ info }: netData.pbWarHornfos): void {
    this._state = info.find(({ type }) => type === this.type);
  }

  get points(): number {
    return world.data.wealth.getNumByType(this._wallet);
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
    const { step, nawardfreelog, nawardlog } = this._state;
    const rows = TplTable.getTbl("mydb_ZhanLing_tbl").getTplUnits({ type: this.type, grade: step });
    return rows.map((tpl, index) => {
      const isReached = this.points >= tpl.con;
      const freeGot = !tpl.free || BitTools.getBit(nawardfreelog, tpl.order) === 1;
      const rmbGot = BitTools.getBit(nawardlog, tpl.order) === 1;
      const waits = isReached && (!freeGot || (this.isBought && !rmbGot));
      return { pass: this, tpl, preTpl: rows[index - 1], nextTpl: rows[index + 1], isReached, freeGot, rmbGot, waits };
    });
  }

  get hasDot(): boolean {
    return this.rows.some(({ waits }) => waits);
  }

  reqAll(): void {
    const order = this.rows.filter(({ waits }) => waits).map(({ tpl }) => tpl.order);
    if (order.length) SysRef.sendRpcNotice(RewardCmd.REQ_ALL, { type: this.type, order });
  }
}
