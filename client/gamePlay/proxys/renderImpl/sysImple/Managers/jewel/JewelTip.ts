/*
 * Shows one treasure with its attributes, the effects of its levels and the buttons that lead on
 * to other windows. `openTips` stores how the tip was opened, and rendering reads this to choose
 * the deciding hero and the block of buttons. That hero settles two separate questions: his camp
 * decides whether the attributes are halved, and his sign whether the effects are awake. A click
 * is looked up in a map from button to action, which gets the shown treasure before the tip
 * closes.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { TreasureLevel } from "#client/gamePlay/rules/treasures";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yibaotipsUI } from "#ui/yibaotipsUI";
import { AttrType } from "../attr/AttrType";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCmd } from "../card/cmd/CardCmd";
import { isForeign, levelAttrs, TREASURE, treasureRow } from "../card/equip/treasures";
import { ownIdOf, wearerOf } from "../card/equip/wearer";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";
import { QualityType } from "../item/QualityType";
import { fitBlock } from "../Others/fitBlock";
import { ImgDesc } from "../Others/runtime/ImgDesc";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { JewelListPanel } from "./JewelListPanel";
import { JewResolveTip } from "./JewResolveTip";

const ATTR_CELLH = 24;
const TEXT_WIDTH = 440;
const GREY = "#878787";
/** What a hero of another camp has of a treasure. */
const FOREIGN = 0.5;
/** The block of the buttons, with one row of them and with two. */
const heights = { one: 97, two: 177 };

/** A treasure, possibly on the hero of another player. */
type Treasure = KnownItem & { cardid?: number };

/** The tip of a treasure: what it gives, what it does for the hero it was made for, and all that can be done with it. */
export class JewelTip extends TipsBase<yibaotipsUI, Treasure> {
  private _showBtn = true;
  /** The tip was opened from the bag; otherwise a hero wears the treasure. */
  private _openByBag = true;
  /** The template of the hero who decides what it gives; 0 for the one who wears it. */
  private _cardid = 0;
  private _ways!: ReadonlyMap<Container, (treasure: Treasure) => void>;

  static readonly getMe = single(() => create(JewelTip, yibaotipsUI, "yibaotips", "", false));

  /**
   * The three settings are stored before `open`, because rendering reads them. They stay as they
   * are until the next call, so a caller who needs other values has to pass them here.
   */
  openTips(item: ItemInfo, showBtn = true, openByBag = true, cardid = 0): void {
    this._showBtn = showBtn;
    this._openByBag = openByBag;
    this._cardid = cardid;
    this.open(QueryTools.readItemTemplate(item));
  }

  override initPanel(): void {
    const { labOnlyID, htmlEff } = this._ui;
    labOnlyID.visible = Framework.getInstance().isDebug;
    htmlEff.html = "";
    // The map has the buttons themselves as keys, so it can't be built before `_ui` is there.
    this._ways = this.findWays();
  }

  private findWays(): ReadonlyMap<Container, (treasure: Treasure) => void> {
    const { btnIntens, btnIntens2, btnRedo, btnRedo2, btnOff, btnChange, btnResolve, btnOn } = this._ui;
    const intensify = (treasure: Treasure) => SysRef.jewIntensMan.open(treasure);
    const recast = (treasure: Treasure) => SysRef.jewRedoMan.open(treasure);
    // The hero comes from the card panel, not from the treasure; if `found` gives no panel, the id
    // is undefined.
    const takeOff = (treasure: Treasure) =>
      this.sendRpcNotice(CardCmd.REQ_TAKE_OFF, {
        itemid: ownIdOf(treasure),
        cardonlyid: found("CardPanel")?.getMe().currID,
      });
    return new Map<Container, (treasure: Treasure) => void>([
      [btnIntens, intensify],
      [btnIntens2, intensify],
      [btnRedo, recast],
      [btnRedo2, recast],
      [btnOff, takeOff],
      [btnChange, equip => JewelListPanel.getMe().open({ index: TREASURE, equip })],
      [btnResolve, treasure => JewResolveTip.getMe().open(treasure)],
      [btnOn, () => SysRef.cardBagManager.openMe()],
    ]);
  }

  /** The template of the hero who decides whether all of it counts. */
  private get hero(): HeroRow | undefined {
    // A hero named by the caller goes before the one the treasure carries, and 0 counts as none in
    // both. Only when neither is known is the player's own wearer looked up; he is found by his
    // own id, which `CardTool` has to turn into a template. Without a wearer the result is
    // undefined, which the methods below treat as "nobody decides".
    const known = this._cardid || this._info.cardid;
    const wearer = known ? undefined : wearerOf(this._info);
    const template = known || (wearer !== undefined && CardTool.getCard(wearer)?.CardID);
    return template ? QueryTools.findTpl(template, "mydb_cardobj_tbl") : undefined;
  }

  override renderInfo(): void {
    const { boxItem, labOnlyID, labIntens, labType, labCP } = this._ui;
    const { param1: level, baseInfo, i64Id } = this._info;
    const { hero } = this;
    boxItem.dataSource = this._info;
    labOnlyID.text = i64Id;
    labIntens.text = level ? `+${level}` : "";
    labIntens.color = QualityType.getColor(baseInfo.quality);
    labType.text = treasureRow(this._info)?.desc;
    labCP.text = SysRef.jewIntensMan.getJewelCP(this._info);
    this.showAttributes(hero);
    this.showEffects(hero);
    // This ends by resizing the panel, so it comes after the blocks above have got their content
    // and height.
    this.refreshBtn();
  }

  private showAttributes(hero?: HeroRow): void {
    const { boxBaseAttr, listBaseAttr, labAddAttr } = this._ui;
    // Without a hero nothing is halved: a treasure that nobody wears shows its full values.
    const isHalved = hero !== undefined && isForeign(this._info, hero.camp);
    const all = AttrType.addAttrs(this._info.equipInfo?.attrArr ?? [], levelAttrs(this._info), true);
    // An attribute of 300 is shown as 150. New entries are built, so those from `addAttrs` stay
    // unchanged.
    const attrs = isHalved ? all.map(({ type, value }) => ({ type, value: value * FOREIGN })) : all;
    labAddAttr.text = isHalved ? " (仅激活50%属性)" : "";
    fitBlock(boxBaseAttr, listBaseAttr, attrs, ATTR_CELLH);
  }

  // ---- effects

  private showEffects(hero?: HeroRow): void {
    const { boxEff, labEff, boxDesc2 } = this._ui;
    const family = treasureRow(this._info)?.card ?? 0;
    boxEff.visible = family > 0;
    // A treasure made for no hero hides the block and leaves the lines of the one before in it,
    // unseen.
    if (!family) return;
    // Without a hero this is false, and the label names the hero who would wake the effects.
    const isAwake = hero?.sign === family;
    labEff.text = isAwake ? "可激活" : `${nameOf(family)}佩戴可激活`;
    // The children are copied first, so that destroying lines can't disturb the loop.
    for (const line of [...boxDesc2.children]) line.destroy();
    const levels = Object.values(QueryTools.findTpl(this._info.dwBaseId, "mydb_yibaoqianghua_tbl_utf8") ?? {});
    // Inside this method the name hides the `heights` of the buttons. The map also adds the
    // paragraphs to the box, in the order of the rows; levels without a description, or with "0",
    // get none.
    const heights = levels
      .filter(({ buffDesc }) => buffDesc && buffDesc !== "0")
      .map(row => {
        // Both are needed, the right hero and the level: at +5 on that hero a row of level 3 is
        // lit and one of level 6 grey, while on another hero both are grey.
        const isActive = isAwake && row.level <= (this._info.param1 ?? 0);
        return JewelTip.fillBox(boxDesc2, textOf(row, isActive), !isActive) + boxDesc2.space;
      });
    // With the box at y 40, a gap of 5 and paragraphs of 30 and 50, the block is 40 + 35 + 55 =
    // 130 high.
    boxEff.height = boxDesc2.y + heights.reduce((sum, height) => sum + height, 0);
  }

  /** Adds a paragraph to a box; gives its height. */
  static fillBox(box: Container, html: string, isGrey = false): number {
    return box.addChild(new ImgDesc(html, isGrey ? "img_biaoji8787.png" : "img_biaoji1.png", TEXT_WIDTH)).height;
  }

  // ---- buttons

  private refreshBtn(): void {
    const { boxBtn, boxUse1, boxUse2, btnRedo, btnRedo2 } = this._ui;
    // Buttons need a treasure with an id of its own, a caller who wants them, and no hero named by
    // the caller.
    boxBtn.visible = ownIdOf(this._info) > 0 && this._showBtn && !this._cardid;
    // Resetting needs a level to lose. This has to be set before the visible buttons are counted
    // below.
    btnRedo.visible = btnRedo2.visible = Boolean(this._info.param1);
    boxUse1.visible = !this._openByBag;
    boxUse2.visible = this._openByBag;
    const shown = (this._openByBag ? boxUse2 : boxUse1).children.filter(({ visible }) => visible);
    // Three visible buttons or more take the height of two rows, 177; up to two take 97.
    boxBtn.height = shown.length > 2 ? heights.two : heights.one;
    this.resizePanel();
  }

  override mouse_click({ target }: ClickEvent): void {
    const leave = this._ways.get(target);
    // Clicks on anything but these buttons leave the tip open.
    if (!leave) return;
    leave(this._info);
    this.closeMe();
  }
}

const nameOf = (family: number): string =>
  QueryTools.getTplList("mydb_cardobj_tbl")?.find(({ sign }) => sign === family)?.name ?? "";

/** What a level wakes; grey while it sleeps. */
function textOf({ level, buffDesc }: TreasureLevel, isActive: boolean): string {
  const text = `<span color='#ffffff'>强化+${level}&nbsp;</span>${StrTools.formatHTML(buffDesc, "#c5c5c5")}<br/>`;
  // Colours that came with the description are replaced too, not just the two set above, so no
  // part of a sleeping line stands out.
  return isActive ? text : text.replace(/#[0-9a-zA-Z]{6}/g, GREY);
}
