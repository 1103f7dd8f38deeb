/*
 * Shows the cross-server bracket from the pairs the server sends. Opening selects the first stage
 * tab, which selects the first group tab, which asks the server for that group. The answer comes
 * as MSG_TOP64, is stored in the fields and drawn by render, so nothing is drawn straight from a
 * press.
 */
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { kuafuguanjunsai5UI } from "#ui/kuafuguanjunsai5UI";
import { UNDECIDED } from "../chapionship/raceSides";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CsChapionCmd } from "./CsChapionCmd";
import { CsChapionOperType } from "./CsChapionOperType";
import type { CsPair } from "./CsChapionTop64Cell";
import { CsPeriodType } from "./CsPeriodType";

/** Without the groups' tabs, the last eight stand lower. */
const LOWER = { bracket: 80, ground: 40 };

/**
 * Takes winside 0 for the left side and any other number for the right; a missing pair gives null.
 */
const winnerOf = (pair?: CsPair): netData.stCrsChampionSideInfo | null =>
  (pair?.winside ? pair.rightSide : pair?.leftSide) ?? null;

/** The bracket of the last 64, group by group, and that of the last eight. */
export class CsChapionTop64 extends ManagerBase<kuafuguanjunsai5UI> {
  protected override readonly keepsOthers = true;

  private _pairs: readonly netData.stCrsChampionGroupInfo[] = [];
  private _selectedGroup = 1;
  private _top64 = false;
  /** Where the bracket and its ground stand for the last 64. */
  private _places = { bracket: 0, ground: 0 };

  static readonly getMe = single(() =>
    create(CsChapionTop64, kuafuguanjunsai5UI, "kuafuguanjunsai5", "chapionship.json"),
  );

  protected override readonly hears = hearing({
    [CsChapionCmd.MSG_TOP64]: ({ stage, infos }) => {
      this._pairs = infos;
      this._top64 = stage === CsPeriodType.TOP_64;
      // The message can come before the screen is built; the pairs are then just kept, and opening
      // asks again.
      if (this._ui) this.render();
    },
  });

  /** The last 64 are shown. */
  get isTop64(): boolean {
    return this._top64;
  }

  override initPanel(): void {
    const { tabTop, tabGroup, boxDown, imgBg } = this._ui;
    // The places of the layout are kept because render computes from them; adding to the current y
    // instead would push the bracket lower with each message.
    this._places = { bracket: boxDown.y, ground: imgBg.y };
    tabTop.selectHandler = tab => {
      if (tab < 0) return;
      tabGroup.visible = tab === 0;
      // Clearing to -1 first makes picking 0 a change, so the group is asked for again even if it
      // was selected already; the handlers skip the -1.
      tabGroup.selectedIndex = -1;
      tabGroup.selectedIndex = 0;
    };
    tabGroup.selectHandler = tab => {
      if (tab < 0 || tabTop.selectedIndex < 0) return;
      this._selectedGroup = tab + 1;
      // Tab 0 asks for stage 2, tab 1 for stage 3.
      const stage = tabTop.selectedIndex + CsPeriodType.TOP_64;
      SysRef.csChapion.ask(CsChapionOperType.REQ_GROUP, this._selectedGroup, stage);
    };
  }

  override afterOpen(): void {
    const { tabTop } = this._ui;
    tabTop.selectedIndex = -1;
    tabTop.selectedIndex = 0;
  }

  private render(): void {
    const { boxDown, imgBg, box1, box2, box3, box4, box5, box6, box7 } = this._ui;
    const { _pairs: pairs, _top64: isTop64, _places: places } = this;
    boxDown.y = places.bracket + (isTop64 ? 0 : LOWER.bracket);
    imgBg.y = places.ground + (isTop64 ? 0 : LOWER.ground);
    const shown: (CsPair | undefined)[] = [...pairs];
    const project = (place: number, first: number, second: number): void => {
      const other = pairs[second];
      // A pair from the server wins over a projected one, and nothing is projected until the
      // second feeding pair is decided.
      if (pairs[place] || !other || other.winside === UNDECIDED) return;
      shown[place] = { battleTmpId: 0, winside: -1, leftSide: winnerOf(pairs[first]), rightSide: winnerOf(other) };
    };
    project(4, 0, 1);
    project(5, 2, 3);
    // Projected pairs go into shown, not into pairs, so place 6 stays empty until the server
    // itself has sent pair 5.
    project(6, 4, 5);
    [box1, box2, box3, box4, box5, box6, box7].forEach((box, place) => {
      box.dataSource = shown[place];
    });
  }
}
