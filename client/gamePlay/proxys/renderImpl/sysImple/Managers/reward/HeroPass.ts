import { world } from "#client/game/acg/logic/world";
import { dayAfter } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { Pass } from "./Pass";

/** A pass of the server's first weeks. It runs on certain days of the server, whether something is told of it or not. */
export class HeroPass extends Pass {
  /**
   * @param _from the constant that holds its first day
   * @param _days the constant that holds how many days it runs
   */
  constructor(
    type: number,
    wallet: number,
    private readonly _from: number,
    private readonly _days: number,
  ) {
    super(type, wallet);
    this._state = { type, step: 1, nawardlog: 0, nawardfreelog: 0, nresettime: 0, npay: 0, lock: false };
  }

  /** The first day of the server on which it no longer runs. */
  private get endDay(): number {
    return QueryTools.getConstant(this._from) + QueryTools.getConstant(this._days);
  }

  get isRunning(): boolean {
    const { openSrvDay } = world.data;
    return openSrvDay >= QueryTools.getConstant(this._from) && openSrvDay < this.endDay;
  }

  protected override get step(): number {
    return 1;
  }

  override get end(): number {
    return dayAfter(world.data.openSrvSec, this.endDay - 1);
  }
}
