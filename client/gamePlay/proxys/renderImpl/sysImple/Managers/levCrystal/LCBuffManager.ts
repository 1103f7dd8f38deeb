/*
 * Keeps the level and star total behind the crystal's bonus and offers the resulting attributes to
 * the hero code. Both values come with UPDATE_CRYSTAL_INFO; from them the table rows, the rate,
 * the red dots and the page are derived afresh on each refresh. The page exists only once the view
 * is loaded, while the values and dots are kept up before that. Opening the tab and lighting the
 * dots both depend on enough stars.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { raised } from "#client/gamePlay/rules/companions";
import { constants } from "#client/gamePlay/rules/constants";
import type { Container } from "#engine/Container";
import type { Scene } from "#engine/scene/Scene";
import { provideManager, SysRef } from "#sys/SysRef";
import { yuanlishuijingzhuUI } from "#ui/yuanlishuijingzhuUI";
import { CardTool } from "../card/cardBase/CardTool";
import type { DisplayRecord } from "../card/cardBase/HeroRecord";
import { forgetPowers } from "../card/cardBase/heroAttrs";
import { CardCmd } from "../card/cmd/CardCmd";
import { ItemCmd } from "../item/ItemCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { BonusPage } from "./BonusPage";
import { LevCrystalCmd } from "./LevCrystalCmd";
import { hasCoins, hasItems } from "./showCost";

const RULES = 1025;
const redDots = [RDType.LC_BUFF, RDType.LC_STUFF_TIP, RDType.CARD_PALACE];

/** What the crystal gives to all heroes, on the second tab of its screen. */
export class LCBuffManager extends ManagerBase<yuanlishuijingzhuUI> {
  /**
   * The level is the row's id in mydb_yingxiongtisheng_tbl, and the next level is simply the id
   * after it.
   */
  private _level = 0;
  /** The most stars that six heroes have ever had together; nothing before the crystal is known. */
  private _stars?: number;
  private _page?: BonusPage;

  constructor() {
    super(yuanlishuijingzhuUI, "yuanlishuijingzhu", "yuanlishuijing.json");
  }

  protected override readonly hears = hearing({
    [LevCrystalCmd.UPDATE_CRYSTAL_INFO]: ({ attrLev, starVal }) => {
      this._level = attrLev;
      this._stars = starVal;
      // This has to follow the two assignments: whatever is worked out anew through getAttrs then
      // reads the new level and stars.
      forgetPowers();
      this.refresh();
    },
    [BASE_LOADED]: () => this.refresh(),
    // Items and wealth change only whether the next level can be paid, so the dots are enough and
    // the page isn't drawn.
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
    [UINotice.UPDATE_WEALTH]: () => this.checkTip(),
    // The heroes' figures depend on the cards alone, which is why refresh leaves them out.
    [CardCmd.BAG_REFRESH]: () => this._page?.showHeroes(),
  });

  override initManager(): void {
    // The function is handed over, not its result, so the attributes follow later changes of level
    // and stars.
    CardTool.bindBounsAttrByID(() => this.getAttrs());
    CardTool.bindBounsAttr(LCBuffManager.getAttrsByObj);
  }

  // ---- what it gives

  private rowAt(level: number): RowIn<"mydb_yingxiongtisheng_tbl"> | undefined {
    return QueryTools.findTpl(level, "mydb_yingxiongtisheng_tbl");
  }

  /** By how much the stars raise it, in ten-thousandths. */
  private get rate(): number {
    // The star total is itself the id of the row; a total without a row gives a rate of 0, hence
    // no raise.
    return QueryTools.findTpl(this._stars ?? 0, "mydb_xingshujiacheng_tbl")?.rate ?? 0;
  }

  getAttrs(): Pair[] {
    return raised(this.rowAt(this._level)?.attr ?? [], this.rate);
  }

  /** What a hero has whom somebody shows. */
  static getAttrsByObj({ cryslev = 0, crysPer = 0 }: DisplayRecord): Pair[] {
    // A record without a cryslev, or with 0, gets an empty list. The level and rate are those in
    // the record, not the player's own.
    const row = cryslev ? QueryTools.findTpl(cryslev, "mydb_yingxiongtisheng_tbl") : undefined;
    return raised(row?.attr ?? [], crysPer);
  }

  /** Whether the crystal's heroes have had enough stars for it. */
  checkAv(): boolean {
    // While the stars are unknown the answer is false, so the tab stays shut and the dots dark
    // until the first message.
    return this._stars !== undefined && this._stars >= QueryTools.getConstant(constants.CRYSTAL_BONUS_STARS);
  }

  // ---- the tab

  override handleViewLoaded(view: Scene): void {
    const ui = view as yuanlishuijingzhuUI;
    RDBinder.bindRD(ui.imgTipBuff, RDType.LC_BUFF);
    RDBinder.bindRD(ui.imgTipUpgradeBuff, RDType.LC_BUFF);
    this._page = new BonusPage(ui);
    // Drawn once here, as later only BAG_REFRESH draws the heroes again; refresh then fills the
    // rest from what has arrived before the view.
    this._page.showHeroes();
    this.refresh();
  }

  private get next() {
    return this.rowAt(this._level + 1);
  }

  private checkTip(): void {
    const { next } = this;
    // All conditions must hold together, and next is tested before its prices are read: at the
    // highest level there is no row to read them from.
    const canRise = this.checkAv() && next !== undefined && hasItems(next.reqItem) && hasCoins(next.reqRes);
    // LCStuffPanel reports LC_STUFF_TIP and CARD_PALACE too, so each of the two passes itself
    // along with its state.
    for (const dot of redDots) RDBinder.sendTip(this, dot, canRise);
  }

  protected override recount(): void {
    this.refresh();
  }

  /** The tab beside it has the same screen: what has changed there wasn't followed here. */
  override afterOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.checkTip();
    // Before the view is loaded there is no page, and only the dots are brought up to date.
    this._page?.render({
      level: this._level,
      stars: this._stars ?? 0,
      rate: this.rate,
      row: this.rowAt(this._level),
      next: this.next,
      isOpen: this.checkAv(),
    });
  }

  override beforeOpen(): boolean {
    if (this.checkAv()) return true;
    SendMsgTools.message(`加成功能需要水晶英雄历史总星级${QueryTools.getConstant(constants.CRYSTAL_BONUS_STARS)}开启`);
    return false;
  }

  /** Something of the shared screen that isn't the crystal's was pressed. */
  press(target: Container): void {
    // Both tabs share one view, which the crystal's manager loads; it must be there before a press
    // is passed on to this method.
    const ui = SysRef.levCrystalManager.uiLoader!.view as yuanlishuijingzhuUI;
    // The level isn't raised here: it changes when the next UPDATE_CRYSTAL_INFO arrives.
    if (target === ui.btnUpgradeBuff) this.sendRpcNotice(LevCrystalCmd.REQ_UPGRADE_BUFF);
    if (target === ui.btnBuffIntro) IntroPanel.getMe().showIntro(RULES);
  }
}

provideManager("lcBuffManager", LCBuffManager);
