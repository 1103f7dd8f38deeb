/*
 * Keeps the latest state the server sent about the day's mirages and shows it on the button's dot,
 * on the fight panel and on its own page. Each RET_SLBOSS_DATA replaces that state whole and
 * starts render, which reads it through floors. A fight goes out as a bare request and changes
 * nothing here; the floors move on when the next state arrives. The points are read from the
 * wallet each time they are needed, and from 100 on they light the dot as well as the mark at the
 * shop.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { type Mirage, mirageBits } from "#client/gamePlay/rules/mirages";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { stQueryBattleSlBoss as codes } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { huanjing1UI } from "#ui/huanjing1UI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { timeLeft } from "../details";
import { AfkShopManager } from "../newSer/afkAct/AfkShopManager";
import { NewSerType } from "../newSer/NewSerType";
import { SingleActBase } from "../SingleActBase";
import { FantasyBossCmd } from "./FantasyBossCmd";
import { countToEnd, FantasyBossFightPanel, RULES } from "./FantasyBossFightPanel";
import { FantasyBossTpl } from "./FantasyBossTpl";

/** From so many points on the player is called to spend them. */
const ENOUGH = 100;

/** A mirage of today, and how it stands with it. */
export interface Floor {
  readonly tpl: Mirage;
  readonly isKilled: boolean;
  readonly isBought: boolean;
}

/** A dragon breathes mirages, other ones each day. Whoever fights them wins points, for which there is a shop. */
export class FantasyBossManager extends SingleActBase<huanjing1UI> {
  protected override readonly rules = RULES;
  protected override readonly kind = NewSerType.FANTASY_BOSS;

  /**
   * Field values are set after the base constructor has returned, so that constructor can't read
   * this one, rules or kind; the ids further down are getters and don't depend on that order.
   */
  private readonly _shop = create(AfkShopManager, ActivityType.FANTASY_BOSS, NewSerType.FANTASY_BOSS_EXCHANGE, this);
  private _state?: netData.stSyncSlBossData;
  /** The player was told that his points are about to vanish. */
  private _warned = false;

  constructor() {
    super(huanjing1UI, undefined, "huanjing.json");
  }

  protected override readonly hears = hearing({
    [FantasyBossCmd.RET_SLBOSS_DATA]: state => {
      this._state = state;
      this.render();
    },
    // The answer carries a result code and no floors, so _state stays as it is. The player gets
    // the message for the code first, and ER_VER then closes the page as well.
    [FantasyBossCmd.RET_BATTLE_SLBOSS]: ({ nRet }) => {
      SendMsgTools.msgByOper(FantasyBossCmd.RET_BATTLE_SLBOSS, nRet);
      if (nRet === codes.ER_VER) this.closeMe();
    },
    [UINotice.UPDATE_WEALTH]: () => this.sendTip(),
  });

  override get MainID(): readonly number[] {
    return [ActivityType.FANTASY_BOSS];
  }
  override get ButtonID(): number {
    return BtnID.FANTASY_BOSS;
  }
  override get RdType(): number {
    return RDType.FANTASY_BOSS;
  }

  override initManager(): void {
    this.registerTplParser("mydb_shenlonghuanjing_tbl", FantasyBossTpl);
  }

  /**
   * The checks run from left to right and stop at the first refusal, so openByCombating isn't
   * called when the base already says no. If it returns true, this page stays shut.
   */
  override beforeOpen(): boolean {
    return super.beforeOpen() && !SysRef.fantasyBossField.openByCombating() && this.actIsOpen;
  }

  // ---- what is known

  /** The mirages of today, from the first floor up. */
  get floors(): readonly Floor[] {
    // Both flags come out of the one number itemcount, each by its own bit, so a mirage can be
    // killed and bought at once. An entry whose id has no row in the table is dropped, and the
    // list is empty before the first state.
    return (this._state?.infos ?? []).flatMap(({ itemid, itemcount }) => {
      const tpl = TplTable.getTbl("mydb_shenlonghuanjing_tbl").getTplInfo(itemid);
      const isKilled = (itemcount & mirageBits.killed) !== 0;
      const isBought = (itemcount & mirageBits.bought) !== 0;
      return tpl ? [{ tpl, isKilled, isBought }] : [];
    });
  }

  private get canSpend(): boolean {
    return world.data.wealth.getNumByType(WealthType.SLBOSS) >= ENOUGH;
  }

  /** Its dot follows what the page shows. It is asked for before the tables are there. */
  protected override sendTip(): void {
    // Reads the raw infos and not floors, because floors needs the table. Without a state the list
    // is empty and the points alone decide: 99 leave the dot off, 100 ask for it. With a state,
    // one mirage not yet killed is enough.
    const { infos = [] } = this._state ?? {};
    super.sendTip(this.canSpend || infos.some(({ itemcount }) => !(itemcount & mirageBits.killed)));
  }

  fight(nindex: number): void {
    this.sendRpcNotice(FantasyBossCmd.REQ_BATTLE_SLBOSS, { nindex });
  }

  // ---- the page

  override initPanel(): void {
    this.render();
  }

  protected override recount(): void {
    this._ui.imgShopdot.visible = this.canSpend;
  }

  /** Shows anew what has changed, wherever it is seen. */
  private render(): void {
    // The dot and the fight panel come before the check for _ui, as they have to follow the state
    // even when this page was never built.
    this.sendTip();
    FantasyBossFightPanel.getMe().refreshPanel();
    if (!this._ui) return;
    const { listBoss, labBossTIme } = this._ui;
    // The getter builds a new list at each read, so it is read once here and used for both the
    // list and the clock.
    const { floors } = this;
    listBoss.array = floors;
    this.recount();
    // The clock takes its end from the first floor, hence the check for an empty list.
    if (floors.length) countToEnd(labBossTIme, floors[0].tpl, this);
  }

  protected override renderPanel(): void {
    const { labTimeDesc, labBossTIme } = this._ui;
    // Exactly one day left already counts as the last day. From then on both time labels are
    // hidden.
    const isLastDay = timeLeft(this._info) <= inSeconds.day;
    labTimeDesc.visible = labBossTIme.visible = !isLastDay;
    if (!isLastDay || this._warned) return;
    // Set before the box is shown and not reset here, so later renders on the last day don't bring
    // the box up again.
    this._warned = true;
    MessageBox.showMsg("蜃龙幻境积分即将过期，请前往兑换", () => this._shop.openMe());
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnShop } = this._ui;
    if (target === btnShop) this._shop.openMe();
  }
}

provideManager("fantasyBossManager", FantasyBossManager);
