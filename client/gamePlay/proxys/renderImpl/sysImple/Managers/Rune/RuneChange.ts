/*
 * Shows a stone's present attributes and skills beside the rolled ones, and lets the player roll
 * again or save. The stone is set before the window opens, because preOpen already draws from it.
 * Presses send a roll or a save through askRoll; the answer arrives through hears, and
 * refreshPanel puts the stone from hearRoll in place of the old one and draws again.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pbQueryReburnAmulet } from "#messages/codes";
import { fuwen2UI } from "#ui/fuwen2UI";
import type { ItemInfo } from "../item/ItemInfo";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { askRoll, hearRoll } from "./askRoll";
import { canPay, discounted, RollBar } from "./RollBar";
import { RuneCmd } from "./RuneCmd";
import { itemOf, type StoneItem } from "./stone";

const { OT_REFRESH, OT_SAVE } = pbQueryReburnAmulet;
const HELP = 1012;

/** Re-rolls everything that a divine stone has, before its breakthrough. */
export class RuneChange extends ManagerBase<fuwen2UI> {
  protected override readonly rules = HELP;
  protected override readonly keepsOthers = true;

  private _info!: StoneItem;
  private _bar!: RollBar;

  static readonly getMe = single(() => create(RuneChange, fuwen2UI));

  protected override readonly hears = hearing({ [RuneCmd.RET_CHANGE]: answer => this.refreshPanel(answer) });

  protected override recount(): void {
    this._bar.recount();
  }

  showMe(stone: ItemInfo): void {
    this._info = itemOf(stone);
    this.openMe();
  }

  override initPanel(): void {
    this._bar = new RollBar(this._ui);
  }

  override preOpen(): void {
    this.renderPanel();
    // Cleared on opening and not in renderPanel, which also runs after each answer.
    this._bar.select = false;
  }

  private renderPanel(): void {
    const { imgIcon, labName, listCur, listAttr1, listAttr2, labAttrNil, btnSave } = this._ui;
    const { listSkill1, listSkill2, imgNull1, imgNull2 } = this._ui;
    const { baseInfo, tpl, attrs, tmpattrs, skills, tmpskills } = this._info;
    UITools.showItem(imgIcon, this._info).canOperate = false;
    labName.text = baseInfo.name;
    listCur.array = listAttr1.array = attrs;
    listAttr2.array = tmpattrs;
    labAttrNil.visible = !tmpattrs.length;
    listSkill1.array = skills;
    listSkill2.array = tmpskills;
    // A placeholder marks a skill of the stone that has no rolled counterpart: with two skills and
    // one rolled, imgNull1 stays hidden and imgNull2 shows.
    imgNull1.visible = skills.length > 0 && !tmpskills.length;
    imgNull2.visible = skills.length > 1 && tmpskills.length < 2;
    btnSave.visible = tmpattrs.length + tmpskills.length > 0;
    this._bar.show(this._info);
    this._bar.showCost(discounted(tpl.itemCost), tpl.srcCost);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRoll, btnSave } = this._ui;
    const { itemCost, srcCost } = this._info.tpl;
    if (target === btnSave) askRoll(this._info, OT_SAVE);
    else if (target === btnRoll) {
      this._bar.rest();
      // The check takes the same discounted cost that renderPanel shows, and nothing is sent when
      // it fails.
      if (canPay(discounted(itemCost), srcCost)) askRoll(this._info, OT_REFRESH, this._bar.select);
    }
  }

  private refreshPanel(answer: netData.pbQueryReburnAmuletRet): void {
    // isOpen is tested first, so a closed window doesn't pass the answer to hearRoll at all.
    const stone = this.isOpen && hearRoll(answer);
    if (!stone) return;
    // on a slow line the player may look at another one by now, for which the roll counts too
    if (stone.onlyid !== this._info.onlyid) return this.recount();
    this._info = stone;
    this.renderPanel();
  }
}
