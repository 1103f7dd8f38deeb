/*
 * Shows the two sides of a coming match and keeps its countdown. The opponent message stores both
 * sides and starts the clock, which writes the seconds left into the main manager's Timer even
 * when no window is open. The window opens by itself only if the main manager's IsOpen was set by
 * a request for a match. Each side is drawn from the message, except that the player's own teams
 * come from his current record, so changes to the line-up show up.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhengba7UI } from "#ui/zhengba7UI";
import { CardTool } from "../../../card/cardBase/CardTool";
import { FeatureTool } from "../../../feature/FeatureTool";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { countDown, fromNow, stopCountDown } from "../../../Others/countDown";
import { ZhuwangCmd } from "../ZhuwangCmd";
import { ZhuwangManager } from "../ZhuwangManager";
import { robotFace } from "./robotFace";
import type { MetTeam } from "./ZhuwangAdversaryCell";

type Side = netData.stZhuwangzhengbaSideInfo;

/** Where one of the two is shown. */
interface Place {
  head: IconApe;
  border: IconApe;
  name: Label;
  lev: Label;
  points: Label;
  badge: Picture;
  tier: Label;
}

/**
 * Teams are numbered from 1 while the groups are stored from 0, hence the "index - 1" in the
 * lookups.
 */
const numbers = [1, 2, 3];
/** The artifact of a team stands among its heroes. */
const RELIC = -1;
const SIZE = 28;
const seconds = "#3b9063";
const words = "#87655e";

/** Shows whom the player will meet in the contest of kings, and counts down to the match, also while it is closed. */
export class ZhuwangAdversary extends ManagerBase<zhengba7UI> {
  protected override readonly keepsOthers = true;

  /**
   * Both sides are kept after the message, because the screen may be opened or redrawn later.
   */
  private _myInfo?: Side;
  private _advInfo?: Side;

  constructor() {
    super(zhengba7UI, "zhengba7", "zhengba.json");
  }

  protected override readonly hears = hearing({
    [ZhuwangCmd.RET_ZHUWANG_ADVERSARY]: (message?: netData.pbZhuwangzhengbaReturnAdversary) => {
      if (message) this.meet(message);
    },
  });

  /** Nobody plays on the other side. */
  get isRobot(): boolean {
    // False as long as no opponent is known.
    return this._advInfo?.robot ?? false;
  }

  private meet({ myInfo, advInfo, sec }: netData.pbZhuwangzhengbaReturnAdversary): void {
    this._myInfo = myInfo ?? undefined;
    this._advInfo = advInfo ?? undefined;
    // Starts before the check of IsOpen, so Timer runs even when the preview stays closed.
    countDown(this, fromNow(sec), left => this.showTime(left));
    // Without the player's request the message only updates the sides and the clock.
    if (!SysRef.zhuwang.IsOpen) return;
    if (this.isOpen) this.render();
    else this.openMe();
  }

  private showTime(left: number): void {
    // Written whether or not the panel exists, since seekMatch takes a Timer above 0 as a match
    // that is waiting.
    SysRef.zhuwang.Timer = left;
    if (this._ui) this._ui.htmlTime.html = RTTool.cStr(left, seconds, SIZE) + RTTool.cStr("后进入战斗", words, SIZE);
  }

  // ---- the screen

  override afterOpen(): void {
    const { zhuwangCardSkill, zhuwangFmtManager, zhuwang } = SysRef;
    for (const screen of [zhuwangCardSkill, zhuwangFmtManager]) if (screen.isOpen) screen.closeMe();
    this.render();
    // Fills in the time at once instead of waiting for the next tick, as earlier ticks may have
    // come before the panel existed.
    if (zhuwang.Timer) this.showTime(zhuwang.Timer);
  }

  private render(): void {
    // The wish to open is used up here, so a further message doesn't bring the window back after
    // it has been closed.
    SysRef.zhuwang.IsOpen = false;
    this.renderFoe();
    this.renderMyCards();
  }

  private renderFoe(): void {
    const { _ui: ui, _advInfo: foe } = this;
    if (!foe) return;
    const place = {
      ...{ head: ui.imgHead1, border: ui.imgBorder1, name: ui.labName1, lev: ui.labLev1 },
      ...{ points: ui.labRank1, badge: ui.imgIcon1, tier: ui.labIconName1 },
    };
    showSide(place, foe);
    // For a robot, index is the tier whose row lists its teams.
    ui.listTeam1.array = foe.robot ? robotTeams(foe.index) : playerTeams(foe);
  }

  /** Draws the player's side with his teams as they are stored now. */
  renderMyCards(): void {
    const { _ui: ui, _myInfo: own } = this;
    if (!own) return;
    const place = {
      ...{ head: ui.imgHead2, border: ui.imgBorder2, name: ui.labName2, lev: ui.labLev2 },
      ...{ points: ui.labRank2, badge: ui.imgIcon2, tier: ui.labIconName2 },
    };
    showSide(place, own);
    const { PlayerGroups } = SysRef.zhuwang;
    ui.listTeam2.array = numbers.map((index): MetTeam => {
      const group = PlayerGroups[index - 1];
      if (!group) return { isNull: true };
      // Only the artifact is dropped. An empty place stays in the list, so the order of places is
      // kept.
      const ids = group.setinfos.filter(({ cardpos }) => cardpos !== RELIC).map(({ cardonlyid }) => cardonlyid);
      return makeTeam(index, own, { zhenfa: group.zhenfatype, ids });
    });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDo, btnFmt, btnSkill } = this._ui;
    const { zhuwang } = SysRef;
    if (target === btnDo) return this.fightNow();
    if (target !== btnFmt && target !== btnSkill) return;
    // He leaves to change something, which is not the way from the battle button to a match.
    zhuwang.isMatch = false;
    if (target === btnFmt) SysRef.zhuwangFmtManager.openZhuwangCmt();
    else SysRef.zhuwangCardSkill.openMe();
  }

  private fightNow(): void {
    const soon = "即将进入战斗";
    SysRef.zhuwang.queryZhuwangZhengba(ZhuwangManager.DO);
    stopCountDown(this);
    // The stopped countdown no longer writes Timer, so it has to be set to 0 by hand. Otherwise
    // seekMatch would still see a waiting match.
    SysRef.zhuwang.Timer = 0;
    SendMsgTools.message(soon);
    this._ui.htmlTime.html = RTTool.cStr(soon, words, SIZE);
  }
}

function showSide({ head, border, name, lev, points, badge, tier }: Place, side: Side): void {
  // A robot's name, level and points come from robotFace, by its tier. A player brings his own,
  // and only the icon has to be looked up.
  const face = side.robot ? robotFace(side.index) : { ...side, icon: FeatureTool.getIcon(side.headId) };
  head.resID = face.icon;
  FeatureTool.setCosPortBorder(border, side.robot ? 0 : side.headFrameId);
  name.text = face.szName;
  lev.text = face.lev;
  points.text = face.playVal;
  const row = SysRef.zhuwang.getTplByRankId(side.index);
  badge.skin = row ? getFullResUrl("uiAtlasClip", "zhengba", row.rankIcon) : "";
  tier.text = row?.rankName ?? "";
}

/** A team of standard heroes. One that is no longer as the match was told has the power of its heroes. */
function makeTeam(index: number, side: Side, { zhenfa, ids }: Pick<netData.stGroupsimple, "zhenfa" | "ids">): MetTeam {
  const heroes = ids.map(id => {
    const hero = SysRef.zhuwangHeroPool.newCardByRankId(id, side.index);
    // A hero that can't be made becomes undefined but keeps its place in the list.
    return hero.CardID ? hero : undefined;
  });
  const told = side.groups[index - 1];
  // The order counts too: the ids 11, 12 against 12, 11 are a changed team, as is another
  // formation with the same heroes.
  const isTold = told?.zhenfa === zhenfa && told.ids.join() === ids.join();
  // An unchanged team shows the score from the message. Otherwise the powers are added up and a
  // missing hero counts as 0: 100, none and 250 give 350.
  const power = isTold ? told.scoreVal : heroes.reduce((sum, hero) => sum + (hero?.Cp ?? 0), 0);
  return { index, zhenfa, power, heroes };
}

const playerTeams = (side: Side): MetTeam[] =>
  numbers.map(index => {
    const group = side.groups[index - 1];
    return group ? makeTeam(index, side, group) : { isNull: true };
  });

/** The combat power that a monster's row tells. */
function powerOf(id: number): number {
  const row = QueryTools.getCretTpl(id);
  // Not every row has the column, so it is tested first. A missing row or column counts as 0.
  return row && "cp" in row ? row.cp : 0;
}

function robotTeams(tier: number): MetTeam[] {
  const row = SysRef.zhuwang.getRobotTplById(tier);
  return [row?.cards1, row?.cards2, row?.cards3].map((cards, team): MetTeam => {
    // Only the type of each pair is used here; its other half is dropped.
    const ids = readPairs(cards).map(({ type }) => type);
    const heroes = ids.map(id => CardTool.genCard(id));
    const power = ids.reduce((sum, id) => sum + powerOf(id), 0);
    // A list without pairs becomes an empty team, while the others keep their numbers: the third
    // column is team 3 even if the second is empty.
    return ids.length ? { index: team + 1, zhenfa: 0, power, heroes } : { isNull: true };
  });
}

provideManager("zhuwangAdversary", ZhuwangAdversary);
