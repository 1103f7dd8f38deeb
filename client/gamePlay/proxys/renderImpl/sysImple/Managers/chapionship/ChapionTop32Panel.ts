/*
 * Shows the knockout bracket in two views, one group of the last 32 at a time or the last four.
 * Opening the screen or changing the stage asks the server for that stage; the answer is sorted
 * into groups by their places and drawn by render, which also runs on each change of tab. Each
 * answer replaces the matches held before, so after a change of stage the bracket can stay hidden
 * until the new ones come. Matches that are not drawn yet are worked out from the winners that
 * lead to them.
 */
import { provideManager } from "#sys/SysRef";
import { chapionship3UI } from "#ui/chapionship3UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { ChapionShipCmd } from "./ChapionShipCmd";
import type { BracketMatch } from "./ChapionTop32Box";
import { GroupType } from "./GroupType";
import { PeriodType } from "./PeriodType";
import { UNDECIDED } from "./raceSides";
import { Top32Index } from "./Top32Index";

type Fight = netData.pbClFightSingle;
/** The matches of a group by their places in its bracket. */
type Group = Readonly<Record<number, Fight | undefined>>;

const { TOP_32_F1, TOP_32_F2, TOP_32_F3, TOP_32_F4, TOP_32_F5, TOP_32_F6, TOP_32_F7 } = Top32Index;

/**
 * A winside of 0 means the attacker won; any other value names the enemy, so ask this only of
 * decided matches. A missing match gives an empty name.
 */
const winnerOf = (fight?: Fight): string => (fight?.winside ? fight.enemyname : (fight?.attackername ?? ""));

/** The match to which two others lead, before it is drawn. The second of them is fought last. */
function projection(group: Group, match: number, first: number, second: number): BracketMatch | undefined {
  const other = group[second];
  // A match that the server has drawn takes precedence. Only the second feeder is checked, which
  // relies on the first being decided by then: match 5 appears once match 2 has a winner, with the
  // winners of 1 and 2 as its sides.
  if (group[match] || !other || other.winside === UNDECIDED) return undefined;
  return { attackername: winnerOf(group[first]), enemyname: winnerOf(other), winside: -1 };
}

/** The bracket of the last 32, group by group, and that of the last four. */
export class ChapionTop32Panel extends ManagerBase<chapionship3UI> {
  protected override readonly keepsOthers = true;

  /** The matches by their groups; nothing when the server knows none. */
  private _groups?: Readonly<Record<number, Group>>;
  private _group = GroupType.GROUP_A;
  private _isTop32 = false;

  constructor() {
    super(chapionship3UI, "chapionship3", "chapionship.json");
  }

  protected override readonly hears = hearing({
    [ChapionShipCmd.MSG_CHAPION_INFO]: ({ infos }) => {
      const groups: Record<number, Record<number, Fight>> = {};
      for (const fight of infos) (groups[fight.group] ??= {})[fight.groupindex] = fight;
      this._groups = infos.length ? groups : undefined;
      this.render();
    },
  });

  /** The screen, once it was opened. */
  get ui(): chapionship3UI | undefined {
    return this._ui;
  }

  override initPanel(): void {
    const { tabTop, tabGroup } = this._ui;
    this._isTop32 = true;
    tabTop.selectHandler = tab => {
      this._isTop32 = tab === 0;
      tabGroup.selectedIndex = 0;
      this.render();
      this.ask();
    };
    tabGroup.selectHandler = tab => {
      // Tabs count from 0 and groups from 1, so the first tab is GROUP_A.
      this._group = tab + 1;
      this.render();
    };
  }

  override afterOpen(): void {
    this._ui.boxTop.visible = true;
    this.ask();
  }

  override afterClose(): void {
    this._ui.boxTop.visible = true;
  }

  private ask(): void {
    const period = this._isTop32 ? PeriodType.TOP_32 : PeriodType.TOP_4;
    this.sendRpcNotice(ChapionShipCmd.MSG_CHAPION_INFO, { period });
  }

  private render(): void {
    // An answer can come before the screen exists; its matches are then only kept.
    if (!this._ui) return;
    const { tabGroup, boxTop32, boxTop4 } = this._ui;
    const { _groups: groups, _isTop32: isTop32 } = this;
    // The last four belong to no group, so their matches are looked up under GroupType.NULL.
    const group = groups?.[isTop32 ? this._group : GroupType.NULL];
    tabGroup.visible = isTop32 && groups !== undefined;
    boxTop32.visible = isTop32 && group !== undefined;
    boxTop4.visible = !isTop32 && group !== undefined;
    if (!group) return;
    if (isTop32) this.showGroup(group);
    else this.showLastFour(group);
  }

  private showGroup(group: Group): void {
    const { box1, box2, box3, box4, box5, box6, box7 } = this._ui;
    const boxes = [box1, box2, box3, box4, box5, box6, box7];
    fill(boxes, group, {
      [TOP_32_F5]: projection(group, TOP_32_F5, TOP_32_F1, TOP_32_F2),
      [TOP_32_F6]: projection(group, TOP_32_F6, TOP_32_F3, TOP_32_F4),
      [TOP_32_F7]: projection(group, TOP_32_F7, TOP_32_F5, TOP_32_F6),
    });
  }

  private showLastFour(group: Group): void {
    const { boxTop4_1, boxTop4_2, boxTop4_3 } = this._ui;
    fill([boxTop4_1, boxTop4_2, boxTop4_3], group, { 3: projection(group, 3, 1, 2) });
  }
}

/** Gives the boxes the matches in their order, and those that are still to come. */
function fill(
  boxes: readonly { dataSource: BracketMatch | undefined }[],
  group: Group,
  coming: Readonly<Record<number, BracketMatch | undefined>>,
): void {
  // Integer keys are listed in ascending order whatever order the matches came in. A box gets the
  // match of its own place as long as the places run from 1 without a gap: matches 1 to 4 fill the
  // first four boxes, and a projected sixth goes to box6 through coming[6].
  const drawn = Object.values(group);
  boxes.forEach((box, place) => {
    box.dataSource = coming[place + 1] ?? drawn[place];
  });
}

provideManager("chapionTop32Panel", ChapionTop32Panel);
