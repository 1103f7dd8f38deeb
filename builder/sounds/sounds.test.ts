/*
 * Reads short scores from text and plays them, checking the notes, the errors and the samples. The
 * samples are judged by length, loudness and peak, not by exact values, except where two stretches
 * must be the same.
 */
import { expect, test } from "vitest";
import type { ContentError } from "../Step";
import { sampleRate } from "./instruments";
import { play } from "./play";
import { frequencyOf, readScores } from "./score";

test("a score is read voice by voice, and mistakes are told with their line", () => {
  const errors: ContentError[] = [];
  const [first] = readScores(
    "[a.mp3] # a sound\nstep 50\nharp*0.5: C4+E4 - . | G4\nharp*0.5: A4\nbell: . A4",
    "x.score",
    errors,
  );
  expect(errors).toEqual([]);
  // The hold lengthens both tones of the chord, and the bar takes no step. The second harp line
  // has the same volume, so it goes on at step 4, while the bell starts from 0.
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

test("a round of music takes whole seconds; what sounds on at its end is heard at its start, which follows once more", () => {
  // Four steps of 260 ms make 1040, rounded to 1000, so the bell begins at 750 ms and rings past
  // the end.
  const [loop, once] = readScores("[l]\nloop\nstep 260\nbell: . . . A4\n[o]\nstep 100\nbell: . . . A4", "x", []).map(
    play,
  );
  expect(Math.max(...loop.slice(0, 1000))).toBeGreaterThan(0.1);
  expect(loop.length).toBeGreaterThan(sampleRate * 1.2);
  expect(loop.slice(sampleRate)).toEqual(loop.slice(0, loop.length - sampleRate));
  expect(Math.max(...once.slice(0, 1000))).toBe(0);
});

test("sounds of one volume are as loud, whatever makes them, and none is cut off", () => {
  const [low, high, loud] = readScores(
    "[a]\nvolume 0.3\nbell: A3 - -\n[b]\nvolume 0.3\nflute*0.2: A5 - -\n[c]\nvolume 9\ndrum: C2",
    "x",
    [],
  ).map(play);
  const loudness = (samples: Float32Array): number =>
    Math.hypot(...samples.slice(0, sampleRate / 5)) / Math.sqrt(sampleRate / 5);
  // The bounds are wide because levelling counts low tones for less, while this measure takes all
  // alike.
  expect(loudness(low) / loudness(high)).toBeGreaterThan(0.7);
  expect(loudness(low) / loudness(high)).toBeLessThan(2);
  // Volume 9 would ask for far more, but the gain stops where the peak reaches 0.85.
  expect(Math.max(...loud.map(Math.abs))).toBeLessThan(0.9);
});
