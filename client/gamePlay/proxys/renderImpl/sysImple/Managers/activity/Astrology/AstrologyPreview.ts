/*
 * Lists the prizes of both rings for the level the server has named. It keeps its own copy of the
 * sync message, so it can open without asking, and is redrawn if a new one comes while it is open.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ringFor, rings, type StarPrize } from "#client/gamePlay/rules/astrology";
import { provideManager } from "#sys/SysRef";
import { zhanxing1UI } from "#ui/zhanxing1UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { AstrologyCmd } from "./AstrologyCmd";

/** All prizes of both rings, and how likely each is. */
export class AstrologyPreview extends ManagerBase<zhanxing1UI> {
  protected override readonly keepsOthers = true;
  private _player?: netData.stZhanXingDestinySync;

  constructor() {
    super(zhanxing1UI);
  }

  protected override readonly hears = hearing({
    [AstrologyCmd.MSG_ZHANXING_SYNC]: told => {
      this._player = told;
      if (this.isOpen) this.renderPanel();
    },
  });

  override afterOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    this._ui.listNQ.array = this.prizesOf(rings.INNER);
    this._ui.listNormalCard.array = this.prizesOf(rings.OUTER);
  }

  private prizesOf(ring: number): readonly StarPrize[] {
    const rows = QueryTools.getTplList("mydb_zhanxingchoujiang_tbl") ?? [];
    // Before the first sync message, or without a fitting row, the list is empty.
    return (this._player && ringFor(rows, ring, this._player.poollevel)?.showRwd) ?? [];
  }
}

provideManager("astrologyPreview", AstrologyPreview);
