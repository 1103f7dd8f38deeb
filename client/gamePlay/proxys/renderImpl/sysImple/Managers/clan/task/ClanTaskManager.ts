/*
 * Keeps the player's daily guild tasks and activity level, and turns them into hero attributes,
 * rewards and a red dot. The server's message is the one source of this state: update replaces it
 * whole, then has powers, both panels and the dot follow. Claiming a reward only sends a request,
 * and the screen changes when the next message arrives. Other classes read the level and the
 * claimed rewards through the getters and isGotted.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { GuildTask } from "#client/gamePlay/rules/guildTables";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { guild10UI } from "#ui/guild10UI";
import { endOf } from "../../attr/AttrEntry";
import { AttrType } from "../../attr/AttrType";
import { CardTool } from "../../card/cardBase/CardTool";
import type { DisplayRecord } from "../../card/cardBase/HeroRecord";
import { forgetPowers } from "../../card/cardBase/heroAttrs";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ClanCmd } from "../ClanCmd";
import { mayEnterAsMember } from "../entry";
import { MyClanData } from "../MyClanData";
import { ClanActRwdPanel } from "./ClanActRwdPanel";
import { ClanActUpTpl } from "./ClanActUpTpl";
import { ClanTaskCmd } from "./ClanTaskCmd";
import { ClanTaskTpl } from "./ClanTaskTpl";

type Level = RowIn<"mydb_guildhuoyue_tbl">;

/** A task with what the player has done of it today. */
export interface TodaysTask extends GuildTask {
  /**
   * 0 when the server has sent nothing for the type.
   */
  srvData: number;
  /** 1 for those that are still to be done, 0 for the others. */
  unFinish: number;
}

/** What members do every day for their guild, and the level that it brings them. */
export class ClanTaskManager extends ManagerBase<guild10UI> {
  /** Progress by the types of the tasks. */
  private _data: ReadonlyMap<number, number> = new Map();
  private _level = 0;
  /**
   * Activity gathered towards the next level, shown against that level's cost.
   */
  private _exp = 0;
  /**
   * One bit for each level whose reward was claimed, at the index of the row's id.
   */
  private _prizeBit = 0;
  /** The level whose reward the button claims. */
  private _actTpl?: Level;

  constructor() {
    super(guild10UI, undefined, "guild.json");
  }

  protected override readonly hears = hearing({
    [ClanTaskCmd.MSG_TASK_INFO]: info => this.update(info),
    // Whether rewards wait depends on the guild's name as well, so the dot is checked again when
    // the guild changes and when the player leaves it.
    [ClanCmd.CLAN_UPDATED]: () => this.checkTip(),
    [ClanCmd.RET_EXITED]: () => {
      this.closeMe();
      this.checkTip();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_guildtask_tbl", ClanTaskTpl);
    this.registerTplParser("mydb_guildhuoyue_tbl", ClanActUpTpl);
    // Bound as a function so that the current level and guild are read at each call. Without a
    // guild it gives nothing, even while _level still holds a number.
    CardTool.bindAttrByJob(() => (MyClanData.ClanName ? attributesOf(this._level) : []));
    CardTool.bindBounsAttr(shownAttributes);
  }

  /**
   * The new log replaces the old one rather than adding to it, so a type that it lacks drops to 0.
   * Without val, level and activity become 0.
   */
  private update({ log, val, prize }: netData.stSyncGuildTaskData): void {
    this._data = new Map(log.map(({ itemid, itemcount }) => [itemid, itemcount]));
    this._level = val?.itemid ?? 0;
    this._exp = val?.itemcount ?? 0;
    this._prizeBit = prize;
    // The level feeds the attributes bound in initManager. Powers are therefore forgotten after
    // the new level is set and before anything is drawn again.
    forgetPowers();
    this.renderPanel();
    ClanActRwdPanel.getMe().refresh();
    this.checkTip();
  }

  /** Rewards wait for members only. */
  private checkTip(): void {
    RDBinder.sendTip(this, RDType.CLAN_TASK, MyClanData.ClanName !== "" && this.findClaim() !== undefined);
  }

  // ---- for others

  get level(): number {
    return this._level;
  }

  isGotted(level: number): boolean {
    return BitTools.isIndexSet(this._prizeBit, level);
  }

  get levels(): readonly Level[] {
    return QueryTools.getTplList("mydb_guildhuoyue_tbl") ?? [];
  }

  /** The lowest level whose reward waits. */
  private findClaim(): Level | undefined {
    // Level 3 looks at the first three rows, and with the first claimed it finds the second. This
    // needs the table to be ordered by level, starting at 1 without gaps. At level 0 the slice is
    // empty and nothing is found.
    return this.levels.slice(0, this._level).find(({ id }) => !this.isGotted(id));
  }

  claim(index: number): void {
    // Changes nothing here: the claimed bit and the button wait for the server's next message.
    this.sendRpcNotice(ClanTaskCmd.REQ_GET_RWD, { index });
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return mayEnterAsMember();
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.clanManager);
    RDBinder.bindRD(this._ui.imgTipTask, RDType.CLAN_TASK);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    // Updates also arrive while there is no screen; afterOpen then draws the stored state later.
    if (!this._ui) return;
    const { labLev, imgLev, listAttrs, boxAttr } = this._ui;
    labLev.text = this._level;
    // The number has to be in place before its end is measured, as the picture stands 5 behind it.
    imgLev.x = endOf(labLev) + 5;
    const attributes = attributesOf(this._level);
    listAttrs.array = attributes.map(({ type, value }) => AttrType.toDesc(type, value, "+"));
    boxAttr.visible = attributes.length > 0;
    this.showProgress();
    this.refreshRwd();
    this.showTasks();
  }

  private showProgress(): void {
    const { labProgress, barProgress } = this._ui;
    // Level 0 with 25 gathered and a cost of 50 gives "25/50" and a bar at 0.5. Beyond the last
    // level there is no row, so the bar is full.
    const next = rowOf(this._level + 1);
    labProgress.text = next ? `${this._exp}/${next.cost}` : "已达到上限";
    barProgress.value = next ? this._exp / next.cost : 1;
  }

  /** Shows the reward that waits, or the next one; after the last level that of the last. */
  private refreshRwd(): void {
    const { listRwd, labEff, btnGet, imgTipGet } = this._ui;
    // Kept in a field because mouse_click claims this very level later.
    this._actTpl = this.findClaim();
    const next = rowOf(this._level + 1);
    // At level 2 with only the first reward claimed, the second is shown and can be taken. With
    // both claimed, level 3 is previewed and the button is disabled. At the last level with
    // nothing waiting, the last reward stays in view, marked as taken.
    const shown = this._actTpl ?? next ?? this.levels.at(-1);
    listRwd.array = ItemTool.splitAsItems(shown?.rwds);
    labEff.text = `活跃等级${shown?.lev}级可领`;
    btnGet.label = this._actTpl || next ? "领取" : "已领取";
    btnGet.disabled = !this._actTpl;
    imgTipGet.visible = this._actTpl !== undefined;
  }

  private showTasks(): void {
    const { labAct, listTask } = this._ui;
    const tasks = (QueryTools.getTplList("mydb_guildtask_tbl") ?? []).map((task): TodaysTask => {
      const srvData = this._data.get(task.type) ?? 0;
      // 2 of 2 gives 0 and 1 of 2 gives 1; as a number it also serves the sort below.
      return { ...task, srvData, unFinish: Number(srvData !== task.num) };
    });
    // A task's reward counts for each time it was done: 5 twice and 15 once make 25.
    labAct.text = `(今日获得活跃${tasks.reduce((sum, { rwd, srvData }) => sum + rwd * srvData, 0)})`;
    // Tasks still to be done come first, and within each group the table's order decides.
    listTask.array = tasks.toSorted((a, b) => b.unFinish - a.unFinish || a.order - b.order);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGet, labPreview } = this._ui;
    // The button can be the target while no reward waits, so the level is checked before its id is
    // sent.
    if (target === btnGet && this._actTpl) this.claim(this._actTpl.id);
    else if (target === labPreview) ClanActRwdPanel.getMe().openMe();
  }
}

const rowOf = (level: number): Level | undefined => QueryTools.findTpl(level, "mydb_guildhuoyue_tbl");

/**
 * A level without a row, such as one beyond the table, gives no attributes.
 */
const attributesOf = (level: number): readonly Pair[] => rowOf(level)?.attrs ?? [];

/** What the activity of another player gives to a hero whom he shows. */
const shownAttributes = ({ clanTaskLev = 0 }: DisplayRecord): readonly Pair[] => attributesOf(clanTaskLev);

// Runs when the module loads, so importing it is enough to make the manager available through
// SysRef.
provideManager("clanTaskManager", ClanTaskManager);
