import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { TITLE_ITEM } from "#client/gamePlay/rules/looks";
import { provideManager, SysRef } from "#sys/SysRef";
import { changeappearance4UI } from "#ui/changeappearance4UI";
import { CardTool } from "../card/cardBase/CardTool";
import type { DisplayRecord } from "../card/cardBase/HeroRecord";
import { forgetPowers } from "../card/cardBase/heroAttrs";
import { FeatureTool } from "../feature/FeatureTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { TitleCmd } from "./TitleCmd";
import { TitleTpl } from "./TitleTpl";
import { TitleType } from "./TitleType";

const TAB = 3;
const FOREVER = -1;
const redDots = [RDType.TITLE, RDType.ROLE, RDType.ROLE_FEATURE];

/** A title, and what it is to the player. */
export interface Title {
  tpl: RowIn<"mydb_title_tbl">;
  /** The player has the title. */
  act: boolean;
  wear: boolean;
  /** The second at which it ends. */
  time: number;
}

/** The player's titles. Each makes all his heroes stronger, and one of them stands over his head. */
export class TitleManager extends ManagerBase<changeappearance4UI> {
  private _tplData: Title[] = [];
  private _usedTitle = 0;
  /** By their items: titles that the player has had since the game began. */
  private readonly _hasTile: Record<number, Title> = {};
  /** Titles that are new. */
  private readonly _newTitles = new Set<number>();
  /** What all titles give together. */
  private _attributes: readonly Pair[] = [];

  constructor() {
    super(changeappearance4UI, "changeappearance4", "changeappearance4.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._tplData = (QueryTools.getTplList("mydb_title_tbl") ?? []).map(tpl => newTitle(tpl));
    },
    [TitleCmd.MSG_TITLE_INFO]: ({ _Infos }) => this.update(_Infos),
    [TitleCmd.REQ_WEAR_TITLE]: ({ titleId }) => this.worn(titleId),
  });

  override initManager(): void {
    this.registerTplParser("mydb_title_tbl", TitleTpl);
    SysRef.featureManager.addPage(TAB, this);
    CardTool.bindBounsAttrByID(() => this._attributes);
    CardTool.bindBounsAttr(shownAttributes);
  }

  private update(changes: readonly netData.stUpdateTitle[]): void {
    for (const { _uType: type, _ptInfo: info } of changes) if (info) this.change(type, info);
    const owned = this._tplData.filter(({ act }) => act);
    for (const title of owned) this._hasTile[TITLE_ITEM + title.tpl.id] = title;
    this._attributes = sumAttributes(...owned.map(({ tpl }) => tpl.attr));
    forgetPowers();
    this.showTitles();
  }

  private change(type: number, { nPlayerTitleID: id, nPlayerTitleTime: time }: netData.stPlayerTitle): void {
    if (type === TitleType.ADD) this._newTitles.add(id);
    if (type === TitleType.DEL) this._newTitles.delete(id);
    const title = this._tplData.find(({ tpl }) => tpl.id === id);
    if (title) Object.assign(title, { act: type !== TitleType.NUL && type !== TitleType.DEL, time });
    this.showDots(this._newTitles.size > 0);
  }

  private showDots(on: boolean): void {
    for (const dot of redDots) RDBinder.sendTip(this, dot, on);
  }

  private worn(id: number): void {
    this._usedTitle = id;
    for (const title of this._tplData) title.wear = id !== 0 && title.tpl.id === id;
    this.showTitles();
    FeatureTool.updateMyUIModel();
  }

  // ---- for others

  /** The one over the player's head, 0 for none. */
  get usedTitle(): number {
    return this._usedTitle;
  }

  get hasTitle(): { readonly [item: number]: Title | undefined } {
    return this._hasTile;
  }

  /** Wears a title, or takes it off if it is worn. */
  wear(titleId: number): void {
    this.sendRpcNotice(TitleCmd.REQ_WEAR_TITLE, { titleId });
  }

  // ---- the screen

  override initPanel(): void {
    SysRef.featureManager.holdPage(this._ui);
  }

  override afterOpen(): void {
    this.showDots(false);
    this.showTitles();
  }

  private showTitles(): void {
    if (!this._ui) return;
    const groupOf = ({ wear, act }: Title): number => (wear ? 0 : act ? 1 : 2);
    this._ui.listTitle.array = [...this._tplData].sort((a, b) => groupOf(a) - groupOf(b) || a.tpl.id - b.tpl.id);
  }
}

const newTitle = (tpl: Title["tpl"]): Title => ({ tpl, act: false, wear: false, time: -1 });

/** What the titles of another player give to a hero whom he shows. */
function shownAttributes({ titles = [] }: DisplayRecord): Pair[] {
  const valid = titles.filter(({ itemcount: end }) => end === FOREVER || end > world.data.srvSysSec);
  return sumAttributes(...valid.map(({ itemid }) => QueryTools.findTpl(itemid, "mydb_title_tbl")?.attr ?? []));
}

provideManager("titleManager", TitleManager);
