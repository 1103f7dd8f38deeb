import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { zudui6UI } from "#ui/zudui6UI";
import type { Card } from "../card/cardBase/Card";
import { CardFormatType } from "../card/format/CardFormatType";
import { rowAt } from "../crossServer/csArena/FormatBox";
import { ManagerBase } from "../ManagerBase";
import { countDown, fromNow, stopCountDown } from "../Others/countDown";
import { makeCard, makeMonsters } from "../Others/DisTool";
import { single } from "../Others/single";
import { findRobot, personOf, showPortrait } from "./people";
import { TeamArenaCmd } from "./TeamArenaCmd";
import type { OrderMember, TeamArenaOrderBox } from "./TeamArenaOrderBox";
import { TeamArenaQueryType } from "./TeamArenaQueryType";

type Detail = netData.pbTeamRaceReturnTeamOrderDetail;
type Member = netData.stTeamRaceTeamOrderDetail;

/** Both teams before their fight: the player puts his own in the order that he wants. */
export class TeamArenaOrderPanel extends ManagerBase<zudui6UI> {
  protected override readonly keepsOthers = true;

  private _detail?: Detail;
  /** The fight begins by itself when the time is over. */
  private _isCounting = false;

  static readonly getInstance = single(() => create(TeamArenaOrderPanel, zudui6UI, "zudui6", "zudui.json"));

  /** Whether a fight is about to begin. */
  getTeamArenaOrderState(): boolean {
    return this._isCounting;
  }

  openPanel(detail?: Detail): void {
    this._detail = detail ?? this._detail;
    if (this.isOpen) this.showTeams();
    else this.openMe();
  }

  override afterOpen(): void {
    const { _detail: detail, _ui: ui } = this;
    if (!detail) return;
    this.showHeads();
    this.showTeams();
    if (this._isCounting) return;
    this._isCounting = true;
    countDown(
      this,
      fromNow(detail.secval),
      left => void (ui.labGot.text = left),
      () => this.fight(),
    );
  }

  // ---- the teams

  /** The leader of the player's team, and the first of the others. */
  private showHeads(): void {
    const match = SysRef.teamArenaManager.getTeamArenaMatchInfo();
    if (!match) return;
    const { imgHead1, imgBorder1, labName1, labLev1, labRank1 } = this._ui;
    const { imgHead2, imgBorder2, labName2, labLev2, labRank2 } = this._ui;
    const { leftInfos, rightInfos } = match;
    const leader = leftInfos.find(({ power }) => power) ?? leftInfos[0];
    showHead(leader, [imgHead1, imgBorder1], [labName1, labLev1, labRank1]);
    showHead(rightInfos[0], [imgHead2, imgBorder2], [labName2, labLev2, labRank2]);
  }

  private showTeams(): void {
    const { leftInfos = [], rightInfos = [] } = this._detail ?? {};
    const { listTeam1, listTeam2 } = this._ui;
    listTeam1.array = leftInfos.map((member, index) => ({ ...describe(member, index), order: this }));
    listTeam2.array = rightInfos.map(describe);
  }

  private get rows(): TeamArenaOrderBox[] {
    return this._ui.listTeam1.cells as TeamArenaOrderBox[];
  }

  /** Marks the place over which a row is dragged. */
  checkDragSelect(y: number, index: number): void {
    const place = rowAt(y);
    for (const [at, row] of this.rows.entries()) row.setDragSelect(at === place && place !== index);
  }

  /** A row was dropped: the two change their places. The new order shows when the server has taken it. */
  checkDragBox(y: number, index: number): void {
    const place = rowAt(y);
    for (const row of this.rows) row.setDragSelect(false);
    if (place === index || !this._detail) return;
    const { onlyId, teamId, leftInfos } = this._detail;
    const order = leftInfos.map(({ mixonlyid }) => mixonlyid);
    [order[index], order[place]] = [order[place], order[index]];
    this.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_TEAMORDER, { onlyId, teamId, leftInfos: order });
  }

  // ---- what the player does

  private ask(eType: number): void {
    this.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_INFO, { eType });
  }

  private fight(): void {
    this.drop();
    this.ask(TeamArenaQueryType.ET_FIGHT);
  }

  /** No fight is about to begin any more; false when none was. */
  drop(): boolean {
    const { _isCounting: isCounting } = this;
    this._isCounting = false;
    stopCountDown(this);
    this.closeMe();
    return isCounting;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnFmt, btnChlg2 } = this._ui;
    if (target === btnChlg2) this.fight();
    else if (target === btnFmt) SysRef.cardFormatManager.openID(CardFormatType.TEAM_ARENA, () => this.lineUpSaved());
  }

  /** The rows follow the server, which knows the new line-up. */
  private lineUpSaved(): void {
    SysRef.cardFormatManager.closeMe();
    this.ask(TeamArenaQueryType.ET_LOCK);
  }
}

function showHead(
  member: netData.stTeamRaceMember,
  [portrait, border]: readonly [IconApe, IconApe],
  [name, level, points]: readonly [Label, Label, Label],
): void {
  const person = personOf(member);
  if (!person) return;
  showPortrait(portrait, border, person);
  name.text = person.name;
  level.text = person.level;
  points.text = person.points;
}

/** A member as his row shows him. */
function describe({ robot, hide, mixonlyid, info }: Member, index: number): OrderMember {
  const row = robot ? findRobot(mixonlyid) : undefined;
  const { name = "", zhenfatype = 0, fightscore = 0 } = info ?? {};
  const shown = { index: index + 1, sec: hide, name: row?.name ?? name, zhenfatype: hide ? 0 : zhenfatype };
  if (hide) return { ...shown, cp: 0, fmts: [] };
  return { ...shown, cp: row?.cp ?? fightscore, fmts: row ? makeMonsters(row.fmt) : heroesOf(info) };
}

/** A player's heroes by their positions; what stands beside them is a relic. */
function heroesOf(info: netData.pbFightBriefingPlayer | null): Card[] {
  const cards: Card[] = [];
  for (const { fightpos, ...hero } of info?.fightobjs ?? []) if (fightpos >= 0) cards[fightpos] = makeCard(hero);
  return cards;
}
