/*
 * Shows the matches of one battlefield group, as two columns in the group stage and as a bracket
 * in the later ones. Choosing a stage hides the old matches and asks the server; the answer is
 * kept in `_schedule` and drawn by `renderSchedule`, which a change of tab calls again without a
 * new request. The layout follows from the stage, and match boxes are cleared before they are
 * filled, because the same boxes serve several stages and tabs.
 */
import { Period } from "#client/gamePlay/rules/warGodBattlefield";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { wushentanzi2UI } from "#ui/wushentanzi2UI";
import { hearing } from "../../ManagerBase";
import { partsOf } from "../../Others/ListCell";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { type Fight, type Fighter, type MatchData, matchOf } from "./matches";
import type { MatchBox } from "./runtime/MatchBox";
import { WargodBattleCmd } from "./WargodBattleCmd";

type Schedule = netData.pbWGFQueryVersusInfo;

/** What can be chosen: a stage, and the list of it. */
const TYPES = [
  { text: "小组赛", period: Period.GROUPS, list: 0 },
  { text: "淘汰赛(天榜)", period: Period.ELIMINATION, list: 0 },
  { text: "淘汰赛(地榜)", period: Period.ELIMINATION, list: 1 },
  { text: "总决赛(天榜)", period: Period.FINALS, list: 0 },
  { text: "总决赛(地榜)", period: Period.FINALS, list: 1 },
  { text: "至尊赛", period: Period.SUPREME, list: 0 },
];

/** So many matches of the group stage belong to a group, and at least so many places are seen in each of its lists. */
const MATCHES = 8;
const PLACES = 4;
const [CHOSEN, OTHER] = ["#493333", "#b6a198"];

/** The first match of a bracket's second round, and its last match. */
const SEMIFINAL = 4;
const FINAL = 6;

/** Who meets whom in a stage of a battlefield group. */
export class WgBattleGroupTip extends TipsBase<wushentanzi2UI, { group: number; period: number }> {
  private _schedule?: Schedule;

  static readonly getMe = single(() => create(WgBattleGroupTip, wushentanzi2UI, undefined, "chapionship.json"));

  protected override readonly hears = hearing({
    [WargodBattleCmd.REQ_SCHEDULE]: (schedule: Schedule) => this.take(schedule),
    // a round has begun or ended while he looks at it
    [WargodBattleCmd.MSG_STAGE]: () => {
      if (this.isOpen) this.ask();
    },
  });

  override initPanel(): void {
    const { listType, tabGroup } = this._ui;
    listType.selectEnable = true;
    listType.array = TYPES.map(({ text }) => ({ text }));
    listType.selectHandler = () => this.chooseType();
    tabGroup.selectHandler = () => this.renderSchedule();
    this.openTypes(false);
  }

  override renderInfo(): void {
    const { listType } = this._ui;
    // Picks the heaven list of the current stage. A period two steps past the group stage gives 2
    // * 1 - 1 = 1, four steps give 3 and six give 5; earlier periods end at 0. Three steps give 1
    // again, so the pause after a stage still shows that stage.
    const type = Math.min(5, Math.max(0, 2 * Math.floor((this._info.period - Period.GROUPS) / 2) - 1));
    // A new index reaches `chooseType` through the select handler. With the index unchanged it is
    // called directly, so that opening the panel again still asks for the schedule.
    if (listType.selectedIndex === type) this.chooseType();
    else listType.selectedIndex = type;
  }

  private get _type() {
    return TYPES[this._ui.listType.selectedIndex] ?? TYPES[0];
  }

  private chooseType(): void {
    const { listType, labType } = this._ui;
    // Without arguments this hides all the parts, so matches of the former choice are not seen
    // under the new title while the answer is on its way.
    this.show();
    labType.text = this._type.text;
    listType.cells.forEach((cell, index) => {
      partsOf<{ text: Label }>(cell).text.color = index === listType.selectedIndex ? CHOSEN : OTHER;
    });
    this.ask();
  }

  private ask(): void {
    const { period } = this._type;
    // The list is not part of the request; `renderSchedule` tells heaven from earth.
    this.sendRpcNotice(WargodBattleCmd.REQ_SCHEDULE, { belongtype: this._info.group, period });
  }

  private take(schedule: Schedule): void {
    if (schedule.period === Period.GROUPS)
      schedule.fightinfos.forEach((fight, index) => {
        // Writes the group into the received fights by their order: 0 to 7 get group 0, 8 to 15
        // get group 1. The tabs can then filter the group stage by the same field as the
        // elimination.
        fight.belongElimiGroup = Math.floor(index / MATCHES);
      });
    this._schedule = schedule;
    this.renderSchedule();
  }

  /** Shows these parts only. */
  private show(...shown: readonly Container[]): void {
    const { tabGroup, listGroup, boxGroup, box8, box4, box2 } = this._ui;
    for (const part of [tabGroup, listGroup, boxGroup, box8, box4, box2]) part.visible = shown.includes(part);
  }

  private renderSchedule(): void {
    // an answer to what was chosen before comes too late
    if (!this._ui || this._schedule?.period !== this._type.period) return;
    const { period, fightinfos } = this._schedule;
    // An answer for another battlefield group can have the right period; its fights drop out here.
    const matches = fightinfos.filter(fight => fight.period === period && fight.belongtype === this._info.group);
    const inList = matches.filter(({ belonggroup }) => belonggroup === this._type.list);
    const inGroup = (fight: Fight): boolean => fight.belongElimiGroup === this._ui.tabGroup.selectedIndex;
    // The group stage and the supreme match are not split into lists, so they take `matches` and
    // not `inList`.
    if (period === Period.GROUPS) this.showGroup(matches.filter(inGroup));
    else if (period === Period.ELIMINATION) this.showEight(inList.filter(inGroup));
    else if (period === Period.FINALS) this.showFour(inList);
    else if (period === Period.SUPREME) this.showLast(matches);
  }

  private showGroup(matches: readonly Fight[]): void {
    const { tabGroup, listGroup, listGroup1, listGroup2 } = this._ui;
    this.show(tabGroup, listGroup);
    [listGroup1, listGroup2].forEach((list: List, column) => {
      // Fights 0, 2, 4 and 6 go to the left column, 1, 3, 5 and 7 to the right one.
      const own = matches.filter((_, index) => index % 2 === column).map(matchOf);
      // Places without a match are filled with undefined, and more than four matches are not cut
      // off.
      list.array = Array.from({ length: Math.max(PLACES, own.length) }, (_, place) => own[place]);
    });
  }

  /** The match boxes of a part of the bracket, cleared. */
  private clear(part: Container): readonly MatchBox[] {
    const { box1, box2, box3, box4 } = partsOf<Record<`box${1 | 2 | 3 | 4}`, MatchBox>>(part);
    // Parts with fewer than four boxes leave the other names undefined.
    const boxes = [box1, box2, box3, box4].filter(Boolean);
    for (const box of boxes) box.dataSource = undefined;
    return boxes;
  }

  private showEight(matches: readonly Fight[]): void {
    const { tabGroup, boxGroup, box8, box4, box2 } = this._ui;
    this.show(tabGroup, boxGroup, box8, box4, box2);
    const [first, second] = [this.clear(box8), this.clear(box4)];
    box2.dataSource = undefined;
    const idsAt = (slot: number): number[] =>
      matches
        .filter(fight => fight.belongElimiFightPos === slot)
        .flatMap(({ playerinfos }) => playerinfos.map(({ playeronlyid }) => playeronlyid));
    // The players of the four matches of the first round, by slot. They tell later which half of
    // the bracket somebody belongs to.
    const origins = [0, 1, 2, 3].map(idsAt);
    const finalists = idsAt(FINAL);
    /** From which match of the first round somebody has come. */
    const originOf = (player?: Fighter): number =>
      origins.findIndex(ids => player && ids.includes(player.playeronlyid));
    for (const fight of matches) {
      const slot = fight.belongElimiFightPos;
      // Stays -1 for an unknown player, and then neither test below turns the match. For the
      // final, origin 2 or 3 means that the first player comes from the lower half and has to
      // change places.
      const origin = originOf(fight.playerinfos[0]);
      if (slot < SEMIFINAL) first[slot].dataSource = matchOf(fight);
      else if (slot < FINAL) {
        // The winner of slot 0 or 2 belongs on the first side. If the first player came from slot
        // 1 or 3, the sides are exchanged.
        const match = turned(matchOf(fight), origin % 2 === 1);
        // The winner of a semifinal is whoever appears in the final. This is looked up after the
        // turn, so the index fits the sides as shown; it is -1 while the final has no players.
        const winside = [match.p1, match.p2].findIndex(side => side && finalists.includes(side.playeronlyid));
        second[slot - SEMIFINAL].dataSource = { ...match, winside };
      } else box2.dataSource = turned(matchOf(fight), origin > 1);
    }
  }

  private showFour(matches: readonly Fight[]): void {
    const { boxGroup, box4, box2 } = this._ui;
    this.show(boxGroup, box4, box2);
    // A copy, since `shift` takes boxes out of it. Semifinals fill the two boxes in the order of
    // the answer, and positions from 2 on go to `box2`.
    const semifinals = [...this.clear(box4)];
    box2.dataSource = undefined;
    for (const fight of matches)
      (fight.belongFinalFigthPos < 2 ? semifinals.shift()! : box2).dataSource = matchOf(fight);
  }

  private showLast(matches: readonly Fight[]): void {
    const { boxGroup, box2 } = this._ui;
    this.show(boxGroup, box2);
    // Without a match this is undefined, which empties the box.
    const last = matches.at(-1);
    box2.dataSource = last && matchOf(last);
  }

  // ---- the choice of a stage

  private openTypes(isOpen: boolean): void {
    const { img, listType, btnArrow2 } = this._ui;
    img.visible = listType.visible = isOpen;
    btnArrow2.rotation = isOpen ? 270 : 90;
  }

  override mouse_click({ target }: ClickEvent): void {
    // A tap on an entry has its cell as the target, not the list, so choosing a stage also closes
    // the list.
    const { btnArrow2, imgCheck, listType } = this._ui;
    if (target === btnArrow2 || target === imgCheck) this.openTypes(!listType.visible);
    else if (target !== listType) this.openTypes(false);
  }
}

/** A match in the order of the bracket. */
const turned = (match: MatchData, turns: boolean): MatchData =>
  turns
    ? { ...match, p1: match.p2, p2: match.p1, winside: match.winside < 0 ? match.winside : 1 - match.winside }
    : match;
