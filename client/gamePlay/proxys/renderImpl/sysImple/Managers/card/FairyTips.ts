/*
 * Shows one fairy artifact with its attributes, the effects of its levels and the buttons that fit
 * where it was opened. openTips stores the artifact and two flags, then opens; renderInfo reads
 * them and decides whether the artifact is active on its hero. The buttons lead on to the panels
 * for changing, raising, recasting and melting, or ask the server to put it on or take it off.
 * Each press on such a button also closes the tip.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ArtifactLevel } from "#client/gamePlay/rules/artifacts";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yibaotipsUI } from "#ui/yibaotipsUI";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";
import { QualityType } from "../item/QualityType";
import { fitBlock } from "../Others/fitBlock";
import { ImgDesc } from "../Others/runtime/ImgDesc";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { CardTool } from "./cardBase/CardTool";
import { CardCmd } from "./cmd/CardCmd";
import { ownIdOf } from "./equip/wearer";
import { FairyBagPanel } from "./FairyBagPanel";
import { FairyIntenPanel } from "./FairyIntenPanel";
import { FairyRecastPanel } from "./FairyRecastPanel";
import { FariyAutoMelt } from "./FariyAutoMelt";
import { findArtifact, heroInView, isActiveOn, levelRow, levelsOf } from "./fairyEquip/artifactRows";

const ATTR_CELLH = 24;
const GREY = "#878787";
const TEXT_WIDTH = 440;
/** With one row of buttons, and with two. */
const heights = { one: 97, two: 177 };

/** The tip of a fairy artifact: what it gives, what its levels do, and whether that counts for the hero in view. */
export class FairyTips extends TipsBase<yibaotipsUI, KnownItem & { cardid?: number }> {
  private _showBtn = true;
  /** The tip was opened from the bag; otherwise a hero wears the artifact. */
  private _openByBag = true;
  /**
   * What each button does. It is built once in initPanel; the artifact is passed in at the press,
   * so the map stays valid when the tip shows another one.
   */
  private _ways!: ReadonlyMap<Container, (artifact: KnownItem) => void>;

  static readonly getMe = single(() => create(FairyTips, yibaotipsUI, "yibaotips", "", false));

  openTips(item: ItemInfo, showBtn = true, openByBag = true): void {
    // Writes into the caller's own object: an item without a level leaves here with param1 0.
    item.param1 ??= 0;
    // The artifact and both flags must be set before openMe, since renderInfo and refreshBtn read
    // them.
    this._info = QueryTools.readItemTemplate(item);
    this._showBtn = showBtn;
    this._openByBag = openByBag;
    this.openMe();
  }

  override initPanel(): void {
    const { labAddAttr, labOnlyID, htmlEff } = this._ui;
    labAddAttr.text = "";
    htmlEff.html = "";
    labOnlyID.visible = Framework.getInstance().isDebug;
    this._ways = this.findWays();
  }

  /**
   * The hero is looked up inside the actions, at the time of the press, and not when the map is
   * built. The buttons ending in 2 do the same as their twins in the other row.
   */
  private findWays(): ReadonlyMap<Container, (artifact: KnownItem) => void> {
    const { btnChange, btnIntens, btnIntens2, btnRedo, btnRedo2, btnOff, btnOn, btnResolve } = this._ui;
    const takeOff = (item: KnownItem) =>
      this.sendRpcNotice(CardCmd.REQ_TAKE_OFF, { itemid: ownIdOf(item), cardonlyid: heroInView()?.OnlyID });
    // in the bag there is nobody yet who could wear it
    const putOn = (item: KnownItem) => {
      // Without a hero in view the list of heroes opens and nothing is sent.
      const hero = heroInView();
      if (hero) this.sendRpcNotice(CardCmd.REQ_TAKE_ON, { i64WearId: ownIdOf(item), cardonlyid: hero.OnlyID });
      else SysRef.cardBagManager.openMe();
    };
    const intensify = (item: KnownItem) => FairyIntenPanel.getMe().open(item);
    const recast = (item: KnownItem) => FairyRecastPanel.getMe().open(item);
    return new Map([
      [btnChange, item => FairyBagPanel.getMe().showPanel(item)],
      [btnIntens, intensify],
      [btnIntens2, intensify],
      [btnRedo, recast],
      [btnRedo2, recast],
      [btnOff, takeOff],
      [btnOn, putOn],
      [btnResolve, item => FariyAutoMelt.getMe().showMe(item)],
    ] as [Container, (artifact: KnownItem) => void][]);
  }

  override renderInfo(): void {
    const { boxItem, labIntens, labOnlyID, labCP, labType, boxBaseAttr, listBaseAttr } = this._ui;
    const { dwBaseId, baseInfo, param1: level } = this._info;
    const row = levelRow(this._info);
    boxItem.dataSource = this._info;
    labOnlyID.text = ownIdOf(this._info);
    // Level 0 shows no text, level 3 shows "+3".
    labIntens.text = level ? `+${level}` : "";
    labIntens.color = QualityType.getColor(baseInfo.quality);
    labCP.text = row?.cp;
    labType.text = findArtifact(dwBaseId)?.type;
    fitBlock(boxBaseAttr, listBaseAttr, row?.attr ?? [], ATTR_CELLH);
    // a piece that somebody shows knows its hero
    this.showEffects(isActiveOn(this._info.cardid ?? heroInView()?.CardID, row));
    this.refreshBtn();
  }

  // ---- effects

  private showEffects(isActive: boolean): void {
    const { labEff, boxEff, boxDesc2 } = this._ui;
    const { dwBaseId, param1 = 0 } = this._info;
    // An inactive artifact shows its description here in place of the word for "activated".
    labEff.text = isActive ? "已激活" : findArtifact(dwBaseId)?.desc;
    // The tip is reused, so the lines of the last artifact have to go. They are copied into an
    // array first, so that destroying them can't disturb the loop.
    for (const line of [...boxDesc2.children]) line.destroy();
    // An empty text or "0" marks a level that has no effect to tell.
    const effects = levelsOf(dwBaseId).filter(({ desc }) => desc && desc !== "0");
    // A line is lit if the artifact is active and has reached that level. With effects at 1, 3 and
    // 5 and level 3, the first two are lit; on a hero for whom it isn't active all stay grey.
    const lines = effects.map(row => effectLine(row, isActive && row.lev <= param1));
    boxDesc2.addChildren(...lines);
    // The space is added after every line, the last one too: lines of 20 and 30 with a space of 5
    // give 60. A sum of 0 thus means no lines, and the box is hidden.
    const height = lines.reduce((sum, line) => sum + line.height + boxDesc2.space, 0);
    boxEff.height = boxDesc2.y + height;
    boxEff.visible = height > 0;
  }

  // ---- buttons

  private refreshBtn(): void {
    const { boxBtn, boxUse1, boxUse2, btnRedo, btnRedo2 } = this._ui;
    // Recasting is offered from level 1 on. This must come before the count below, which goes by
    // visible buttons.
    btnRedo.visible = btnRedo2.visible = (this._info.param1 ?? 0) > 0;
    boxUse1.visible = !this._openByBag;
    boxUse2.visible = this._openByBag;
    const shown = (this._openByBag ? boxUse2 : boxUse1).children.filter(({ visible }) => visible);
    // Two buttons fit in one row; a third one needs the taller box.
    boxBtn.height = shown.length > 2 ? heights.two : heights.one;
    // Buttons need an artifact with an id of its own, so a mere specimen from a template gets
    // none. The caller and the global switch in CardTool can hide them as well.
    boxBtn.visible = ownIdOf(this._info) > 0 && !CardTool.hideBtn && this._showBtn;
  }

  override mouse_click({ target }: ClickEvent): void {
    const leave = this._ways.get(target);
    // A press on anything that isn't in the map leaves the tip open.
    if (!leave) return;
    leave(this._info);
    this.closeMe();
  }
}

/** What a level does; grey while it doesn't. */
function effectLine({ lev, desc }: ArtifactLevel, isLit: boolean): ImgDesc {
  const text = `<span color='#ffffff'>强化+${lev}&nbsp;</span>${StrTools.formatHTML(desc, "#c5c5c5")}<br/>`;
  // Replaces every colour code in the line, the white of the level and those within the text
  // alike, so that the whole line turns grey.
  const html = isLit ? text : text.replace(/#[0-9a-zA-Z]{6}/g, GREY);
  return new ImgDesc(html, isLit ? "img_biaoji1.png" : "img_biaoji8787.png", TEXT_WIDTH);
}
