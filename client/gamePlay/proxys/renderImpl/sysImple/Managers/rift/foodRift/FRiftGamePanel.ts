import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import type { ItemGroup } from "#engine/controls/ItemGroup";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { emFdlCodeRet } from "#messages/codes";
import { dreamlandzi3UI } from "#ui/dreamlandzi3UI";
import { single } from "../../Others/single";
import { choicesOf } from "./choices";
import { DreamPanel } from "./DreamPanel";
import { FRiftCmd } from "./FRiftCmd";
import type { ChoiceRow } from "./FRiftTaskTpl";
import { FRiftTaskType } from "./FRiftTaskType";
import { speak } from "./speak";
import { takeEvent } from "./takeEvent";

/** Stone, scissors and paper, in the order of their numbers. */
const hands = [
  getFullResUrl("uiAtlasClip", "dreamland", "caiquan2.png"),
  getFullResUrl("uiAtlasClip", "dreamland", "caiquan3.png"),
  getFullResUrl("uiAtlasClip", "dreamland", "caiquan1.png"),
];
/** How long the other one shakes his hand, and how often it changes. */
const SHAKE = 1500;
const CHANGE = 200;

/** Guessing fingers for a stake. */
export class FRiftGamePanel extends DreamPanel<dreamlandzi3UI> {
  private _subID = 0;
  private _eventIndex = 0;
  /** The stakes; the first has the text, and those behind it say how a game can end. */
  private _tplArr: readonly ChoiceRow[] = [];
  private _gameOver = true;

  static readonly getMe = single(() => create(FRiftGamePanel, dreamlandzi3UI, undefined, "dreamland.json"));

  /** Begins the game that waits in the area of a guard. */
  showGame(guard: number, index: number): void {
    Object.assign(this, { _subID: guard, _eventIndex: index });
    this.openMe();
  }

  override initPanel(): void {
    super.initPanel();
    const { labBet0, labBet1, labBet2, labBet3, labQuest } = this._ui;
    labQuest.lineHeight = 30;
    this._tplArr = choicesOf(FRiftTaskType.GAME);
    for (const [index, label] of [labBet0, labBet1, labBet2, labBet3].entries())
      label.text = StrTools.getCurrencyStr(Number(this._tplArr[index]?.cost.split("_")[1] ?? 0));
    SendMsgTools.addOperMsgHandler(FRiftCmd.RET_CODE, (_id, code, body) => {
      if (code === emFdlCodeRet.EC_FG_SUCC && body) this.showEnd(body);
    });
  }

  override afterOpen(): void {
    const { imgDesc, labQuest } = this._ui;
    speak(imgDesc, labQuest, this._tplArr[0]?.quest);
    this.gameOver = false;
  }

  set gameOver(over: boolean) {
    if (over === this._gameOver) return;
    this._gameOver = over;
    const { tabBets, tabFingers, imgRes, imgDesc } = this._ui;
    tabBets.mouseEnabled = tabFingers.mouseEnabled = !over;
    imgRes.visible = over;
    imgDesc.visible = !over;
    for (const choices of [tabBets, tabFingers]) greyOthers(choices);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { tabBets, tabFingers } = this._ui;
    if (!tabFingers.items.some(hand => hand === target) || tabFingers.selectedIndex < 0) return;
    const stake = this._tplArr[tabBets.selectedIndex];
    if (stake) takeEvent(this._subID, this._eventIndex, stake.index, tabFingers.selectedIndex);
    else SendMsgTools.message("请先选择下注金额");
  }

  /** The other one shakes his hand, and then it is seen who has won. */
  private showEnd({ nParam1: end = 0, nParam2: hand = 0 }: OperResult): void {
    this.gameOver = true;
    const show = (picture: number): void => {
      this._ui.btnFoeFinger.skin = hands[picture];
    };
    const shake = (): void => show(Math.floor(Math.random() * hands.length));
    shake();
    timer.loop(CHANGE, this, shake);
    timer.once(SHAKE, this, () => {
      timer.clear(this, shake);
      show(hand);
      const words = this._tplArr[end + 1]?.tipMsg;
      if (words && words !== "0") SendMsgTools.message(words);
    });
    timer.once(SHAKE, {}, SendMsgTools.holdGains());
  }

  override afterClose(): void {
    this._ui.tabBets.selectedIndex = this._ui.tabFingers.selectedIndex = -1;
  }
}

/** Nothing is grey as long as nothing is selected. */
function greyOthers({ items, selectedIndex }: ItemGroup): void {
  for (const [index, item] of items.entries()) item.gray = selectedIndex >= 0 && index !== selectedIndex;
}
