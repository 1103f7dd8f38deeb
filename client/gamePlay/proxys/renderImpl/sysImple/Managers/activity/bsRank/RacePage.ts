import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readInts } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import { huodongzi8UI } from "#ui/huodongzi8UI";
import { GodStoneRankGift } from "../godStoneRank/GodStoneRankGift";
import { Race, type RaceKind } from "./Race";

/** What a race's page says besides. */
export interface RacePageKind extends RaceKind {
  readonly background: string;
  /** Its name, and the name of where one spends; both stand in the scene for one of them. */
  readonly title?: string;
  readonly linkName?: string;
  readonly packsName: string;
  /** Leads to where one spends. */
  go(): void;
}

/** A race with a page of its own, with packs and the way to where one spends. */
export abstract class RacePage extends Race<huodongzi8UI> {
  declare protected readonly _race: RacePageKind;

  constructor(race: RacePageKind) {
    super(huodongzi8UI, race);
  }

  override initPanel(): void {
    super.initPanel();
    const { labTitle, labLinkName, imgBg } = this._ui;
    const { title, linkName, background } = this._race;
    if (title) labTitle.text = title;
    if (linkName) labLinkName.text = linkName;
    imgBg.skin = background;
  }

  override afterOpen(): void {
    super.afterOpen();
    this.showSpent();
  }

  protected override learnSpent(spent: number): void {
    super.learnSpent(spent);
    if (this._ui) this.showSpent();
  }

  private showSpent(): void {
    this._ui.labNum.text = StrTools.getCurrencyStr(this._spent);
  }

  protected override renderPanel(): void {
    super.renderPanel();
    const { htmlDesc, btnGift } = this._ui;
    const { desc, btnRes } = this._mainTpl!;
    htmlDesc.html = StrTools.formatHTML(desc);
    btnGift.skin = btnRes === "0" ? "" : getFullResUrl("uiACBase", btnRes);
  }

  override mouse_click(event: ClickEvent): void {
    super.mouse_click(event);
    const { btnGift, btnStone } = this._ui;
    if (event.target === btnStone) this._race.go();
    if (event.target === btnGift && this._mainTpl)
      GodStoneRankGift.getMe().showPanel(readInts(this._subTpls[0].bgRes, "|"), this._race.packsName);
  }
}
