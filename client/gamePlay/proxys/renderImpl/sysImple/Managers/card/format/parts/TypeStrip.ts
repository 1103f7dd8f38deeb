import type { yingxiongbuzhenUI } from "#ui/yingxiongbuzhenUI";
import { CardFormatType } from "../CardFormatType";

type StripUI = Pick<yingxiongbuzhenUI, "tabType" | "pTab" | "imgTab" | "imgArrow">;

/** The line-ups that have a tab. */
const types: readonly number[] = [
  CardFormatType.HUNT,
  CardFormatType.ARENA,
  CardFormatType.CHAPION,
  CardFormatType.LADDER,
  CardFormatType.CSARENA_DEF,
  CardFormatType.KINGS_ROAD,
  CardFormatType.CS_CHAPION,
  CardFormatType.TEAM_ARENA,
];
/** The room that a tab takes. */
const TAB = 141;

/** The strip with all line-ups from which the player goes to another one. */
export class TypeStrip {
  /** @param _chosen hears of the line-up that the player wants to see */
  constructor(
    private readonly _ui: StripUI,
    private readonly _chosen: (type: number) => void,
  ) {
    const { tabType, pTab } = _ui;
    tabType.selectHandler = index => {
      if (index >= 0) this._chosen(types[index]);
    };
    pTab.scrollBar.on("change", this, this.showArrow);
  }

  /** Begins with a line-up; -1 is the first one. A line-up without a tab is shown alone. */
  begin(type: number): void {
    const { tabType, pTab, imgTab } = this._ui;
    const index = type < 0 ? 0 : types.indexOf(type);
    imgTab.visible = pTab.visible = index >= 0;
    pTab.scrollTo(TAB * index);
    this.showArrow();
    if (index < 0 || index === tabType.selectedIndex) this._chosen(types[index] ?? type);
    else tabType.selectedIndex = index;
  }

  /** There are more tabs on the right. */
  private showArrow(): void {
    const { pTab, imgArrow } = this._ui;
    imgArrow.visible = pTab.visible && pTab.scrollBar.value < pTab.scrollBar.max - 1;
  }
}
