import { readInts, readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { Container } from "#engine/Container";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import { CombatTween } from "../CombatTween";
import { SpeakBubble } from "../SpeakBubble";

const ENTRANCE = { from: -400, ms: 500 };
const PAUSE = 1000;
/** Where a speech stands, from the speaker's feet. */
const MOUTH = { x: 20, y: -180 };

/** Monsters who join the player's side: they come last, and may say something before the first round. */
export class Assistants {
  private _speeches: { place: number; text: string }[] = [];
  private _curBubble?: SpeakBubble;

  constructor(private readonly _field: CombatFieldBase) {}

  /** The stages of those who have come along. */
  private get stages(): CombatStage[] {
    const places = readPairs(this._field.insTpl?.robotInfo).map(({ value }) => this._field.getLeftStage(value));
    return places.filter(stage => stage?.cret !== undefined) as CombatStage[];
  }

  hide(): void {
    for (const stage of this.stages) stage.visible = false;
  }

  /** Lets them come and speak; `done` runs when all is said. */
  checkRobotSpeak(done: () => void): void {
    const { stages } = this;
    if (!stages.length) return done();
    for (const stage of stages) {
      stage.visible = true;
      if (stage.model) CombatTween.from(stage.model, { x: ENTRANCE.from }, ENTRANCE.ms);
    }
    const { speakPos, speakWords } = this._field.insTpl!;
    const places = readInts(speakPos, "|");
    const texts = speakWords && speakWords !== "0" ? speakWords.split("|") : [];
    this._speeches = texts.map((text, index) => ({ place: places[index], text: textOf(text) }));
    this.checkNextSpeak(done, ENTRANCE.ms);
  }

  private checkNextSpeak(done: () => void, delay = PAUSE): void {
    const speech = this._speeches.shift();
    if (!speech) {
      this._curBubble = undefined;
      return done();
    }
    this._field.timeRun(delay, this, () => {
      const speaker = this._field.getLeftStage(speech.place)?.model;
      const next = () => this.checkNextSpeak(done);
      if (speaker) this.bbSpeak(speaker, speech.text, next);
      else next();
    });
  }

  /** Lets somebody say something. */
  bbSpeak(speaker: Container, text: string, closed?: () => void): void {
    const layer = this._field.view?.boxHighEffLayer;
    if (!layer) return closed?.();
    const { x, y } = layer.fromOther(speaker, MOUTH);
    this._curBubble = SpeakBubble.getBubble();
    this._curBubble.showBubble(text, layer, x, y, closed);
  }

  /** An impatient player reads the whole text at once. */
  hurry(): void {
    this._curBubble?.checkFinishWordType();
  }

  clear(): void {
    this._speeches = [];
    this._curBubble?.terminate();
    this._curBubble = undefined;
  }
}

/** The text of "bubble_text". */
const textOf = (speech: string): string =>
  TplTable.getTbl("mydb_String_tbl").getTplInfo(speech.split("_")[1])?.content ?? "";
