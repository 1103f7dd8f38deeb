import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../card/cardBase/Card";
import { CardGrid } from "../card/runtime/CardGrid";
import { RankCmd } from "./RankCmd";

/** The hero for whom a player stands in a ranking. A click on his portrait shows him as he is. */
export class CardRankGrid extends CardGrid {
  private _kind = 0;
  private _owner = 0;

  /** Shows a hero of a ranking and of the player to whom he belongs. */
  show(hero: Card, kind: number, owner: number): void {
    this._kind = kind;
    this._owner = owner;
    this.dataSource = hero;
  }

  protected override clicked(event?: ClickEvent): void {
    event?.stopPropagation();
    SysRef.sendRpcNotice(RankCmd.REQ_DEV_RANK, { nType: this._kind, userOnlyId: this._owner });
  }
}
