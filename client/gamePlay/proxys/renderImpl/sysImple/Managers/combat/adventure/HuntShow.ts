/*
 * Runs an endless mock battle on the screen, driven by timers and by callbacks of the speech
 * bubble. A restart clears the field, places heroes from the line-up and begins a wave; a wave
 * brings in monsters, may let a hero speak, then plans the attacks and schedules the next wave.
 * Heroes and their skills stay from wave to wave until clear, which has to end the timers, tweens
 * and bubble before the places can be used again.
 */
import { readInts } from "#client/game/resource/format/lists";
import { MotionCfg } from "#client/gamePlay/proxys/avatarImpl/role/MotionCfg";
import { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { Role } from "#client/gamePlay/proxys/logicImpl/materias/Role";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import type { zhandou1UI } from "#ui/zhandou1UI";
import type { Card } from "../../card/cardBase/Card";
import { CardFormatType } from "../../card/format/CardFormatType";
import { StringTpl } from "../../Others/tpl/StringTpl";
import { dressedSkill } from "../action/skillOf";
import type { CombatStage } from "../CombatStage";
import { SpeakBubble } from "../SpeakBubble";
import type { StageRow } from "./AutoHuntingTpl";
import { pick, shuffle } from "./chance";
import { HuntAttack, type Pace } from "./HuntAttack";
import { HuntDrops } from "./HuntDrops";

/** The positions of a side, in the order in which they are taken and act. */
const places = [2, 0, 1, 5] as const;
const PHRASES = 1031;
const TALK_CHANCE = 306;
const MOUTH = { x: 0, y: -180 };
const BUBBLE = { skin: "bubble1.png", width: 310 };
/** Monsters come from beyond the edge of the screen. */
const ARRIVAL = { from: -420, ms: 700 };
const REST = 1000;
/**
 * Given to heroes and monsters alike whenever they are placed, so everybody starts with full
 * health and rage.
 */
const life = { curHP: 100, maxHP: 100, curRage: 10_000, maxRage: 10_000 };

/**
 * The battle without an end that players watch while they hunt: heroes of the line-up beat monsters of the stage, wave after
 * wave. The server knows nothing of it.
 */
export class HuntShow {
  private readonly _heroes: CombatStage[];
  private readonly _monsters: CombatStage[];
  private readonly _skills = new Map<CombatStage, SkillRow>();
  private readonly _drops: HuntDrops;
  private _stage?: StageRow;
  private _bubble?: SpeakBubble;

  constructor(private readonly _ui: zhandou1UI) {
    this._heroes = places.map(place => prepare(_ui[`boxSelfStage${place}`], place, false));
    this._monsters = places.map(place => prepare(_ui[`boxTarStage${place}`], place, true));
    // Passed as a function, so the treasure is looked up when it is needed. If the view is absent
    // by then, there is no target.
    this._drops = new HuntDrops(_ui.boxWordLayer, () => {
      const treasure = SysRef.combatInfoManager.view?.imgHuntTreasure;
      return treasure && _ui.boxWordLayer.fromOther(treasure, { x: 0, y: 0 });
    });
  }

  restart(stage: StageRow): void {
    // Comes first, or the timers of the old stage would go on beside the new ones and use the same
    // places.
    this.clear();
    this._stage = stage;
    this.placeHeroes();
    this.nextWave();
  }

  /** Ends all that moves and waits, and takes everybody off. */
  clear(): void {
    // Whatever schedule has set up is owned by this object, so one call breaks the chain of waves.
    SimAPI.combatTimer.clearAll(this);
    this._bubble?.terminate();
    this._bubble = undefined;
    this._drops.clear();
    this._skills.clear();
    for (const place of [...this._heroes, ...this._monsters]) {
      // The tween ends before the position is restored, or a monster still arriving would be moved
      // on afterwards.
      Tween.clearAll(place.root);
      place.removeCret();
      place.recoverStagePos();
      place.visible = false;
    }
    // The children are copied before the walk, because destroying one can change the list being
    // walked.
    for (const layer of [this._ui.boxLowEffLayer, this._ui.boxHighEffLayer])
      for (const child of [...layer.children]) child.destroy();
  }

  // ---- who is there

  private get team(): Card[] {
    return SysRef.cardFormatManager.getCardsOfType(CardFormatType.HUNT);
  }

  private placeHeroes(): void {
    // With more cards than the four places, a restart may show other heroes; with fewer, the last
    // places stay hidden as clear left them.
    const cards = shuffle(this.team);
    for (const place of this._heroes) {
      const card = cards.pop();
      if (!card) return;
      const hero = new Role(card.CardID);
      hero.sv("tmpId", place.index);
      hero.feature!.Feature.arModels![ModelType.CLOTHS] = card.ModelScene;
      this.attach(place, hero);
      const skill = skillOf(card);
      // A hero without a skill still stands on his place but takes no part in the attacks.
      if (skill) this._skills.set(place, skill);
    }
  }

  private nextWave(): void {
    const { monIDs } = this._stage!;
    // There are as many monsters as cards in the line-up, at most four. The line-up is read anew
    // for each wave, while the heroes on the field stay until the next restart.
    for (const place of this._monsters.slice(0, this.team.length)) {
      const monster = new Cret(pick(monIDs));
      monster.sv("tmpId", -place.index);
      monster.sv("curShield", 0);
      monster.sv("curEShield", 0);
      this.attach(place, monster);
      arrive(place);
    }
    // The constant is a percentage: with 30, somebody speaks in about three of ten waves.
    const talks = Math.random() * 100 <= QueryTools.getConstant(TALK_CHANCE);
    const speaker = talks ? pick(this._heroes.filter(({ cret }) => cret)) : undefined;
    // Both ways lead to the attack. It follows the end of the bubble, or else a pause of 1000 ms,
    // which is longer than the 700 ms of the arrival, so the monsters have taken their places.
    if (speaker) this.speak(speaker);
    else this.schedule(REST, () => this.attackHuntingTarget());
  }

  private attach(place: CombatStage, cret: Cret): void {
    cret.sv("name", cret.getTplInfo()?.name);
    cret.sv("index", place.index);
    cret.sv("lifeState", 0);
    for (const [name, value] of Object.entries(life)) cret.sv(name as keyof typeof life, value);
    place.attachCret(cret, true);
    place.visible = true;
  }

  // ---- what they do

  private speak({ root }: CombatStage): void {
    const phrases = StringTpl.getTexts(PHRASES);
    const layer = this._ui.boxHighEffLayer;
    // MOUTH is relative to the hero's root; it is turned into coordinates of the layer on which
    // the bubble is shown.
    const { x, y } = layer.fromOther(root, MOUTH);
    this._bubble = SpeakBubble.getBubble(BUBBLE.skin, BUBBLE.width);
    this._bubble.showBubble(pick(phrases), layer, x, y, () => {
      // Forgotten before the attack starts, so that clear doesn't terminate a bubble which has
      // already ended.
      this._bubble = undefined;
      this.attackHuntingTarget();
    });
  }

  /** Every hero has a monster of his own; they act one after the other. */
  private attackHuntingTarget(): void {
    // One object is handed to the plans of this wave in turn; the time it has reached in the end
    // tells when the wave is over.
    const pace: Pace = { time: 0, longestShot: 0 };
    const targets = shuffle(this._monsters.filter(({ cret }) => cret));
    for (const hero of this._heroes) {
      const skill = this._skills.get(hero);
      // A hero without a skill uses up no target. When the targets run out, the remaining heroes
      // pass.
      const target = skill && targets.pop();
      if (!target) continue;
      const fallen = ({ root }: CombatStage) => this._drops.dropFrom(root);
      new HuntAttack(this._ui, hero, target, skill, (ms, run) => this.schedule(ms, run), fallen).plan(pace);
    }
    // If nobody attacked, the time is still 0 and the wave stands for REST; with a time of 4200
    // the next one comes after 4200 ms.
    this.schedule(Math.max(pace.time, REST), () => this.nextWave());
  }

  /**
   * With 0 ms the step runs at once, inside the call. Longer waits belong to this object, so that
   * clear can take them back.
   */
  private schedule(ms: number, run: () => void): void {
    if (ms) SimAPI.combatTimer.once(ms, this, run, undefined, false);
    else run();
  }
}

function prepare(place: CombatStage, index: number, isFoe: boolean): CombatStage {
  place.checkInit(isFoe);
  place.index = index;
  place.visible = false;
  return place;
}

/** The first skill of a hero, as his skin shows it. */
function skillOf(card: Card): SkillRow | undefined {
  // Entries are split at |, and the first one holds the skill and its level as its leading
  // numbers. A missing row or an empty text gives no skill.
  const [first] = card.Tpl?.skills.split("|") ?? [];
  if (!first) return undefined;
  const [skill, level] = readInts(first);
  return dressedSkill(skill, level, SysRef.cardFeatureTip?.getFashionTpl?.(card.Tpl)?.skillIDOff);
}

/**
 * Lets a monster run from 420 left of its resting place back to it: a resting x of 500 starts at
 * 80. The goal is origRootX and not the present x, which an earlier movement may have changed.
 */
function arrive({ root, model, origRootX: x }: CombatStage): void {
  root.x = x + ARRIVAL.from;
  model?.gotoAndPlay(true, MotionCfg.RUN, true);
  const done = () => model?.gotoAndPlay(true, MotionCfg.IDLE, true);
  Tween.to<Container>(root, { x }, ARRIVAL.ms, { done });
}
