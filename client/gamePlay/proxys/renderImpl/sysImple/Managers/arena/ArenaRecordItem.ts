/*
 * Draws one logged fight with the attacker on the left and the defender on the right, whichever of
 * them the player was. The result type tells both who attacked and who won; render uses the first
 * to place the player and his rival, and the second for stamps, pictures and points. clicked
 * repeats the same placing to find the rival's portrait, and the other target it handles starts
 * the replay.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { formatDate } from "#client/game/resource/format/times";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { showBasePicture } from "../grid/basePicture";
import { ListCell, partsOf } from "../Others/ListCell";
import { showLineUp } from "../rank/visit";
import { FightType } from "../video/FightType";
import { OperType } from "../video/OperType";
import { showStamp } from "./showStamp";

type Log = netData.pbRaceFightLog;

/**
 * Both halves of the cell name their parts alike, so showMe and showRival can fill either one.
 */
interface Side {
  imgHead: IconApe;
  border: IconApe;
  labName: Label;
  levl: Label;
  /** Whether the player has attacked, and how that went. */
  imgState: Picture;
  imgResult: Picture;
  labChange: Label;
}

interface Parts {
  boxMyInfo: Container;
  boxRivalInfo: Container;
  labYear: Label;
  btnLook: Container;
}

/** Kinds of results, as the player sees them. */
const [ATTACK_WON, ATTACK_LOST, , DEFENCE_LOST] = [0, 1, 2, 3];

/** A fight of the arena: its attacker at the left side, and who was attacked at the right. */
export class ArenaRecordItem extends ListCell<Log, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  private get sides(): [attacker: Side, defender: Side] {
    const { boxMyInfo, boxRivalInfo } = this.parts;
    return [partsOf<Side>(boxMyInfo), partsOf<Side>(boxRivalInfo)];
  }

  protected override render(log: Log): void {
    const [attacker, defender] = this.sides;
    const isMine = isAttack(log);
    // The log holds "my" and "target" fields rather than attacker and defender, so who attacked
    // decides which half gets which.
    showMe(isMine ? attacker : defender, log);
    showRival(isMine ? defender : attacker, log);
    // This is the attacker's victory, not the player's. For result type 3 the player defended and
    // lost, so it is true and the left side gets the winning stamp; for type 1 he attacked and
    // lost, so it is false.
    const hasWon = log.resulttype === ATTACK_WON || log.resulttype === DEFENCE_LOST;
    showBasePicture(attacker.imgState, hasWon ? "tx_jgsl.png" : "tx_jgsb.png");
    showBasePicture(defender.imgState, hasWon ? "tx_fssb.png" : "tx_fssl.png");
    showStamp(attacker.imgResult, hasWon);
    showStamp(defender.imgResult, !hasWon);
    // Points move only when the attack succeeds: a change of 12 reads +12 on the left and -12 on
    // the right, while a repelled attack leaves both sides unchanged.
    attacker.labChange.text = hasWon ? `积分+${log.changepoing}` : "积分不变";
    defender.labChange.text = hasWon ? `积分-${log.changepoing}` : "积分不变";
    this.parts.labYear.text = formatDate(log.thetime);
  }

  private clicked({ target }: ClickEvent): void {
    const log = this.dataSource;
    if (!log) return;
    const [attacker, defender] = this.sides;
    // Must match the placing in render, or the player's own portrait would open the rival's
    // line-up.
    const rival = isAttack(log) ? defender : attacker;
    if (target === rival.imgHead) showLineUp(log.targetonlyid);
    if (target === this.parts.btnLook) SysRef.videoManager.replay(FightType.ARENA, log.fightindex, OperType.ARENA);
  }
}

const isAttack = ({ resulttype }: Log): boolean => resulttype === ATTACK_WON || resulttype === ATTACK_LOST;

/**
 * The name is the player's current one, while level, portrait and frame come from the log entry.
 */
function showMe({ labName, levl, imgHead, border }: Side, { mylevel, myheadId, myheadframeid }: Log): void {
  labName.text = MyLogicData.name;
  levl.text = mylevel;
  imgHead.resID = FeatureTool.getIcon(myheadId);
  FeatureTool.setCosPortBorder(border, myheadframeid);
}

/**
 * The target fields describe the rival in attacks and defences alike. A set targetbotid switches
 * both icon and border to the bot's.
 */
function showRival({ labName, levl, imgHead, border }: Side, log: Log): void {
  const { targetname, targetlevel, targetheadId, targetheadframeid, targetbotid } = log;
  const { othersManager } = SysRef;
  labName.text = othersManager.getPlatformName(targetname);
  levl.text = targetlevel;
  imgHead.resID = targetbotid ? othersManager.getBotIcon(targetbotid) : FeatureTool.getIcon(targetheadId);
  if (targetbotid) othersManager.setBotPortBorder(border, targetbotid);
  else FeatureTool.setCosPortBorder(border, targetheadframeid);
}
