import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { stAmuletQueryChooseRet } from "#messages/codes";
import { xuanzhejinengUI } from "#ui/xuanzhejinengUI";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { hearing, ManagerBase } from "../ManagerBase";
import { IntroPanel } from "../Others/IntroPanel";
import { single } from "../Others/single";
import { RuneCmd } from "./RuneCmd";
import { RuneItemTips } from "./RuneItemTips";
import { type OfferedSkill, offeredSkills, SkillChoice } from "./SkillChoice";
import { readStone } from "./stone";

/** The stone that is made to order. */
const PRODUCT = 800_033;
const HELP = 1084;
const NEEDED = 2;

/** Makes a divine stone with two skills that the player chooses. */
export class SelectRunePanel extends ManagerBase<xuanzhejinengUI> {
  protected override readonly keepsOthers = true;

  private readonly _choice = new SkillChoice(() => this.refreshPanel());

  static readonly getMe = single(() => create(SelectRunePanel, xuanzhejinengUI, "xuanzhejineng", "", false));

  protected override readonly hears = hearing({ [RuneCmd.RET_SELECT]: answer => this.made(answer) });

  override initPanel(): void {
    const { imgSkill1, imgSkill2, listSkill, imgRune, imgTipNext } = this._ui;
    for (const [index, frame] of [imgSkill1, imgSkill2].entries())
      frame.on("click", this, () => this._choice.cancel(index + 1));
    listSkill.array = offeredSkills();
    UITools.showItem(imgRune, { dwBaseId: PRODUCT, dwCount: 1 }).canOperate = false;
    imgRune.on("click", this, this.iconClick);
    UITools.bindListScrollTip(listSkill, imgTipNext);
  }

  override afterOpen(): void {
    this._choice.clear();
  }

  isSelect(skill: OfferedSkill): boolean {
    return this._choice.isSelect(skill);
  }

  setSelect(skill: OfferedSkill): void {
    this._choice.setSelect(skill);
  }

  private refreshPanel(): void {
    const { imgLine, imgSkill1, imgSkill2, labCount, listSkill } = this._ui;
    const { places, chosen } = this._choice;
    imgLine.skin = getFullResUrl("uiACBase", chosen.length === NEEDED ? "img_xian1.png" : "img_xian2.png");
    for (const [index, frame] of [imgSkill1, imgSkill2].entries()) {
      const icon = places[index]?.baseInfo?.resID;
      frame.skin = icon ? getFullResUrl("icon", icon) : getFullResUrl("uiACBase", "kuang_bskong.png");
    }
    labCount.text = `(${chosen.length}/${NEEDED})`;
    listSkill.refresh();
  }

  private iconClick(): void {
    RuneItemTips.getIns().openSkill(QueryTools.readItemTemplate({ dwBaseId: PRODUCT }), this._choice.chosen);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnComp, btnIntro } = this._ui;
    if (target === btnComp) this.reqComp();
    else if (target === btnIntro) IntroPanel.getMe().showIntro(HELP);
  }

  private reqComp(): void {
    const [first, second] = this._choice.chosen;
    if (!second) return SendMsgTools.message("需选择2个技能才可以合成");
    this.sendRpcNotice(RuneCmd.REQ_SELECT, { skill1: first.index, skill2: second.index });
  }

  private made({ thecode, newamulet }: netData.stAmuletQueryChooseRet): void {
    SendMsgTools.msgByOper(RuneCmd.RET_SELECT, thecode);
    this.closeMe();
    const stone = newamulet && readStone(newamulet);
    if (thecode === stAmuletQueryChooseRet.EC_SUCC && stone) ItemGetPanel.getMe().showPanel([stone.data]);
  }
}
