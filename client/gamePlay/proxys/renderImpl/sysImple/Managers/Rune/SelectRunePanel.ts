/*
 * Lets the player order a divine stone with two chosen skills. Each change in the inherited
 * SkillChoice calls refreshPanel, which redraws the line, the count and the two frames. The button
 * sends the order through reqComp, and the server's answer comes back to made, which reports it,
 * closes the panel and shows the new stone.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { stAmuletQueryChooseRet } from "#messages/codes";
import { xuanzhejinengUI } from "#ui/xuanzhejinengUI";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { hearing } from "../ManagerBase";
import { single } from "../Others/single";
import { RuneCmd } from "./RuneCmd";
import { RuneItemTips } from "./RuneItemTips";
import { SkillWindow } from "./SkillWindow";
import { readStone } from "./stone";

/** The stone that is made to order. */
const PRODUCT = 800_033;
const HELP = 1084;
const NEEDED = 2;

/** Makes a divine stone with two skills that the player chooses. */
export class SelectRunePanel extends SkillWindow<xuanzhejinengUI> {
  protected override readonly rules = HELP;
  static readonly getMe = single(() => create(SelectRunePanel, xuanzhejinengUI));

  protected override readonly hears = hearing({ [RuneCmd.RET_SELECT]: answer => this.made(answer) });

  override initPanel(): void {
    super.initPanel();
    const { imgRune } = this._ui;
    UITools.showItem(imgRune, { dwBaseId: PRODUCT, dwCount: 1 }).canOperate = false;
    imgRune.on("click", this, this.iconClick);
  }

  protected override refreshPanel(): void {
    const { imgLine, labCount } = this._ui;
    const { places, chosen } = this._choice;
    imgLine.skin = getFullResUrl("uiACBase", chosen.length === NEEDED ? "img_xian1.png" : "img_xian2.png");
    labCount.text = `(${chosen.length}/${NEEDED})`;
    this.showSkills(places);
  }

  private iconClick(): void {
    RuneItemTips.getIns().openSkill(QueryTools.readItemTemplate({ dwBaseId: PRODUCT }), this._choice.chosen);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnComp } = this._ui;
    if (target === btnComp) this.reqComp();
  }

  private reqComp(): void {
    const [first, second] = this._choice.chosen;
    // chosen leaves out empty places, so second is missing whenever fewer than two are chosen,
    // whichever place is free.
    if (!second) return SendMsgTools.message("需选择2个技能才可以合成");
    // The server is sent the rows of the table of stones' skills, not the ids of the skills.
    this.sendRpcNotice(RuneCmd.REQ_SELECT, { skill1: first.index, skill2: second.index });
  }

  private made({ thecode, newamulet }: netData.stAmuletQueryChooseRet): void {
    SendMsgTools.msgByOper(RuneCmd.RET_SELECT, thecode);
    this.closeMe();
    const stone = newamulet && readStone(newamulet);
    // The panel has closed on a refusal too; a stone is shown only on success and when newamulet
    // could be read.
    if (thecode === stAmuletQueryChooseRet.EC_SUCC && stone) ItemGetPanel.getMe().showPanel([stone.data]);
  }
}
