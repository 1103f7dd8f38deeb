import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zixuanzhaohuan4UI } from "#ui/zixuanzhaohuan4UI";
import { Card } from "../../card/cardBase/Card";
import { CardCamp } from "../../card/type/CardCamp";
import { hearing, ManagerBase } from "../../ManagerBase";
import type { WantedHero } from "./wantedHero";

/** A hero who can be chosen, with his row. */
interface Choice {
  row: RowIn<"mydb_yinyangjueze_tbl">;
  hero: Card;
}

/** The tabs that are shown: all, sun, moon and chaos. They stand in the middle of the bar. */
const shown = [0, 5, 6, 7];
const FIRST = 2;

/** The heroes for whom a player can wait. */
export class YinyangBagPanel extends ManagerBase<zixuanzhaohuan4UI> {
  protected override readonly keepsOthers = true;

  private _choices: readonly Choice[] = [];
  private _listed: readonly Choice[] = [];
  private _chosen?: Choice;

  static readonly getMe = single(() => create(YinyangBagPanel, zixuanzhaohuan4UI));

  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this.closeMe() });

  showPanel(wanted?: WantedHero): void {
    this._choices = readChoices();
    this._chosen = this._choices.find(({ row }) => row.heroId === wanted?.itemid);
    this.openMe();
  }

  override initPanel(): void {
    const { labPanelTitle, tabType, listFmt, imgTipNext } = this._ui;
    labPanelTitle.text = "英雄选择";
    UITools.bindListScrollTip(listFmt, imgTipNext);
    tabType.selectHandler = index => this.list(index);
    listFmt.selectHandler = index => {
      this._chosen = this._listed[index] ?? this._chosen;
    };
  }

  override afterOpen(): void {
    const { tabType } = this._ui;
    this.placeTabs();
    if (tabType.selectedIndex) tabType.selectedIndex = 0;
    else this.list(0);
  }

  private placeTabs(): void {
    const { box0, box1, box2, box3, box4, box5, box6, box7, tabType } = this._ui;
    for (const [index, tab] of [box0, box1, box2, box3, box4, box5, box6, box7].entries()) {
      const place = shown.indexOf(index);
      tab.visible = place >= 0;
      tab.pos((place + FIRST) * (tab.width + tabType.space), 0);
    }
  }

  private list(tab: number): void {
    const { listFmt } = this._ui;
    const camp = CardCamp.campArr[tab - 1];
    const chosen = this._chosen;
    this._listed = this._choices.filter(({ hero }) => camp === undefined || hero.Camp === camp);
    listFmt.selectedIndex = -1;
    listFmt.array = this._listed.map(({ hero }) => hero);
    listFmt.selectedIndex = chosen ? this._listed.indexOf(chosen) : -1;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    if (target === btnSure && this._chosen) SysRef.yinyangChoice.card = toWanted(this._chosen);
    if (target === btnSure || target === btnCancel) this.closeMe();
  }
}

const readChoices = (): Choice[] =>
  (QueryTools.getTplList("mydb_yinyangjueze_tbl") ?? []).flatMap(row => {
    const cardid = QueryTools.findTpl(row.heroId, "mydb_item_base_tbl_utf8")?.cardID;
    const form = cardid ? QueryTools.findTpl(cardid, "mydb_cardobj_tbl") : undefined;
    return form ? { row, hero: new Card({ cardid, insqua: form.star }) } : [];
  });

const toWanted = ({ row, hero }: Choice): WantedHero => ({
  itemid: row.heroId,
  id: hero.CardID,
  name: hero.Tpl?.name ?? "",
  model: hero.Tpl?.uiModel ?? "",
  reqCnt: row.PromisedNum,
});
