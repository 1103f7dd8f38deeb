import { ContentError } from "../Step";
import { type InstrumentName, instruments } from "./instruments";

/** One tone: when it begins and how long it is held, in steps. */
export interface Note {
  instrument: InstrumentName;
  volume: number;
  frequency: number;
  start: number;
  length: number;
}

/** A sound or a piece of music as it is written down. */
export interface Score {
  name: string;
  /** Milliseconds. */
  step: number;
  /** How loud its loudest moment is, 0 to 1. */
  volume: number;
  /** How much a room throws back. */
  echo: number;
  /** Its end runs into its start. */
  loop: boolean;
  steps: number;
  notes: Note[];
}

const letters: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Hertz of "A4", "C#5" or "Bb3"; nothing when it is no tone. */
export function frequencyOf(tone: string): number | undefined {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(tone) ?? [];
  if (!letter) return undefined;
  const key = letters[letter] + (sign === "#" ? 1 : sign === "b" ? -1 : 0) + Number(octave) * 12;
  return 440 * 2 ** ((key - 57) / 12);
}

/** Reads all scores of a file; what is wrong with them joins the errors. */
export function readScores(text: string, file: string, errors: ContentError[]): Score[] {
  const scores: Score[] = [];
  /** How far each voice has come. */
  let voices = new Map<string, number>();
  text.split(/\r?\n/).forEach((raw, index) => {
    const line = raw.replace(/\s*#(?![\d]).*$/, "").trim();
    const wrong = (message: string) => errors.push(new ContentError(message, file, index + 1));
    const score = scores.at(-1);
    const title = /^\[(.+)\]$/.exec(line);
    const setting = /^(step|volume|echo|loop)(?: ([\d.]+))?$/.exec(line);
    const voice = /^(\w+)(?:\*([\d.]+))?: (.+)$/.exec(line);
    if (!line) return;
    if (title) {
      scores.push({ name: title[1], step: 100, volume: 0.8, echo: 0, loop: false, steps: 0, notes: [] });
      voices = new Map();
    } else if (!score) wrong("a score begins with its name in brackets");
    else if (setting?.[1] === "loop") score.loop = true;
    else if (setting) score[setting[1] as "step" | "volume" | "echo"] = Number(setting[2]);
    else if (!voice || !Object.hasOwn(instruments, voice[1])) wrong(`"${line}" is neither a setting nor a voice`);
    else {
      const [, name, volume = "1", tones] = voice;
      const key = `${name}*${volume}`;
      const start = voices.get(key) ?? 0;
      const read = readVoice(tones, start, { instrument: name as InstrumentName, volume: Number(volume) }, wrong);
      score.notes.push(...read.notes);
      score.steps = Math.max(score.steps, read.end);
      voices.set(key, read.end);
    }
  });
  return scores;
}

/** "C4 - . E4+G4": tones, one held longer, a rest, and a chord. Bars are for the eye. */
function readVoice(
  tones: string,
  start: number,
  voice: Pick<Note, "instrument" | "volume">,
  wrong: (message: string) => void,
): { notes: Note[]; end: number } {
  const notes: Note[] = [];
  let [at, latest] = [start, 0];
  for (const token of tones.split(/\s+/)) {
    if (token === "|") continue;
    if (token === "-") for (const note of notes.slice(notes.length - latest)) note.length += 1;
    else if (token === ".") latest = 0;
    else {
      const chord = token.split("+");
      latest = chord.length;
      for (const tone of chord) {
        const frequency = frequencyOf(tone);
        if (frequency === undefined) wrong(`"${tone}" is no tone`);
        else notes.push({ ...voice, frequency, start: at, length: 1 });
      }
    }
    at += 1;
  }
  return { notes, end: at };
}
