/*
 * Shows which chests the spent ingots have reached, and sends the player's claims and resets. Each
 * MSG_INFO replaces the player's numbers as a whole; an open page is then drawn anew, while a
 * closed one only has its dot updated. The chests are worked out afresh from those numbers and the
 * table whenever they are read, so no second state has to be kept in step. Claiming and resetting
 * change nothing here: the page follows when the server sends its next info.
 */
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { pbCostYBRewardOpt } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { fushenUI } from "#ui/fushenUI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { SingleActBase } from "../SingleActBase";
import { LuckGodCmd } from "./LuckGodCmd";
import type { ReachedChest } from "./LuckGodItem";
import { LuckGodTpl } from "./LuckGodTpl";
import { LuckGoldPanel } from "./LuckGoldPanel";

const RULES = 1061;
/** The way from one chest to the next, without the gap between them, and how far its ends lie inside. */
const step = { height: 106, inset: 8 };

/** The god of luck: ingots that are spent open chests, one after the other. */
export class LuckGodManager extends SingleActBase<fushenUI> {
  protected override readonly rules = RULES;
  protected override readonly keepsOthers = true;
  protected override readonly kind = 45;

  /**
   * Empty until the first MSG_INFO, which is why every reader takes its fields with a default of 0
   * or an empty list.
   */
  private _data = {} as netData.pbSyncCostYBRewardInfo;

  constructor() {
    super(fushenUI);
  }

  protected override readonly hears = hearing({
    [LuckGodCmd.MSG_INFO]: info => {
      this._data = info;
      if (this.isOpen) this.renderPanel();
      else this.tellDot();
    },
  });

  override get MainID(): readonly number[] {
    return [ActivityType.LUCKGOD];
  }
  override get ButtonID(): number {
    return BtnID.LUCKGOD;
  }
  override get RdType(): number {
    return RDType.LUCKGOD;
  }

  override initManager(): void {
    this.registerTplParser("mydb_fushenjianglin_tbl", LuckGodTpl);
  }

  // ---- requests

  claim(prizeindex: number): void {
    this.sendRpcNotice(LuckGodCmd.REQ_OPER, { opttype: pbCostYBRewardOpt.EOT_GETPRIZE, prizeindex });
  }

  reset(): void {
    this.sendRpcNotice(LuckGodCmd.REQ_OPER, { opttype: pbCostYBRewardOpt.EOT_RESET });
  }

  // ---- the page

  private get chests(): ReachedChest[] {
    // A chest counts as reached from exactly its cost on, and as taken when its row id is among
    // gotprizes.
    const { costyb = 0, gotprizes = [] } = this._data;
    return TplTable.getTbl("mydb_fushenjianglin_tbl")
      .getTplUnits({ mainid: String(this._mainTpl?.mainID) })
      .map(tpl => ({ tpl, can: costyb >= tpl.cost, got: gotprizes.includes(tpl.id) }));
  }

  /** Its dot follows the chests as soon as it is known which ones these are. */
  private tellDot(): void {
    // Before the main row is known, the table would be asked for the mainid "undefined", and the
    // dot would be told from that.
    if (this._mainTpl)
      RDBinder.sendTip(
        this,
        this.RdType,
        this.chests.some(({ can, got }) => can && !got),
      );
  }

  protected override renderPanel(): void {
    const { chests } = this;
    if (!chests.length) return;
    const { imgLight0, imgLight1, imgLight2, imgLight3, imgLight4, listRwd, labYb, btnReset } = this._ui;
    const { costyb = 0, resettimes = 0 } = this._data;
    const lights = [imgLight0, imgLight1, imgLight2, imgLight3, imgLight4];
    // With fewer than five chests the remaining lights stay dark. A light also stays on after its
    // prize was taken.
    for (const [index, light] of lights.entries()) light.visible = chests[index]?.can ?? false;
    listRwd.array = chests;
    labYb.text = costyb;
    btnReset.visible = resettimes < QueryTools.getConstant(constants.LUCK_GOD_RESETS);
    this.renderPro(chests, costyb);
    this.tellDot();
  }

  /** The bar runs from chest to chest, and between two of them with what was spent. */
  private renderPro(chests: readonly ReachedChest[], spent: number): void {
    const { imgBg, imgPro, listRwd } = this._ui;
    const whole = step.height + listRwd.spaceY;
    imgBg.height = chests.length * whole - listRwd.spaceY - step.inset;
    // The first chest not yet passed. This needs the rows in ascending order of cost; -1 means
    // more was spent than the last one costs.
    const next = chests.findIndex(({ tpl }) => tpl.cost >= spent);
    const before = chests[next - 1]?.tpl.cost ?? 0;
    const share = next < 0 ? 0 : (spent - before) / (chests[next].tpl.cost - before);
    // With a spaceY of 10, costs of 100 and 300 and 200 spent, next is 1 and share 0.5, so the bar
    // is 116 + 53 - 8 = 161 high, of 214 in all. At 300 it reaches 116 + 106 - 8 = 214, the full
    // background. The first stretch has its own case, as the inset shortens the way itself there.
    imgPro.height =
      next < 0
        ? imgBg.height
        : next
          ? next * whole + share * step.height - step.inset
          : share * (step.height - step.inset);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnReset } = this._ui;
    if (target !== btnReset || !this._subTpls.length) return;
    const { rechargeyb = 0, resettimes = 0 } = this._data;
    LuckGoldPanel.getMe().showMe({ price: this._subTpls[0].param3, charge: rechargeyb, count: resettimes });
  }
}

provideManager("luckGod", LuckGodManager);
