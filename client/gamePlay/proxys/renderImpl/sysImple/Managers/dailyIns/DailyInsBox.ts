/*
 * Draws the row of one difficulty: its picture, name and prizes, and a button whose label and
 * reason for being off both come from `stateOf`. A click uses a free fight first and asks before a
 * paid one. Either way the request goes to `dailyInsManager.ask`, which drops it while one of the
 * same kind is under way.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { MessageBox } from "../messageBox/MessageBox";
import { ListCell } from "../Others/ListCell";
import type { DailyInsRow } from "./DailyInsTpl";
import type { Difficulty } from "./DailyKind";

interface Parts {
  imgBg: Picture;
  labName: Label;
  imgBest: Container;
  listRwd: List;
  btnChlg: Button;
  labReq: Label;
}

/** What the button of a difficulty says, and what is still missing. */
function stateOf({ tpl, isCleared, isNext, canChallenge }: Difficulty): { label: string; missing: string } {
  // The order decides: a cleared difficulty can be swept whatever the other flags say, and missing
  // power is named only where the difficulty is the next one.
  if (isCleared) return { label: "扫荡", missing: "" };
  if (!isNext) return { label: "未开启", missing: "未通前置关卡" };
  return canChallenge ? { label: "挑战", missing: "" } : { label: "未开启", missing: `战力达到${tpl.chlgCP}开启` };
}

/** A difficulty of a daily instance, to be fought for or swept. */
export class DailyInsBox extends ListCell<Difficulty, Parts> {
  protected override prepare(): void {
    this.parts.btnChlg.on("click", this, this.clicked);
  }

  protected override render(difficulty: Difficulty): void {
    const { imgBg, labName, imgBest, listRwd, btnChlg, labReq } = this.parts;
    const { tpl, isRecommended } = difficulty;
    const { label, missing } = stateOf(difficulty);
    imgBg.skin = getFullResUrl("uiAtlasClip", "richangfuben", tpl.diffBg);
    labName.text = tpl.diffName;
    imgBest.visible = isRecommended;
    listRwd.array = ItemTool.splitAsItems(tpl.rwd);
    btnChlg.label = label;
    // An empty reason is what switches the button on, so a locked state must come with a text.
    btnChlg.disabled = missing !== "";
    labReq.text = missing;
  }

  private clicked(): void {
    // Read at the click and not in `prepare`, as the cell may hold another difficulty by then.
    const { kind, tpl } = this.dataSource!;
    if (kind.freeLeft > 0) this.ask(tpl);
    else if (kind.boughtLeft > 0) this.buy(this.dataSource!);
    else SendMsgTools.message("提升VIP可获得更多次数");
  }

  /**
   * The price is for one fight. Only a challenge can be lost, so only its question speaks of money
   * given back.
   */
  private buy({ kind, tpl, isCleared }: Difficulty): void {
    const price = RTTool.cStr(`${kind.priceOf(tpl.diff)}元宝`, "#32bff9");
    const question = `是否花费${price}${isCleared ? "扫荡" : "挑战"}一次`;
    MessageBox.showMsg(isCleared ? question : `${question}<br/>挑战失败返还花费`, () => this.ask(tpl));
  }

  /** Another difficulty may stand here when the player has answered a question. */
  private ask({ type: nType, diff: nLevel }: DailyInsRow): void {
    SysRef.dailyInsManager.ask({ nType, nLevel });
  }
}
