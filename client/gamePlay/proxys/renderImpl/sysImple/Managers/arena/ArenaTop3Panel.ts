/*
 * Keeps the first three entries of the ranking and shows them when the screen opens. One index
 * joins everything: an entry, its box, its worship button and its count label all share it. A
 * click only sends a request; buttons and counts are drawn again once an answer comes for which
 * `worshipped` returns true.
 */
import { world } from "#client/game/acg/logic/world";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { pk9UI } from "#ui/pk9UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { ArenaCmd } from "./ArenaCmd";
import { QueryType } from "./QueryType";
import { type Ranked, rankList, worshipped } from "./rankList";

/** The first three of the arena on their steps, each of whom the player can worship once a day. */
export class ArenaTop3Panel extends ManagerBase<pk9UI> {
  protected override readonly keepsOthers = true;

  private _places: readonly Ranked[] = [];

  static readonly getMe = single(() => create(ArenaTop3Panel, pk9UI, "pk9", "pk.json", false));

  protected override readonly hears = hearing({
    [ArenaCmd.RET_WORSHIP]: answer => {
      if (this.isOpen && worshipped(this._places, answer)) this.showWorships();
    },
  });

  showPanel(list: netData.stRaceRankList, _info: netData.stQueryRaceInfoRet): void {
    // Set before the screen opens, because `afterOpen` reads it. With fewer than three ranked, the
    // later places are undefined.
    this._places = rankList(list).slice(0, 3);
    this.openMe();
  }

  override afterOpen(): void {
    const { box0, box1, box2 } = this._ui;
    [box0, box1, box2].forEach((box, place) => {
      box.dataSource = this._places[place];
    });
    this.showWorships();
  }

  private get buttons(): Button[] {
    const { btnWorship0, btnWorship1, btnWorship2 } = this._ui;
    return [btnWorship0, btnWorship1, btnWorship2];
  }

  private showWorships(): void {
    const { labWorship0, labWorship1, labWorship2 } = this._ui;
    const counts = [labWorship0, labWorship1, labWorship2];
    this.buttons.forEach((button, index) => {
      const place = this._places[index];
      // An empty place, one worshipped already and the player's own place can't be clicked.
      button.disabled = !place || place.hasWorShip || place.onlyid === world.data.OnlyId;
      counts[index].text = place?.worship ?? 0;
    });
  }

  override mouse_click({ target }: ClickEvent): void {
    // A click on something else gives the index -1, and so no place.
    const place = this._places[(this.buttons as Container[]).indexOf(target)];
    if (!place || place.hasWorShip) return;
    // An entry whose `onlyid` is missing or 0 is asked for by its `botid`.
    const onlyid = place.onlyid || place.botid;
    this.sendRpcNotice(ArenaCmd.REQ_ARENA_INFO, { querytype: QueryType.REQ_WORSHIP, onlyid });
  }
}
