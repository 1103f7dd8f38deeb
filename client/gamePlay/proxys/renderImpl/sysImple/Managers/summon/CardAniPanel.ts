import { gamePlay, type SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { OperResult } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { ResType } from "#client/game/resource/utils/ResType";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SkTplRef } from "#client/gamePlay/proxys/avatarImpl/animation/SkTplRef";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow, RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { ease } from "#engine/ease";
import { page } from "#engine/host/page";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zhaohuan2UI } from "#ui/zhaohuan2UI";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCamp } from "../card/type/CardCamp";
import { CardJob } from "../card/type/CardJob";
import { showBasePicture } from "../grid/basePicture";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ManagerBase } from "../ManagerBase";
import { EventSoundRes } from "../sound/EventSoundRes";
import { type DrawAgain, drawAgain, shownCost } from "./DrawAgain";
import { FreeSummonRetPanel } from "./FreeSummonRetPanel";

/** Something that was drawn. */
interface Entry {
  row: RowIn<"mydb_item_base_tbl_utf8">;
  count: number;
  /** The hero has appeared in person. */
  show: boolean;
}

interface RevealOptions {
  /** One draw, not ten. */
  single?: boolean;
  /** The set of the free choice that was turned over. */
  freeType?: number;
  /** What the same again would take, for draws that show it with their results. */
  cost?: DrawAgain;
}

/** From this quality on heroes appear in person. */
const SHOW_QUA = 2;
/** It comes with all draws for ingots, and is told there. */
const HERO_EXP = 701_013;
const FIVE_STARS = 5;

/** Effects: the call, light over the screen as it begins and as it breaks, and what is behind heroes. */
const effects = { call: "1014", begin: "1015", burst: "1016", beams: "1017", rare: "1165", light: "1168" } as const;
/** An effect that can't be had, or that stands still, must not keep anybody from his heroes. */
const PATIENCE = 6000;
/** So long a hero is looked at, whatever the fingers still do. */
const LOOK = 400;
const PAUSE = 50;
const SKILL = 100;
const STAR_PAUSE = 110;

/** Heroes are called: light gathers, great ones step out of it one by one, and then there is all that was drawn. */
export class CardAniPanel extends ManagerBase<zhaohuan2UI> {
  protected override readonly keepsOthers = true;
  protected override readonly hidesChat = true;

  private _entries: Entry[] = [];
  private _options: RevealOptions = {};
  private _state: "idle" | "calling" | "walking" | "showing" = "idle";
  private _shownAt = 0;
  private _call?: SkeletonEffect;
  private _flash: SkeletonEffect[] = [];
  private _beams?: SkeletonEffect;
  private _figure?: Container;
  /** Skeletons that are kept ready: those of the light for good, those of heroes while it is open. */
  private readonly _ready = new Set<string>();
  private _figures: readonly string[] = [];

  static readonly getMe = single(() => create(CardAniPanel, zhaohuan2UI, "zhaohuan2", "zhaohuan.json", false));

  /** Has the light ready before it is needed: on a slow line nobody would see it. */
  prepare(): void {
    for (const id of Object.values(effects)) this.fetch(getFullResUrl(ResType.EFFECT, id, `${id}.sk`));
  }

  private fetch(url: string): void {
    if (this._ready.has(url) || !gamePlay("SkEffect")) return;
    this._ready.add(url);
    SkTplRef.refTpl(this, url, () => {});
  }

  private letGo(): void {
    for (const url of this._figures) if (this._ready.delete(url)) SkTplRef.releaseTpl(this, url);
    this._figures = [];
  }

  /** Shows what was drawn: the result of a draw, with items and counts side by side. */
  showPanel({ errItems = [], operItems = [] }: OperResult, options: RevealOptions = {}): void {
    const entries = errItems.flatMap((id, index) => readEntry(id, operItems[index] ?? 0) ?? []);
    if (!entries.length) return;
    this._entries = entries;
    this._options = options;
    this.letGo();
    this._figures = entries.filter(isGreatHero).flatMap(({ row }) => {
      const model = QueryTools.findTpl(row.cardID, "mydb_cardobj_tbl")?.uiModel;
      return model ? getFullResUrl(ResType.AVATAR, model, `${model}.sk`) : [];
    });
    for (const url of this._figures) this.fetch(url);
    this.openMe();
  }

  override initPanel(): void {
    const { btnSure, btnAgain } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { strict4Close: true, noShield: true, noTween: true });
    btnSure.visible = btnAgain.visible = false;
  }

  override afterOpen(): void {
    const { imgShield, imgMask, boxSuper, imgWhite } = this._ui;
    this.clear();
    imgShield.alpha = imgWhite.alpha = 0;
    Tween.to(imgShield, { alpha: 1 }, 1000);
    imgMask.visible = boxSuper.visible = false;
    this.call();
  }

  override afterClose(): void {
    this.clear();
    this.letGo();
    this._ui.boxSuper.visible = false;
  }

  private clear(): void {
    timer.clearAll(this);
    this._state = "idle";
    this.endCall();
    this._figure?.destroy();
    this._figure = undefined;
  }

  private endCall(): void {
    this._call?.offAll();
    for (const effect of [this._call, ...this._flash]) effect?.dispose();
    this._call = undefined;
    this._flash = [];
  }

  // ---- the call

  private call(): void {
    const isRare = this._entries.some(({ row }) => row.quality >= SHOW_QUA);
    const { soundCtrl } = SysRef;
    this._state = "calling";
    this._call = ResGetTools.playSkEffect(this._ui.boxEff, effects.call, "zhaomu1");
    if (!this._call) return this.goOn();
    timer.once(PATIENCE, this, this.goOn);
    this._call.once("loaded", this, () => {
      soundCtrl.playEffectSound(isRare ? EventSoundRes.SUMMON_2 : EventSoundRes.SUMMON_1, true);
      this.light(effects.begin);
    });
    if (isRare) this._call.on("label", this, ({ name }: { name: string }) => name === "white" && this.flash());
    this._call.once("motionComplete", this, () => (isRare ? this.breakOut() : this.goOn()));
  }

  /** Something great is coming: the night is over. */
  private breakOut(): void {
    const { imgMask, boxEff } = this._ui;
    this._call?.offAll();
    this._call?.dispose();
    imgMask.visible = true;
    this._call = ResGetTools.playSkEffect(boxEff, effects.call, "zhaomu2");
    this.light(effects.burst);
    this._call?.on("label", this, ({ name }: { name: string }) => name === "open" && this.goOn());
  }

  private light(id: string): void {
    const effect = ResGetTools.playSkEffect(this._ui.ani1, id);
    if (effect) this._flash.push(effect);
  }

  private flash(): void {
    const { imgWhite } = this._ui;
    Tween.to(imgWhite, { alpha: 1 }, 333, { done: () => Tween.to(imgWhite, { alpha: 0 }, 1666) });
  }

  /** The call is over, or nobody wants to see more of it. */
  private goOn(): void {
    if (this._state !== "calling") return;
    timer.clear(this, this.goOn);
    this._state = "walking";
    this.next();
  }

  // ---- heroes, and then everything

  private next(): void {
    const entry = this._entries.find(one => !one.show && isGreatHero(one));
    const hero = entry && QueryTools.findTpl(entry.row.cardID, "mydb_cardobj_tbl");
    if (!entry) return this.showResults();
    entry.show = true;
    if (hero) return this.present(entry, hero);
    page.alert(`未找到伙伴,id—>${entry.row.cardID}`);
    this.next();
  }

  private present({ row }: Entry, hero: HeroRow): void {
    const { boxSuper, boxAni, imgSuperHead, imgMask, labSuperName, imgType, imgJob, labPos } = this._ui;
    this._state = "showing";
    this._shownAt = timer.now;
    this.endCall();
    imgMask.visible = boxSuper.visible = true;
    labSuperName.text = row.name;
    labPos.text = hero.jobName;
    showBasePicture(imgType, CardCamp.getFlagRes(hero.camp));
    showBasePicture(imgJob, CardJob.getIcon(hero.job));
    this.showSkills(hero);
    this.showFigure(row.cardID);
    SysRef.soundCtrl.playEffectSound(EventSoundRes.SUMMON_3);
    if (hero.rare && hero.star === FIVE_STARS) {
      this.halo(effects.light, "texiao");
      this.halo(effects.rare, "loop");
    }
    boxAni.alpha = 0;
    imgSuperHead.scale(0);
    Tween.to(imgSuperHead, { scaleX: 1, scaleY: 1 }, 260, {
      ease: ease.backOut,
      done: () => Tween.to(boxAni, { alpha: 1 }, 200),
    });
    this.countStars(hero.star);
  }

  /** One star after the other. */
  private countStars(star: number, lit = 0): void {
    this._ui.listStar.Star = lit;
    if (lit < star) timer.once(STAR_PAUSE, this, () => this.countStars(star, lit + 1));
  }

  private showFigure(template: number): void {
    const { imgSuperHead } = this._ui;
    this._figure?.destroy();
    this._beams ??= ResGetTools.playSkEffect(imgSuperHead, effects.beams, "texiao", true);
    const figure = ModelType.getUIModel(template, false) as Container | undefined;
    this._figure = figure && imgSuperHead.addChild(figure).pos(imgSuperHead.width / 2, imgSuperHead.height);
    this._figure?.scale(2);
  }

  private halo(id: string, motion: string): void {
    const effect = ResGetTools.playSkEffect(this._ui.boxLight, id, motion, true);
    if (effect) this._flash.push(effect);
  }

  private showSkills({ id }: HeroRow): void {
    const { listSkill } = this._ui;
    const skills = CardTool.getNewCard(id).showSkills;
    listSkill.width = skills.length * (SKILL + listSkill.spaceX) - listSkill.spaceX;
    listSkill.array = skills;
  }

  private showResults(): void {
    const { single: isSingle, freeType, cost } = this._options;
    const gains = this._entries.map(({ row, count }) => ({ dwBaseId: row.id, dwCount: count }));
    this._state = "idle";
    if (freeType) return FreeSummonRetPanel.getMe().showSet(gains, freeType);
    const { againInfo } = SysRef.summonManager;
    ItemGetPanel.getMe().showPanel(gains, {
      again: againInfo && (() => drawAgain(againInfo)),
      againLabel: isSingle ? "再抽一次" : "再抽十次",
      cost: cost && shownCost(cost),
    });
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    if (this._state === "calling") {
      this._ui.imgMask.visible = true;
      this.endCall();
      this.goOn();
    } else if (this._state === "showing" && target.name !== "imgIcon" && timer.now - this._shownAt >= LOOK) {
      this._state = "walking";
      this._ui.boxSuper.visible = false;
      this.endCall();
      timer.once(PAUSE, this, this.next);
    }
  }
}

/** Nothing for what isn't shown. */
function readEntry(id: number, count: number): Entry | undefined {
  if (id === HERO_EXP) return undefined;
  const row = QueryTools.findTpl(id, "mydb_item_base_tbl_utf8");
  if (!row) page.alert(`表中没找到 --> ${id}`);
  return row && { row, count, show: false };
}

const isGreatHero = ({ row }: Entry): boolean => row.cardID > 0 && !row.isPatch && row.quality >= SHOW_QUA;
