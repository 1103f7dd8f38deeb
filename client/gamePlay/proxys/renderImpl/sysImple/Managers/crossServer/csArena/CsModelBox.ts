/*
 * Draws one opponent, a robot or a player, and starts a challenge at a click. A robot is looked up
 * by botid, and what is found there takes precedence over the player data in the same entry. The
 * arena manager tells whether the buttons are gray and whether the free one stands in for the paid
 * one. A click opens the tip at once for a robot, while a player's teams are first requested
 * through the manager.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { teamGroups } from "#client/gamePlay/rules/lineUps";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell, partsOf } from "../../Others/ListCell";
import { CoinIcon, type CoinPicture } from "../../shop/CoinIcon";
import { findBot } from "./CSArenaBotTpl";
import { CSArenaObsTip } from "./CSArenaObsTip";

type Target = netData.pbLeiTaiFightTargets;

interface Parts {
  name: Label;
  model: Container;
  /** Each holds a label of its own name. */
  pt: Container;
  cp: Container;
  /** The buttons of a challenge for a ticket and of a free one. */
  chlg: Container;
  chlg2: Container;
  cost: Container;
}

/**
 * The formation types of the first team group, read once when the module loads; seenPower adds up
 * just these.
 */
const [defence] = teamGroups.map(({ fmts }) => fmts);

/** The combat power of those teams that an opponent doesn't hide. */
const seenPower = ({ fightscore, hideinfo }: netData.stSimpleDisplayInfo): number =>
  defence.reduce((sum, type) => sum + (hideinfo[type] ? 0 : (fightscore[type] ?? 0)), 0);

/** Somebody who can be challenged. */
export class CsModelBox extends ListCell<Target, Parts> {
  /**
   * Owned by this box: render destroys it before it makes the next one, or figures would pile up
   * in a cell that gets new data.
   */
  private _figure?: Container;

  protected override prepare(): void {
    const { chlg, chlg2, cost } = this.parts;
    CoinIcon.of(partsOf<{ icon: CoinPicture }>(cost).icon).itemID = QueryTools.getConstant(constants.ARENA_TICKET);
    for (const button of [chlg, chlg2]) button.on("click", this, this.choose);
  }

  protected override render({ target, botid, point }: Target): void {
    const { name, pt, cp, model, chlg, chlg2, cost } = this.parts;
    const bot = findBot(botid);
    this._figure?.destroy();
    this._figure = bot ? FeatureTool.getUIModel(bot.body) : FeatureTool.getCosUIModel(target?.bodyId ?? 0);
    if (this._figure) model.addChild(this._figure);
    name.text = bot?.name ?? target?.myname;
    partsOf<{ pt: Label }>(pt).pt.text = point;
    // For a player, scores of 500, 300 and 200 with the second team hidden give 700. With neither
    // robot nor player the label stays empty.
    partsOf<{ cp: Label }>(cp).cp.text = bot?.cp ?? (target ? seenPower(target) : "");
    chlg.gray = chlg2.gray = !SysRef.csArenaManager.Open;
    chlg2.visible = SysRef.csArenaManager.isFreeChlg;
    // One of the two buttons shows at a time, and the price goes with the paid one.
    chlg.visible = cost.visible = !chlg2.visible;
  }

  /** What is known of robots is here; the teams of players are asked for. */
  private choose(): void {
    if (!this.dataSource) return;
    // Whether the arena is open is tested first, so a closed one answers with a message and
    // nothing is opened or requested. An entry with neither robot nor player ignores the click.
    const { csArenaManager } = SysRef;
    const { target, botid, rank, point } = this.dataSource;
    const bot = findBot(botid);
    if (!csArenaManager.Open) SendMsgTools.message("系统提示： 每周二、四、六开启玩法");
    else if (bot) CSArenaObsTip.getMe().open({ bot, rank, point });
    else if (target) csArenaManager.asyncReqObs(target.onlyId, rank, point);
  }
}
