/*
 * Presents a hero of the library with figure, facts, voice and the buttons that apply to him. open
 * stores the hero; a closed panel shows him in afterOpen, while an open one changes over at once,
 * which is how the buttons for the next and the previous hero work. show hands him to the figure,
 * the facts, the buttons and the places for deputies, and then plays his voice. Presses are looked
 * up in a map of actions first and otherwise tested against the figure.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yingxiongxinxi3UI } from "#ui/yingxiongxinxi3UI";
import { placesOf, placeTypes } from "../fate/tpl/FateGridTpl";
import { found } from "../found";
import { ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { CardAttrPanel } from "./CardAttrPanel";
import { CardCommentPanel } from "./CardCommentPanel";
import type { Card } from "./cardBase/Card";
import { CardLegendTip } from "./collect/CardLegendTip";
import { findEntry } from "./collect/libraryHeroes";
import { hasAscension, showAscensionSkill } from "./panel/ascensionSkill";
import { HeroFacts } from "./panel/HeroFacts";
import { HeroFigure } from "./panel/HeroFigure";
import { Voice } from "./panel/Voice";
import { CardCamp } from "./type/CardCamp";

/** The treasure that is made for a hero's family. */
const treasureOf = ({ Sign }: Card) => QueryTools.getTplList("mydb_yibao_tbl_utf8")?.find(({ card }) => card === Sign);

/** A hero of the library, as great as it shows him, whom the player needn't have. */
export class LibraCardPanel extends ManagerBase<yingxiongxinxi3UI> {
  protected override readonly keepsOthers = true;

  private readonly _voice = new Voice(true);
  private _figure!: HeroFigure;
  private _facts!: HeroFacts;
  private _ways!: ReadonlyMap<Container, (hero: Card) => void>;
  private _hero?: Card;

  constructor() {
    // The layout and its resources are named here, so create gets nothing but the class in getMe.
    super(yingxiongxinxi3UI, "yingxiong3UI", "yingxiong.json");
  }

  static readonly getMe = single(() => create(LibraCardPanel));

  open(hero: Card | undefined): void {
    // Neighbours may be undefined at either end of the library, and such a call changes nothing.
    if (!hero) return;
    this._hero = hero;
    // When the panel is already open, afterOpen can't be relied on to run again, so the hero is
    // drawn directly.
    if (this.isOpen) this.show(hero);
    else this.openMe();
  }

  override beforeOpen(): boolean {
    // show and mouse_click take the hero for granted, so opening depends on open having stored
    // one.
    return this._hero !== undefined;
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { noTween: true, covers: true });
    this._figure = new HeroFigure(ui);
    this._facts = new HeroFacts(ui);
    // The actions get the hero who is shown at the press, so the map needn't change with him.
    // Those of btnJewel and btnFairy assert that a treasure or an entry exists; this holds because
    // showButtons hides the buttons otherwise. Keep both conditions in step.
    this._ways = new Map<Container, (hero: Card) => void>([
      [ui.btnNext, ({ Next }) => this.open(Next)],
      [ui.btnPrev, ({ Prev }) => this.open(Prev)],
      [ui.btnAttr, card => CardAttrPanel.getMe().open({ card, confer: true })],
      [ui.btnFeature, card => SysRef.cardFeatureTip?.open?.({ card })],
      [ui.btnComment, hero => CardCommentPanel.getMe().open(hero)],
      [ui.btnLegend, hero => CardLegendTip.getMe().open(hero)],
      [ui.btnSkillPrev, showAscensionSkill],
      [ui.btnJewel, hero => this.showTreasure(treasureOf(hero)!.id)],
      [ui.btnFairy, ({ CardID }) => this.showArtifact(findEntry(CardID)!.fairy)],
    ]);
  }

  private showTreasure(dwBaseId: number): void {
    // A specimen by base id alone, shown without buttons and not as a piece from the bag.
    enter(found("JewelTip"), Tip => Tip.getMe().openTips({ dwBaseId }, false, false));
  }

  private showArtifact(dwBaseId: number): void {
    // Level 0 is given explicitly, so the tip shows the artifact as it is before any gain.
    enter(found("FairyTips"), Tip => Tip.getMe().openTips({ dwBaseId, param1: 0 }, false, false));
  }

  override afterOpen(): void {
    this.show(this._hero!);
  }

  private show(hero: Card): void {
    const { imgBg, btnPrev, btnNext } = this._ui;
    imgBg.skin = getFullResUrl("uiACBase", CardCamp.getBgRes(hero.Camp));
    btnPrev.visible = hero.Prev !== undefined;
    btnNext.visible = hero.Next !== undefined;
    this._figure.render(hero);
    this._facts.render(hero);
    this.showButtons(hero);
    this.showDeputies(hero);
    this.refreshLegendTip();
    // The voice is heard on each change of hero, not just on opening.
    this._voice.playCardSound(hero);
  }

  private showButtons(hero: Card): void {
    const { btnSkillPrev, btnFeature, btnJewel, btnFairy } = this._ui;
    btnSkillPrev.visible = hasAscension(hero);
    // Needs both a screen that can be opened and a row in the table for the hero's Sign.
    btnFeature.visible =
      SysRef.cardFeatureTip?.open !== undefined &&
      (QueryTools.getTplList("mydb_fashion_tbl") ?? []).some(({ sign }) => sign === hero.Sign);
    btnJewel.visible = treasureOf(hero) !== undefined;
    // An entry may be missing or hold 0 for its artifact; both hide the button.
    btnFairy.visible = Boolean(findEntry(hero.CardID)?.fairy);
  }

  private showDeputies(data: Card): void {
    const { boxSis, box0, box1, box2, box3 } = this._ui;
    // The stars that the first place asks for decide about the whole box: if it asks for 6, a hero
    // with 5 shows none of the places.
    boxSis.visible = data.Star >= placesOf(placeTypes.deputy)[0].star;
    if (!boxSis.visible) return;
    // Places count from 1, so box0 gets pos 1 and box3 gets pos 4. Each cell then checks for
    // itself whether the hero has the stars for its place.
    for (const [index, box] of [box0, box1, box2, box3].entries()) box.dataSource = { pos: index + 1, data };
  }

  /** Shows whether his reward waits. */
  refreshLegendTip(): void {
    // This can be called from outside before a hero was shown or the layout exists, hence both
    // checks.
    if (this._hero && this._ui) this._ui.imTipLegend.visible = SysRef.cardLibraManager.isTip(this._hero.CardID);
  }

  override mouse_click({ target, stageX, stageY }: ClickEvent): void {
    const hero = this._hero!;
    const go = this._ways.get(target);
    // Buttons go first, so a press on one that lies over the figure doesn't also stir it.
    if (go) return go(hero);
    // The figure is tested by stage position and not by target.
    if (!this._figure.isAt(stageX, stageY)) return;
    this._voice.playCardSound(hero);
    this._figure.stir();
  }

  override afterClose(): void {
    // Without this the hero's voice could go on after the panel has closed.
    this._voice.silence();
  }
}
