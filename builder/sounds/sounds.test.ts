import { expect, test } from "vitest";
import type { ContentError } from "../Step";
import { sampleRate } from "./instruments";
import { encodeWav, play } from "./play";
import { frequencyOf, readScores } from "./score";

test("a score is read voice by voice, and mistakes are told with their line", () => {
  const errors: ContentError[] = [];
  const [first] = readScores(
    "[a.mp3] # a sound\nstep 50\nharp*0.5: C4+E4 - . | G4\nharp*0.5: A4\nbell: . A4",
    "x.score",
    errors,
  );
  expect(errors).toEqual([]);
  expect(first.notes.map(({ instrument, start, length }) => [instrument, start, length])).toEqual([
    ["harp", 0, 2],
    ["harp", 0, 2],
    ["harp", 3, 1],
    ["harp", 4, 1],
    ["bell", 1, 1],
  ]);
  expect([first.steps, frequencyOf("A4"), frequencyOf("A#3")?.toFixed(1), frequencyOf("H4")]).toEqual([
    5,
    440,
    "233.1",
    undefined,
  ]);
  readScores("harp: C4\n[b]\nharp: C4 X9\ntuba: C4", "x.score", errors);
  expect(errors.map(({ message }) => message)).toEqual([
    "x.score:1: a score begins with its name in brackets",
    'x.score:3: "X9" is no tone',
    'x.score:4: "tuba: C4" is neither a setting nor a voice',
  ]);
});

test("music is as long as its steps, and what sounds on at its end is heard at its start", () => {
  const [loop, once] = readScores(
    "[l]\nloop\nstep 100\nbell: . . . A4\n[o]\nvolume 0.5\nstep 100\nbell: . . . A4",
    "x",
    [],
  ).map(play);
  expect(loop.length).toBe(Math.round(0.4 * sampleRate));
  expect(Math.max(...loop.slice(0, 1000))).toBeGreaterThan(0.1);
  expect(Math.max(...once.slice(0, 1000))).toBe(0);
  expect(Math.max(...once.map(Math.abs))).toBeCloseTo(0.5, 3);
  expect(encodeWav(once).length).toBe(44 + once.length * 2);
});
