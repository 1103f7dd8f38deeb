/*
 * Keeps what the player has learned in his guild, shows it by job and asks the server to learn or
 * reset. The server's message replaces the whole state; from there cached powers are dropped, the
 * red dots and the open screen are drawn again and an open reset question gets its new price.
 * Requests change nothing here by themselves. Hero attributes are drawn from the same state
 * through two hooks, one for the player's own heroes and one for those that others show.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { type GuildSkill, JOBS, resetPrice } from "#client/gamePlay/rules/guildSkills";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { stQueryClanSkillOpt } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { guildskillUI } from "#ui/guildskillUI";
import { CardTool } from "../../card/cardBase/CardTool";
import type { DisplayRecord } from "../../card/cardBase/HeroRecord";
import { forgetPowers } from "../../card/cardBase/heroAttrs";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { ClanCmd } from "../ClanCmd";
import { mayEnterAsMember } from "../entry";
import { MyClanData } from "../MyClanData";
import { ClanSkillCmd } from "./ClanSkillCmd";
import { ClanSkillTpl } from "./ClanSkillTpl";
import {
  attributesAt,
  canLearnLevel,
  canLearnStep,
  type Learned,
  levelRow,
  nothing,
  ordersOf,
  readLearned,
  stepRow,
} from "./learned";
import { SkillResetTip } from "./SkillResetTip";
import { SkillUpTip } from "./SkillUpTip";
import { StepView } from "./StepView";
import { TalentView } from "./TalentView";

const RULES = 12;
/** The view with the ordinary skills, and the one with talents and battle skills. */
const [ORDINARY, TALENTS] = [0, 1];
/** Six steps make a level, and so many levels there are at most in words. */
const [STEPS_OF_LEVEL, MOST_LEVELS] = [6, 40];

const { CSOT_UPGRADE, CSOT_RESET } = stQueryClanSkillOpt;

/** What waits to be learned for a job. */
interface Tips {
  ordinary: boolean;
  talents: boolean;
}

/** What the player learns in his guild for all his heroes of a job. */
export class ClanSkillManager extends ManagerBase<guildskillUI> {
  protected override readonly rules = RULES;
  /** The job on each tab: fighters, mages, tanks, supporters. */
  static readonly INDEX: readonly number[] = [1, 2, 0, 3];
  /** Their marks and titles. */
  static readonly RES: readonly string[] = [
    "ui/guild/tx_z.png",
    "ui/guild/tx_f.png",
    "ui/guild/tx_t.png",
    "ui/guild/tx_fu.png",
  ];
  static readonly RES2: readonly string[] = ["tx_ct01.png", "tx_ct0.png", "tx_ct02.png", "tx_ct03.png"];

  /**
   * Replaced as a whole by each message, never changed in place. Its steps and levels are indexed
   * by job, not by tab.
   */
  private _info: Learned = nothing;
  /**
   * Membership as last seen, kept to notice when it changes.
   */
  private _isMember = false;
  /** The tab that is shown, and the view. */
  private _tab = 0;
  private _view = ORDINARY;
  /**
   * Read by job number, so JOBS has to list the jobs in the order of their numbers. It is empty
   * until checkTip has run, which renderPanel relies on.
   */
  private _tips: readonly Tips[] = [];
  private _steps!: StepView;
  private _talents!: TalentView;

  constructor() {
    super(guildskillUI, undefined, "guild.json");
  }

  protected override readonly hears = hearing({
    [ClanSkillCmd.MSG_INFO]: info => {
      // The new state has to be in place first: powers forgotten now are worked out again from it,
      // and both the screen and the question read it.
      this._info = readLearned(info);
      forgetPowers();
      this.changed();
      this.askAnew();
    },
    [ClanCmd.CLAN_UPDATED]: () => this.guildChanged(),
    [ClanCmd.RET_EXITED]: () => {
      this.closeMe();
      this.guildChanged();
    },
    // several currencies may change at once
    [UINotice.UPDATE_WEALTH]: () => timer.callLater(this, this.checkTip),
  });

  override initManager(): void {
    this.registerTplParser("mydb_guildskill_tbl", ClanSkillTpl);
    // Gives the attributes of the player's own heroes by job; the next hook does it for heroes in
    // the records of others.
    CardTool.bindAttrByJob(this.getAttrs, this);
    CardTool.bindBounsAttr(getObsAttrs);
  }

  /** With his guild comes and goes what makes the player's heroes stronger. */
  private guildChanged(): void {
    const isMember = MyClanData.ClanName !== "";
    // Guild news also comes for other reasons, so powers are dropped only when membership itself
    // changes. The comparison must come before the old value is overwritten.
    if (isMember !== this._isMember) forgetPowers();
    this._isMember = isMember;
    this.changed();
  }

  protected override recount(): void {
    this.changed();
  }

  private changed(): void {
    // Runs even while the screen is closed, since the red dots stand outside it, and before
    // renderPanel, which reads the tips.
    this.checkTip();
    if (!this.isOpen) return;
    this.renderPanel();
    const tip = SkillUpTip.getMe();
    // Opens the box again with the same skill, so that it takes over the level from the new state.
    if (tip.isOpen) this.openSkill(tip.info.order);
  }

  /** What all the player's heroes of a job have by his guild. */
  getAttrs(job: number): readonly Pair[] {
    // The learned steps stay in _info when the guild is left, so it is the guild's name that
    // decides whether they count.
    return MyClanData.ClanName ? attributesAt(job, this._info.steps[job]) : [];
  }

  // ---- what waits

  private get needed(): number {
    return QueryTools.getConstant(constants.GUILD_TALENT_STEP);
  }

  private hasTalents(job: number): boolean {
    return this._info.steps[job] >= this.needed;
  }

  private checkTip(): void {
    // Without a guild or with the guild function still locked nothing waits, whatever has been
    // learned.
    const isMember = MyClanData.ClanName !== "" && SysRef.funcopenManager.sysAvailable(FunID.CLAN);
    const orders = [...ordersOf.talents, ...ordersOf.battle];
    this._tips = JOBS.map(job => ({
      ordinary: isMember && canLearnStep(job, this._info),
      talents: isMember && this.hasTalents(job) && orders.some(order => canLearnLevel(job, order, this._info)),
    }));
    const waits = this._tips.some(({ ordinary, talents }) => ordinary || talents);
    for (const dot of [RDType.CLAN, RDType.CLAN_SKILL]) RDBinder.sendTip(this, dot, waits);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return mayEnterAsMember();
  }

  override initPanel(): void {
    const { tabClanSkill, tabType } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.clanManager);
    this._steps = new StepView(this._ui);
    this._talents = new TalentView(this._ui);
    tabClanSkill.selectHandler = index => this.onSelect(index);
    tabType.selectHandler = index => this.onTypeChange(index);
  }

  override afterOpen(): void {
    // View and tab are set before the tab controls, so handlers called by those see no change and
    // return; the panel is then drawn once.
    this._view = ORDINARY;
    this._tab = 0;
    this._ui.tabType.selectedIndex = ORDINARY;
    this._ui.tabClanSkill.selectedIndex = 0;
    this.renderPanel();
  }

  private get job(): number {
    return ClanSkillManager.INDEX[this._tab];
  }

  /** Another job; one without talents yet stays away from their view. */
  private onSelect(tab: number): void {
    if (tab === this._tab) return;
    if (this._view === TALENTS && !this.hasTalents(ClanSkillManager.INDEX[tab])) {
      // Puts the control back on the old tab. Should that call this handler again, it ends at the
      // first check, because _tab hasn't changed yet.
      this._ui.tabClanSkill.selectedIndex = this._tab;
      return this.tellNeeded();
    }
    this._tab = tab;
    // The choice belonged to the job that was left, so it goes back to the first before the panel
    // is drawn.
    this._talents.choose(0);
    this.renderPanel();
  }

  private onTypeChange(view: number): void {
    if (view === this._view) return;
    if (view === TALENTS && !this.hasTalents(this.job)) {
      this._ui.tabType.selectedIndex = ORDINARY;
      return this.tellNeeded();
    }
    this._view = view;
    this._talents.choose(0);
    this.renderPanel();
  }

  private tellNeeded(): void {
    // If 60 steps are needed, 61 / 6 rounds up to level 11, the level being worked on once 60 are
    // done; 59 would give 10. The words never name more than level 40.
    const level = Math.min(MOST_LEVELS, Math.ceil((this.needed + 1) / STEPS_OF_LEVEL));
    SendMsgTools.message(`需要本职业常规技能达到${level}级`);
  }

  private renderPanel(): void {
    const { boxBase, boxSteps, boxPVP, boxTalents, imgMark, imgJob, imgTip1, imgTip2, tabClanSkill } = this._ui;
    boxBase.visible = boxSteps.visible = this._view === ORDINARY;
    boxPVP.visible = boxTalents.visible = this._view === TALENTS;
    imgMark.skin = ClanSkillManager.RES[this._tab];
    imgJob.resID = ClanSkillManager.RES2[this._tab];
    const { ordinary, talents } = this._tips[this.job];
    imgTip1.visible = ordinary;
    imgTip2.visible = talents;
    for (const [tab, job] of ClanSkillManager.INDEX.entries()) {
      // A tab may have no item or no mark yet; it is then passed over.
      const dot = tabClanSkill.items[tab]?.getChildByName<Container>("tip");
      if (dot) dot.visible = this._tips[job].ordinary || this._tips[job].talents;
    }
    if (this._view === ORDINARY) this._steps.show(this.job, this._info);
    else this._talents.show(this.job, this._info);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnUP, btnReset1, btnReset2, add1, add2, btnadd3, btnadd4 } = this._ui;
    if (target === btnUP) this.learn();
    else if (target === btnReset1) this.reqReset1();
    else if (target === btnReset2) this.reqReset2();
    else if (target === add1 || target === btnadd3) CoinType.getCoinWay(CoinType.CLAN_CONTRI);
    else if (target === add2 || target === btnadd4) CoinType.getCoinWay(CoinType.GOLD);
  }

  // ---- requests

  private learn(): void {
    // Kind 0 is an ordinary step, for which the job is enough; kind 1 also names the talent or
    // battle skill.
    if (this._view === ORDINARY) this.request({ clanskilltype: 0, jobtype: this.job, opttype: CSOT_UPGRADE });
    else this.reqUp2(this.job, this._talents.order);
  }

  /** Learns a level of a talent or battle skill. */
  reqUp2(jobtype: number, skillid: number): void {
    this.request({ clanskilltype: 1, jobtype, skillid, opttype: CSOT_UPGRADE });
  }

  /**
   * Any row of the job will do, because only its kind and job are sent: the reset covers all of
   * them, not that row alone.
   */
  reset({ acton, type }: GuildSkill): void {
    this.request({ clanskilltype: acton, jobtype: type, opttype: CSOT_RESET });
  }

  private request(request: netData.Request<"6.114">): void {
    this.sendRpcNotice(ClanSkillCmd.REQ_UP, request);
  }

  /** Asks whether the player gives up the steps of a job. */
  private reqReset1(): void {
    const { steps, stepResets } = this._info;
    const row = stepRow(this.job, steps[this.job]);
    if (!row) return;
    // The first reset of a job has a fixed price; after one, the row of the steps reached so far
    // names it.
    const price = stepResets[this.job] ? row.resetCost[0].value : QueryTools.getConstant(constants.GUILD_SKILL_RESET);
    SkillResetTip.getMe().open({ row, price, back: row.resetBack });
  }

  /** The same for its talents and battle skills. */
  private reqReset2(): void {
    const { levels, levelResets } = this._info;
    // Places count from 0 and orders from 1, and unlearned ones drop out: levels 3, 0, 1 give the
    // rows of order 1 at level 3 and order 3 at level 1.
    const rows = levels[this.job].flatMap((level, index) => (level && levelRow(this.job, index + 1, level)) || []);
    // The last row stands for the job and kind in the question; price and refund take in all rows.
    // No row means that nothing is learned and nothing is asked.
    const row = rows.at(-1);
    if (!row) return;
    const price = levelResets[this.job]
      ? resetPrice(rows, QueryTools.getConstant(constants.GUILD_TALENT_RESET_LEAST))
      : QueryTools.getConstant(constants.GUILD_TALENT_RESET);
    // The refunds are joined into one list, and the question adds up equal things in it.
    SkillResetTip.getMe().open({ row, price, back: rows.map(({ resetBack }) => resetBack).join("|") });
  }

  /** The price of a reset rises with what is learned, also while the player reads it. */
  private askAnew(): void {
    const question = SkillResetTip.getMe();
    if (!question.isOpen) return;
    // The kind in the row tells which question is open: 0 is for ordinary steps, anything else for
    // talents.
    if (question.info.row.acton) this.reqReset2();
    else this.reqReset1();
  }

  /** The box of a battle skill was tapped. */
  openSkill(order: number): void {
    // Orders count from 1, so order 5 has its level at place 4.
    SkillUpTip.getMe().open({ job: this.job, order, level: this._info.levels[this.job][order - 1] });
  }
}

/** What another player's guild gives to a hero whom he shows. */
function getObsAttrs({ clanskill, cardid = 0 }: DisplayRecord): readonly Pair[] {
  // No job is found when the record has no guild skills or the hero has no template.
  const job = clanskill && QueryTools.findTpl(cardid, "mydb_cardobj_tbl")?.job;
  // Compared with undefined because 0 is a real job, the tanks', and would be lost in a plain
  // truth test.
  return job === undefined ? [] : attributesAt(job, clanskill![job]);
}

provideManager("clanSkillManager", ClanSkillManager);
