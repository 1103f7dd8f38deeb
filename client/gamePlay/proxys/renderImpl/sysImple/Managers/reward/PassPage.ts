import type { ScaleButton } from "#client/customUI/ScaleButton";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { PassTaskType } from "#client/gamePlay/rules/passTasks";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { TabBar } from "#engine/controls/TabBar";
import type { Picture } from "#engine/Picture";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import { RDBinder } from "../Others/RDBinder";
import { CoinIcon, type CoinPicture } from "../shop/CoinIcon";
import type { Pass } from "./Pass";
import { isDue, type PassDuty } from "./PassTaskCell";

/** What the kit's `PassPage` gives a scene. */
export type PassScreen = Scene & {
  readonly tabContentType: TabBar;
  readonly labPoints: Label;
  readonly labTime: Label;
  readonly btnActive: ScaleButton;
} & { readonly [Name in "listRwd" | "listTask"]: List } & {
  readonly imgBg: Picture;
  readonly imgPoint: CoinPicture;
} & {
  readonly [Name in "btnBuyPoints" | "btnIntro" | "imgActived" | "imgActiveTip"]: Container;
} & { readonly [Name in "imgTipRwd" | "imgTipDaily" | "imgTipWeekly"]: Container };

/** The red dots of a pass: that of its tab in the hub, and those of its own tabs. */
export interface PassDots {
  readonly entrance: number;
  readonly rewards: number;
  readonly daily: number;
  readonly weekly: number;
}

/** What a page shows. */
interface Source {
  readonly pass: Pass;
  /** The tasks of a `PassTaskType`, in the order in which they show. */
  dutiesOf(type: number): readonly PassDuty[];
  /** The row of the rewards that shows first. */
  readonly firstRow: number;
}

const REWARDS = 0;

/** Tells the dots of a pass what waits; without one they are off. */
export function sendPassDots(owner: object, dots: PassDots, source?: Source): void {
  const { DAILY, WEEKLY } = PassTaskType;
  const waits = {
    [dots.rewards]: source?.pass.hasDot ?? false,
    [dots.daily]: source?.dutiesOf(DAILY).some(isDue) ?? false,
    [dots.weekly]: source?.dutiesOf(WEEKLY).some(isDue) ?? false,
  };
  const any = Object.values(waits).includes(true);
  for (const [dot, on] of Object.entries({ ...waits, [dots.entrance]: any })) RDBinder.sendTip(owner, Number(dot), on);
}

/** The screen of a pass with tasks: a tab of rewards, one of what is to be done today, and one of this week. */
export class PassPage {
  constructor(
    private readonly _ui: PassScreen,
    private readonly _source: Source,
    dots: PassDots,
  ) {
    const { tabContentType, imgTipRwd, imgTipDaily, imgTipWeekly } = _ui;
    RDBinder.bindRD(imgTipRwd, dots.rewards);
    RDBinder.bindRD(imgTipDaily, dots.daily);
    RDBinder.bindRD(imgTipWeekly, dots.weekly);
    tabContentType.selectHandler = () => this.showContent(true);
  }

  /** Draws all anew. It scrolls to what comes next only when the player has just come, or has claimed something. */
  show(scrolls = false): void {
    const { labPoints, imgActived, imgActiveTip, btnActive } = this._ui;
    const { pass } = this._source;
    labPoints.text = pass.points;
    btnActive.label = pass.offer;
    imgActived.visible = pass.isBought;
    imgActiveTip.visible = !pass.isBought;
    this.showContent(scrolls);
  }

  /** Shows the picture above, and the item that stands for the points. */
  decorate(picture: string, item: number): void {
    this._ui.imgBg.skin = getFullResUrl("uiCommon", picture);
    CoinIcon.of(this._ui.imgPoint).itemID = item;
  }

  private showContent(scrolls: boolean): void {
    const { tabContentType, listRwd, listTask } = this._ui;
    const tab = tabContentType.selectedIndex;
    listRwd.visible = tab === REWARDS;
    listTask.visible = !listRwd.visible;
    if (listTask.visible) listTask.array = this._source.dutiesOf(tab);
    else listRwd.array = this._source.pass.rows;
    if (scrolls && listRwd.visible) listRwd.scrollTo(this._source.firstRow);
  }
}
