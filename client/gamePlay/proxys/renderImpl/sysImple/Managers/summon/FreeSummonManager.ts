/*
 * Runs the free choice: ten heroes can be called for each of four sets, and one set can be kept
 * from a certain stage on. The server's info fills _isTaken and _sets, and from these come the
 * entrances, dots, buttons and best heroes. A tap either requests a set that hasn't been called or
 * shows one that has. The answer to a request starts the reveal, while keeping goes through
 * askToKeep, whose confirmed request is answered in showKept.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { zixuanzhaohuanUI } from "#ui/zixuanzhaohuanUI";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CardAniPanel } from "./CardAniPanel";
import { FreeSummonCmd } from "./FreeSummonCmd";
import { FreeSummonRetPanel } from "./FreeSummonRetPanel";
import { newHero } from "./HeroDrop";
import { SummonRetPanel } from "./SummonRetPanel";
import { SummonType } from "./SummonType";

const { FIRE_SUMMON, WATER_SUMMON, WIND_SUMMON, THUNDER_SUMMON } = SummonType;

/** The four sets, by the names that their controls have. */
const sets = [
  { type: FIRE_SUMMON, name: "Fire", dot: RDType.FREE_SUMMON_FIRE },
  { type: WATER_SUMMON, name: "Water", dot: RDType.FREE_SUMMON_WATER },
  { type: WIND_SUMMON, name: "Wind", dot: RDType.FREE_SUMMON_WIND },
  { type: THUNDER_SUMMON, name: "Thunder", dot: RDType.FREE_SUMMON_THUNDER },
] as const;

/**
 * Stars from which a hero may stand for his set on the screen.
 */
const GREAT = 5;
/** What the player sees changes while the reveal covers it. */
const LATER = 2000;
const SOON = 1000;
/** So long he can think before he may confirm. */
const THINK = 5;

/** Four times ten heroes are called for nothing, and the player keeps one of these sets. */
export class FreeSummonManager extends ManagerBase<zixuanzhaohuanUI> {
  private _isTaken = false;
  /**
   * The heroes' ids by the type of their set; a type that is missing here hasn't been called yet.
   */
  private _sets = new Map<number, readonly number[]>();

  constructor() {
    super(zixuanzhaohuanUI);
  }

  protected override readonly hears = hearing({
    [FreeSummonCmd.MSG_INFO]: info => this.updateInfo(info),
    [FreeSummonCmd.RET_SUMMON]: answer => this.showSet(answer),
    [FreeSummonCmd.RET_GET]: answer => this.showKept(answer),
    "2.47": () => this.checkTip(),
    "7.16": () => timer.once(SOON, this, this.checkTip),
    [UINotice.MASTER_LEVEL_CHANGE]: () => timer.once(SOON, this, this.checkTip),
  });

  private updateInfo({ got, cards }: netData.stFreeCardsInfo): void {
    this._isTaken = got;
    // Once a set is taken the cards in the message aren't read, and the map keeps what it held.
    if (!got) this._sets = new Map(cards.map(set => [set.typetype, set.cards]));
    if (this.isOpen) this.showButtons();
    this.checkTip();
  }

  /** Whether the player has come far enough to keep a set. */
  get isReached(): boolean {
    // The stage itself counts: if the constant is 13, stage 13 is enough and 12 is not.
    return SysRef.autoHuntingManager.stageID >= QueryTools.getConstant(constants.FREE_CHOICE_STAGE);
  }

  /** The entrances, and the dots on all that can be done. */
  checkTip(): void {
    const isOffered = !this._isTaken && SysRef.funcopenManager.sysAvailable(FunID.FREE_SUMMON);
    // A set has a dot while it can be called, or once it can be kept. Before the stage is reached,
    // a called set has none and an uncalled one has; after one set is taken, all four are false.
    const waits = sets.map(({ type }) => isOffered && (!this._sets.has(type) || this.isReached));
    for (const [index, { dot }] of sets.entries()) RDBinder.sendTip(this, dot, waits[index]);
    RDBinder.sendTip(this, RDType.FREE_SUMMON, waits.includes(true));
    SysRef.autoHuntingManager.setFreeSummonVis({ show: isOffered, res: isOffered ? "img_slzx2.png" : "img_slzx1.png" });
    SysRef.actEntranceManager.setBtnState(BtnID.FREE_SUMMON, isOffered, this);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.FREE_SUMMON);
  }

  override initPanel(): void {
    // The names in sets are parts of control names, so "Fire" must match imgTipFire, btnFire,
    // imgFire and boxCardFire alike.
    for (const { name, dot } of sets) RDBinder.bindRD(this._ui[`imgTip${name}`], dot);
    this.showBest();
  }

  override afterOpen(): void {
    this.showButtons();
  }

  private showButtons(): void {
    // Picture 2 is for sets that have been called, picture 1 for the others.
    for (const { type, name } of sets)
      this._ui[`btn${name}`].skin = getFullResUrl("uiACBase", `sbtn_slzx${this._sets.has(type) ? 2 : 1}.png`);
    this._ui.labHow.text = this.nextStep;
  }

  /** What the player can do now to have his heroes. */
  private get nextStep(): string {
    // All four must have been called: with three, the text still invites the player to call.
    const areTurned = sets.every(({ type }) => this._sets.has(type));
    if (this.isReached) return areTurned ? "点开一组，就能把它带走" : "四组英雄，免费召唤，任选一组带走";
    const stage = `第${QueryTools.getConstant(constants.FREE_CHOICE_STAGE)}关`;
    return areTurned ? `冒险到达${stage}，即可带走一组` : `免费召唤四组英雄，到${stage}任选一组带走`;
  }

  /** The first great hero of each set. */
  private showBest(): void {
    for (const { type, name } of sets) {
      const card = this._ui[`boxCard${name}`];
      // A set that hasn't been called gives an empty list, finds nobody and so hides its card.
      const heroes = this._sets.get(type)?.map(id => newHero(id).card) ?? [];
      // Takes the first who has enough stars, not the one with the most: of 4, 5 and 6 stars, the
      // 5 is shown.
      const best = heroes.find(hero => hero.Star >= GREAT);
      card.visible = best !== undefined;
      // A tap that had the card as its target would match no set in mouse_click.
      card.mouseEnabled = false;
      if (best) card.dataSource = best;
    }
  }

  override mouse_click({ target }: ClickEvent): void {
    // The target must be the button or the picture of a set; taps on anything else end here.
    const set = sets.find(({ name }) => target === this._ui[`btn${name}`] || target === this._ui[`img${name}`]);
    if (!set) return;
    const heroes = this._sets.get(set.type);
    // The heroes aren't known yet, so nothing opens now; showSet goes on when the answer comes.
    if (!heroes) this.sendRpcNotice(FreeSummonCmd.REQ_SUMMON, { thetype: set.type });
    else if (!this._isTaken)
      FreeSummonRetPanel.getMe().showSet(
        heroes.map(dwBaseId => ({ dwBaseId })),
        set.type,
        this.isReached
          ? RTTool.cStr("4个十连只能选择获得1个", "#ffffff")
          : StrTools.formatHTML(
              QueryTools.findTpl(constants.FREE_CHOICE_STAGE, "mydb_quanju_tbl")?.desc ?? "",
              "#ffffff",
            ),
      );
  }

  // ---- turning over and keeping

  private showSet({ thetype, thecode, gotcards }: netData.stFreeCardsQueryGenRet): void {
    SendMsgTools.msgByOper(FreeSummonCmd.RET_SUMMON, thecode);
    // Any code but 0 means failure: the message above has told it, and no reveal starts.
    if (thecode) return;
    // Ids and counts are paired by their index, hence a 1 for each hero. With freeType the reveal
    // ends in the panel of the sets, not in the usual list of gains.
    CardAniPanel.getMe().showPanel({ errItems: gotcards, operItems: gotcards.map(() => 1) }, { freeType: thetype });
    // showBest reads _sets, which updateInfo fills and this answer doesn't. The check of _ui is
    // needed because the timer may fire when there is no screen to draw on.
    timer.once(LATER, this, () => this._ui && this.showBest());
  }

  /** Asks whether it shall be this set: the others are gone then. */
  askToKeep(type: number): void {
    // Below the stage the player gets just this message: no question is asked and no request sent.
    if (!this.isReached)
      return SendMsgTools.message(`需冒险达到${QueryTools.getConstant(constants.FREE_CHOICE_STAGE)}关领取`);
    const words = (text: string): string => RTTool.cStr(text, "#87655e", 28);
    const number = (value: number): string => RTTool.cStr(value, "#3b9063", 28);
    // The request goes out only from the confirm callback, and THINK holds that button back at
    // first.
    MessageBox.showMsg(
      `${words("十连自选只能免费获得")}${number(1)}${words("个，选择后将不能获得另外")}${number(3)}${words("个十连英雄")}`,
      () => this.sendRpcNotice(FreeSummonCmd.REQ_GET, { thetype: type }),
      null,
      "提示",
      "确定",
      false,
      "取消",
      "",
      false,
      THINK,
    );
  }

  private showKept({ thecode, gotcards }: netData.stFreeCardsGotPrizeRet): void {
    SendMsgTools.msgByOper(FreeSummonCmd.RET_GET, thecode);
    // On failure both screens stay open, so the player can still choose.
    if (thecode) return;
    FreeSummonRetPanel.getMe().closeMe();
    this.closeMe();
    // The answer brings bare ids, and each becomes an entry with a count of 1.
    SummonRetPanel.getMe().showPanel(gotcards.map(dwBaseId => ({ dwBaseId, dwCount: 1 })));
  }
}

// Importing this module is what makes SysRef.freeSummon available under that name.
provideManager("freeSummon", FreeSummonManager);
