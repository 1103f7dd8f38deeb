import { instruments, sampleRate } from "./instruments";
import type { Score } from "./score";

/** Below this nothing is heard any more. */
const silence = 0.004;
const fadeTime = 0.02;
/** Walls at different distances: seconds until they answer. */
const walls = [0.113, 0.171, 0.229, 0.307];

function longest({ notes, step }: Score): number {
  let end = 0;
  for (const { instrument, frequency, length, start } of notes) {
    const tone = instruments[instrument](frequency, (length * step) / 1000);
    end = Math.max(end, Math.round((start * step * sampleRate) / 1000) + tone.length);
  }
  return end;
}

/** Plays a score: the samples of all its voices together. */
export function play(score: Score): Float32Array {
  const { notes, step, echo, loop, steps } = score;
  const tail = echo && !loop ? walls.at(-1)! * 3 * sampleRate : 0;
  const samples = new Float32Array(loop ? Math.round((steps * step * sampleRate) / 1000) : longest(score) + tail);
  for (const { instrument, volume, frequency, start, length } of notes) {
    const tone = instruments[instrument](frequency, (length * step) / 1000);
    const from = Math.round((start * step * sampleRate) / 1000);
    // what sounds on after the end of a loop is heard at its start
    for (let i = 0; i < tone.length; i++) samples[(from + i) % samples.length] += tone[i] * volume;
  }
  const levelled = level(echo ? addEcho(samples, echo, loop) : samples, score.volume);
  return loop ? levelled : cutSilence(levelled);
}

/** Lets each wall answer a few times, ever softer and duller. */
function addEcho(dry: Float32Array, strength: number, loop: boolean): Float32Array {
  const wet = dry.slice();
  for (const wall of walls)
    for (let answer = 1; answer <= 4; answer++) {
      const delay = Math.round(wall * answer * sampleRate);
      const gain = strength * 0.6 ** answer;
      let dull = 0;
      for (let i = loop ? 0 : delay; i < wet.length; i++) {
        dull += (dry[(i - delay + dry.length) % dry.length] - dull) * 0.45;
        wet[i] += dull * gain;
      }
    }
  return wet;
}

function level(samples: Float32Array, peak: number): Float32Array {
  let loudest = 0;
  for (const value of samples) loudest = Math.max(loudest, Math.abs(value));
  return loudest ? samples.map(value => (value / loudest) * peak) : samples;
}

/** Ends a sound where nobody hears it any more. */
function cutSilence(samples: Float32Array): Float32Array {
  const fade = Math.round(fadeTime * sampleRate);
  const end = samples.findLastIndex(value => Math.abs(value) > silence) + 1;
  return samples.slice(0, end).map((value, i) => value * Math.min(1, (end - i) / fade));
}

/** The samples as a WAV file: mono, 16 bits. */
export function encodeWav(samples: Float32Array): Buffer {
  const size = samples.length * 2;
  const file = Buffer.alloc(44 + size);
  file.write("RIFF", 0);
  file.writeUInt32LE(36 + size, 4);
  file.write("WAVEfmt ", 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(sampleRate, 24);
  file.writeUInt32LE(sampleRate * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write("data", 36);
  file.writeUInt32LE(size, 40);
  for (const [i, value] of samples.entries())
    file.writeInt16LE(Math.round(Math.max(-1, Math.min(1, value)) * 32767), 44 + i * 2);
  return file;
}
