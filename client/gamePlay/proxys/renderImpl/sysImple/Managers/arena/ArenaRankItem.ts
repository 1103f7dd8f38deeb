/*
 * Draws one opponent with his rating, points and the price of a challenge, then routes clicks on
 * the cell. render writes the texts itself and leaves portrait and price to two helpers. A click
 * on the button goes to the arena manager, while one on the portrait opens a bot's panel or a
 * player's line-up.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { CardTool } from "../card/cardBase/CardTool";
import { CardFormatType } from "../card/format/CardFormatType";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell, partsOf } from "../Others/ListCell";
import { showLineUp } from "../rank/visit";
import type { Opponent } from "./ArenaManager";
import { PartnerPanel, type RobotRecord } from "./PartnerPanel";

interface Parts {
  labName: Label;
  lev: Label;
  labCP: Label;
  labScore: Label;
  imgHead: IconApe;
  imgPortBorder: IconApe;
  btnCha: Button;
  /** The price in tickets, with the picture of one. */
  boxCharge: Container;
}

const [EVEN, STRONGER] = ["#87655e", "#bc3131"];

/** An opponent in the arena, and the button that challenges him. */
export class ArenaRankItem extends ListCell<Opponent, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render(opponent: Opponent): void {
    const { simpledisplayinfo, fightscore, racepoint = 0 } = opponent;
    // Level and portrait are read from the display info, so without it nothing in the cell is
    // touched.
    if (!simpledisplayinfo) return;
    const { labName, lev, labCP, labScore } = this.parts;
    labName.text = SysRef.othersManager.getPlatformName(opponent.name);
    lev.text = simpledisplayinfo.lev;
    labCP.text = `战力: ${fightscore}`;
    const own = CardTool.getFormatCP(CardFormatType.HUNT);
    // persent is used as a plain factor: with 1.2 and an own rating of 1000, an opponent of 1200
    // is already red and one of 1199 is not.
    labCP.color = fightscore >= own * SysRef.arenaManager.persent ? STRONGER : EVEN;
    labScore.text = `积分: ${racepoint}`;
    this.showLooks(opponent, simpledisplayinfo);
    this.showPrice(opponent.leftTime > 0);
  }

  private showLooks({ botid, head }: Opponent, display: netData.stSimpleDisplayInfo): void {
    const { imgHead, imgPortBorder } = this.parts;
    // A bot's head is usable as a resource as it stands, while a player's headId must first be
    // turned into an icon.
    imgHead.resID = botid ? head : FeatureTool.getIcon(display.headId);
    if (botid) SysRef.othersManager.setBotPortBorder(imgPortBorder, botid);
    else FeatureTool.setPortBorderByDis(imgPortBorder, display);
  }

  private showPrice(isFree: boolean): void {
    const { btnCha, boxCharge } = this.parts;
    // The button has either a label or the price box over it, so both are set on each call; a cell
    // given another opponent then keeps nothing of the last one.
    btnCha.label = isFree ? "免费挑战" : "";
    boxCharge.visible = !isFree;
    const ticket = QueryTools.getTpl(QueryTools.getConstant(constants.ARENA_TICKET), "mydb_item_base_tbl_utf8");
    if (ticket) partsOf<{ res: IconApe }>(boxCharge).res.resID = `${ticket.icon}.png`;
  }

  private clicked({ target }: ClickEvent): void {
    const opponent = this.dataSource;
    if (!opponent) return;
    if (target === this.parts.btnCha) SysRef.arenaManager.challenge(opponent);
    if (target !== this.parts.imgHead) return;
    if (opponent.botid) return PartnerPanel.getMe().showPanel(opponent as unknown as RobotRecord);
    // The format type is shared static state, so it is set before the line-up is asked for. The
    // bot branch has returned by now and leaves it alone.
    CardFormatType.CURTYPE = CardFormatType.ARENA;
    showLineUp(opponent.onlyid);
  }
}
