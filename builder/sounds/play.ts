import { instruments, sampleRate } from "./instruments";
import type { Score } from "./score";

/** Below this nothing is heard any more. */
const silence = 0.004;
const fadeTime = 0.02;
/** No sample is larger; packing adds a little. */
const highest = 0.85;
/** So much of its beginning follows music once more, in seconds, for players that close the round. */
const seam = 0.3;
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

/** Plays a score: the samples of all its voices together. A round of music takes whole seconds, which players rely on. */
export function play(score: Score): Float32Array {
  const { notes, echo, loop, steps } = score;
  const step = loop ? (Math.round((steps * score.step) / 1000) * 1000) / steps : score.step;
  const tail = echo && !loop ? walls.at(-1)! * 3 * sampleRate : 0;
  const samples = new Float32Array(loop ? Math.round((steps * step * sampleRate) / 1000) : longest(score) + tail);
  for (const { instrument, volume, frequency, start, length } of notes) {
    const tone = instruments[instrument](frequency, (length * step) / 1000);
    const from = Math.round((start * step * sampleRate) / 1000);
    // what sounds on after the end of a loop is heard at its start
    for (let i = 0; i < tone.length; i++) samples[(from + i) % samples.length] += tone[i] * volume;
  }
  const levelled = level(echo ? addEcho(samples, echo, loop) : samples, score.volume);
  return loop ? closeRound(levelled) : cutSilence(levelled);
}

function closeRound(samples: Float32Array): Float32Array {
  const closed = new Float32Array(samples.length + Math.round(seam * sampleRate));
  closed.set(samples);
  closed.set(samples.subarray(0, closed.length - samples.length), samples.length);
  return closed;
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

/** Makes the loudest moment as loud as the volume says to an ear at a phone, where low tones count little. */
function level(samples: Float32Array, volume: number): Float32Array {
  const moment = Math.round(0.2 * sampleRate);
  let [low, sum, loudest, peak] = [0, 0, 0, 0];
  const heard = samples.map(value => {
    low += (value - low) * 0.12;
    return (value - low) ** 2;
  });
  for (const [i, value] of samples.entries()) {
    sum += heard[i] - (heard[i - moment] ?? 0);
    loudest = Math.max(loudest, sum);
    peak = Math.max(peak, Math.abs(value));
  }
  if (!peak) return samples;
  const gain = Math.min((volume * 0.28) / Math.sqrt(loudest / moment), highest / peak);
  return samples.map(value => value * gain);
}

/** Ends a sound where nobody hears it any more. */
function cutSilence(samples: Float32Array): Float32Array {
  const fade = Math.round(fadeTime * sampleRate);
  const end = samples.findLastIndex(value => Math.abs(value) > silence) + 1;
  return samples.slice(0, end).map((value, i) => value * Math.min(1, (end - i) / fade));
}
