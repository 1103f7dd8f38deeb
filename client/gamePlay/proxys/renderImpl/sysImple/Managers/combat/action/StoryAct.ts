import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import { StepType } from "../../story/StepType";
import { StorySpeakPanel } from "../../story/StorySpeakPanel";
import type { StoryRow } from "../../story/StoryTpl";
import type { CombatFieldBase } from "../CombatFieldBase";
import { CombatTween } from "../CombatTween";
import type { ActionInfo } from "../FightRecord";
import { playOnce } from "../playOnce";
import { ActionBase } from "./ActionBase";

/** Under somebody who comes in the course of a story. */
export const APPEARANCE = "10030";
const LIGHT_UP = 300;
const PATIENCE = 1000;

export const summoningPicture = (): string => getFullResUrl("uiCommon", "bg_zhaohuan1.jpg");

/** A step of a story in which nobody casts a skill: somebody speaks or comes, or an effect plays. */
export class StoryAct extends ActionBase {
  private readonly _plays: { readonly [stepType: number]: (() => void) | undefined } = {
    [StepType.SPEAK]: () => StorySpeakPanel.getMe().speak(this._tpl, () => this.finish(0)),
    [StepType.RES_ALTER]: () => this.lasting(this.bringIn),
    [StepType.PLAY_EFF]: () => this.lasting(this.playEffect),
    [StepType.BB_SPEAK]: () => this.lasting(this.speakAside),
  };

  constructor(
    field: CombatFieldBase,
    info: ActionInfo,
    private readonly _tpl: StoryRow,
  ) {
    super(field, info);
  }

  override procDetail(): void {
    const play = this._plays[this._tpl.type];
    if (play) play();
    else this.finish(0);
  }

  private lasting(play: () => void): void {
    play.call(this);
    this.finish(this._tpl.lastTime);
  }

  private bringIn(): void {
    const { fighters } = this._field;
    const unit = fighters.getCardObj(this._tpl.actorID);
    if (!unit) return;
    this._field.respawnCret(fighters.createCret(unit), true);
    const stage = this._field.getCombatStage(unit.tmpid);
    if (stage) playOnce(stage.modelStage, APPEARANCE);
  }

  /** A picture covers the field for as long as an effect plays on it. */
  private playEffect(): void {
    const layer = this._field.view?.boxWordLayer;
    const [id, x = "0", y = "0"] = this._tpl.effID.split("_");
    if (!layer?.onStage) return;
    const picture = layer.addChild(new Image());
    picture.skin = summoningPicture();
    picture.centerY = 0;
    CombatTween.from<Container>(picture, { alpha: 0 }, LIGHT_UP);
    const effect = ResGetTools.playSkEffect(picture, id);
    effect?.pos(Number(x), Number(y)).once("undisplay", picture, picture.destroy);
    // one that can't be had, or never ends, must not hide the fight
    this.tRun(this._tpl.lastTime + PATIENCE, picture, picture.destroy);
  }

  private speakAside(): void {
    const speaker = this._field.getCombatStage(this._tpl.actorID)?.model;
    if (speaker) this._field.assistants.bbSpeak(speaker, this._tpl.words);
  }
}
