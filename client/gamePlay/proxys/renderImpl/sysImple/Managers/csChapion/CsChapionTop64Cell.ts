/*
 * Draws one pair of the bracket and opens its details. Data comes in through showData, which hands
 * names and the winning side to showBracketMatch and then fills the winner's portrait where the
 * cell has the parts for it. A press on btnLook asks the server for the match by its battleTmpId,
 * and CsChapionRacePanel is told beforehand where the request comes from.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { type BracketParts, showBracketMatch } from "../chapionship/bracketCell";
import { isFought } from "../chapionship/raceSides";
import { FeatureTool } from "../feature/FeatureTool";
import { found } from "../found";
import { findLadderRobot } from "../ladder/LadderRotTpl";
import { ListCell } from "../Others/ListCell";
import { CsChapionOperType } from "./CsChapionOperType";
import { CsChapionRacePanel } from "./CsChapionRacePanel";
import { lookOf } from "./csSides";

/** A pair of the bracket; one that isn't drawn yet has -1 for its winner. */
export type CsPair = netData.stCrsChampionGroupInfo;

interface Parts extends BracketParts {
  /** Only the last pair shows its winner. */
  imgAttackHead?: Image;
  border?: IconApe;
}

const UNKNOWN = "ui/chapionship/img_wenhao2.png";

/** The address of somebody's portrait. */
function headOf(side: netData.stCrsChampionSideInfo | null): string {
  // Robots are looked up in the ladder's table by ullOnlyId; a player, or a robot without a row
  // there, falls back to the headId of the message.
  const robot = side?.robot ? findLadderRobot(side.ullOnlyId) : undefined;
  return getFullResUrl("icon", robot ? `${robot.head}.png` : (FeatureTool.getIcon(side?.headId) ?? ""));
}

/** A pair in the bracket of the championship across servers. */
export class CsChapionTop64Cell extends ListCell<CsPair, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override showData(pair: CsPair | undefined): void {
    const { othersManager } = SysRef;
    const sides = pair && [pair.leftSide, pair.rightSide];
    const names = sides?.map(side => othersManager.getPlatformName(lookOf(side).name));
    showBracketMatch(this.parts, names, pair?.winside);
    // The winner's number doubles as the index into sides: 0 is the left one, 1 the right.
    this.showChampion(isFought(pair?.winside) ? sides?.[pair!.winside] : undefined);
  }

  /** Between the last two of the eight stands who has won, or a question mark. */
  private showChampion(winner: netData.stCrsChampionSideInfo | null | undefined): void {
    const { imgAttackHead, border } = this.parts;
    // Cells without these two parts end here.
    if (!imgAttackHead || !border) return;
    const isTop64 = found("CsChapionTop64")?.getMe().isTop64 ?? false;
    border.visible = !isTop64;
    // No portrait for the last 64; for the last eight the winner's, or the question mark while
    // there is no winner.
    imgAttackHead.skin = isTop64 ? "" : winner ? headOf(winner) : UNKNOWN;
    FeatureTool.setCosPortBorder(border, winner?.headframeid);
  }

  private clicked({ target }: ClickEvent): void {
    if (target !== this.parts.btnLook) return;
    const pair = this.dataSource;
    // The check comes first because the request below needs the number of a pair that exists.
    if (!isFought(pair?.winside)) return SendMsgTools.message("比赛尚未开始");
    CsChapionRacePanel.getMe().isTop = true;
    SysRef.csChapion.ask(CsChapionOperType.REQ_DATAIL, pair!.battleTmpId);
  }
}
