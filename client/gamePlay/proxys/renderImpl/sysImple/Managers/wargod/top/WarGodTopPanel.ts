/*
 * Shows the champions of one season on three seats, with a tab for each type and a drop-down list
 * of seasons. Opening picks a season, rebuilds the list and asks the server; choosing another
 * season asks again. The answer is stored and drawn, while a change of tab only draws the stored
 * answer anew, without a request. The number of the chosen season is shared by the heading, the
 * colours of the list and the request.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { wushendianUI } from "#ui/wushendianUI";
import type { TopPlayer } from "../../crossServer/kingsRoad/KRTopPlayerCell";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { WGTopCmd } from "./WGTopCmd";

const ROW = 36;
const colors = { selected: "#493333", plain: "#b6a198" };

const nameOf = (season: number): string => `第${season}赛季`;

/** The hall of the war gods: who has won each season, in each battlefield group. */
export class WarGodTopPanel extends ManagerBase<wushendianUI> {
  protected override readonly keepsOthers = true;

  /** The champions that were told last. */
  private _data?: netData.pbWGFSyncSeasonChampion;
  /**
   * Seasons count from 1, so 0 means that none has been chosen yet.
   */
  private _season = 0;

  static readonly getMe = single(() => create(WarGodTopPanel));

  constructor() {
    super(wushendianUI, "wushendian", "vedio.json");
  }

  protected override readonly hears = hearing({
    [WGTopCmd.MSG_RANK]: champions => {
      this._data = champions;
      if (this._ui) this.renderSeason();
    },
  });

  override initPanel(): void {
    const { tabType, listSeason } = this._ui;
    // Set before the handler is attached, so that this first choice does not draw anything.
    tabType.selectedIndex = 0;
    tabType.selectHandler = () => {
      this.showList(false);
      this.renderSeason();
    };
    listSeason.selectEnable = true;
    // The list counts from 0 and the seasons from 1.
    listSeason.selectHandler = index => this.choose(index + 1);
  }

  override afterOpen(): void {
    this.initSeason();
  }

  /** Begins with the season before the present one. */
  private initSeason(): void {
    const { listSeason, imgSeason, labCon } = this._ui;
    const count = SysRef.wbInfoManager?.ver ?? 0;
    // The frame is as high as its rows and the gaps between them: 4 seasons with a gap of 2 take
    // 36 * 4 + 2 * 3 = 150. With no season the sum would be -2 for that gap, and is raised to 0.
    listSeason.height = imgSeason.height = Math.max(0, ROW * count + listSeason.spaceY * (count - 1));
    // Of 5 seasons this picks the 4th. With one season or none it stays at 1.
    this._season = Math.max(1, count - 1);
    labCon.text = nameOf(this._season);
    this.renderList(count);
    // If this sets off the select handler, the season is already the chosen one and the choice
    // ends there. The request below is therefore the only one at opening.
    listSeason.selectedIndex = this._season - 1;
    this.showList(false);
    this.ask();
  }

  private renderList(count: number): void {
    this._ui.listSeason.array = Array.from({ length: count }, (_, index) => ({
      desc: { text: nameOf(index + 1), color: index + 1 === this._season ? colors.selected : colors.plain },
    }));
  }

  private ask(): void {
    this.sendRpcNotice(WGTopCmd.MSG_RANK, { seasonver: this._season });
  }

  private choose(season: number): void {
    // Having nothing selected, index -1, arrives here as season 0 and is passed over, as is the
    // season already shown.
    if (season < 1 || season === this._season) return;
    this._ui.labCon.text = nameOf(season);
    this._season = season;
    // The colour of the chosen season is part of the rows, so they are made again after the season
    // has changed. Their number stays the same.
    this.renderList(this._ui.listSeason.array.length);
    this.ask();
  }

  private renderSeason(): void {
    if (!this._data) return;
    const { tabType, boxTop1, boxTop2, boxTop3 } = this._ui;
    const champions = this._data.championinfo?.championinfos ?? [];
    // Seat 0 is for the supreme champion, and the groups follow: group 0 takes seat 1 and group 1
    // takes seat 2. The supreme champion appears twice, since he also keeps the seat of his own
    // group. A seat without a champion stays undefined and is passed on so, which clears whoever
    // stood there before.
    const seats: (TopPlayer | undefined)[] = [undefined, undefined, undefined];
    for (const { belongtype, belonggroup, issupreme, bodyid: nBodyId, titleid, name: szName } of champions) {
      if (belongtype !== tabType.selectedIndex) continue;
      const player = { nBodyId, titleid, szName };
      if (issupreme) seats[0] = player;
      seats[belonggroup + 1] = player;
    }
    [boxTop1, boxTop2, boxTop3].forEach((seat, index) => {
      seat.dataSource = seats[index];
    });
  }

  // ---- the list of seasons

  private showList(show: boolean): void {
    const { listSeason, imgSeason, btnArrow } = this._ui;
    listSeason.visible = imgSeason.visible = show;
    btnArrow.rotation = show ? 180 : 0;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnChoose, btnArrow, listSeason } = this._ui;
    // A click on the heading or its arrow opens or closes the list, and a click on something that
    // is no button closes it. Other buttons leave it as it is.
    if (target === btnChoose || target === btnArrow) this.showList(!listSeason.visible);
    else if (!(target instanceof Button)) this.showList(false);
  }
}
