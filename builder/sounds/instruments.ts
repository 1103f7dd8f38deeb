/** Samples a second: enough for bells, and small. */
export const sampleRate = 22050;

/** Gives the tone's samples; `held` is how long it is played, in seconds. */
type Instrument = (frequency: number, held: number) => Float32Array;

const turn = Math.PI * 2;

/** The same noise every time. */
function makeNoise(): () => number {
  let state = 0x2545f491;
  return () => {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    return state / 2147483648;
  };
}

function fill(seconds: number, value: (time: number) => number): Float32Array {
  const samples = new Float32Array(Math.ceil(seconds * sampleRate));
  for (let i = 0; i < samples.length; i++) samples[i] = value(i / sampleRate);
  return samples;
}

/** Swells, stays, and fades after the tone is let go. */
const swell = (time: number, attack: number, held: number, release: number): number =>
  Math.min(1, time / attack) * (time < held ? 1 : Math.max(0, 1 - (time - held) / release));

/** A string that is plucked: noise that goes round and loses its edges. */
const harp: Instrument = frequency => {
  const noise = makeNoise();
  // losing its edges takes the noise half a sample
  const length = sampleRate / frequency - 0.5;
  const string = new Float32Array(Math.ceil(length));
  const share = string.length - length;
  let last = 0;
  for (let i = 0; i < string.length; i++) string[i] = last = last * 0.55 + noise() * 0.45;
  // what lies beside the middle would never fade
  const middle = string.reduce((sum, value) => sum + value) / string.length;
  for (let i = 0; i < string.length; i++) string[i] -= middle;
  const loss = 0.5 ** (1 / (frequency * 0.55));
  let [at, before] = [0, 0];
  return fill(2.2, time => {
    const next = (at + 1) % string.length;
    const value = string[at] * (1 - share) + string[next] * share;
    string[at] = ((value + before) / 2) * loss;
    before = value;
    at = next;
    return value * 1.5 * Math.min(1, (2.2 - time) * 5);
  });
};

const bell: Instrument = frequency =>
  fill(1.6, time => {
    const ring = Math.sin(turn * frequency * 2.76 * time) * 1.4 * Math.exp(-time * 9);
    return Math.sin(turn * frequency * time + ring) * Math.exp(-time * 3.4) * Math.min(1, time * 400) * 0.55;
  });

const flute: Instrument = (frequency, held) => {
  const noise = makeNoise();
  let breath = 0;
  return fill(held + 0.25, time => {
    const vibrato = Math.sin(turn * 5 * time) * 0.12 * Math.min(1, time * 1.6);
    const phase = turn * frequency * time + vibrato;
    breath += (noise() - breath) * 0.25;
    const tone = Math.sin(phase) + Math.sin(phase * 2) * 0.18 + Math.sin(phase * 3) * 0.06 + breath * 0.06;
    return tone * swell(time, 0.07, held, 0.25) * 0.4;
  });
};

/** Many soft voices together. */
const strings: Instrument = (frequency, held) =>
  fill(held + 0.9, time => {
    let sum = 0;
    for (const tuning of [0.997, 1, 1.004]) {
      const phase = turn * frequency * tuning * time;
      sum += Math.sin(phase) + Math.sin(phase * 2) * 0.3 + Math.sin(phase * 3) * 0.12;
    }
    return sum * swell(time, 0.5, held, 0.9) * 0.14;
  });

/** A thick string. Small speakers leave out its tone: it is told by the overtones. */
const bass: Instrument = (frequency, held) =>
  fill(held + 0.3, time => {
    let sum = 0;
    for (let tone = 1; tone <= 7; tone++)
      sum += (Math.sin(turn * frequency * tone * time) / tone ** 0.8) * Math.exp(-time * (0.8 + tone * 0.6));
    return sum * swell(time, 0.012, held, 0.3) * 0.45;
  });

/** A tap on a small block. */
const wood: Instrument = frequency =>
  fill(
    0.12,
    time => Math.sin(turn * frequency * time * (1 + 0.25 * Math.exp(-time * 200))) * Math.exp(-time * 55) * 0.8,
  );

const drum: Instrument = frequency => {
  const noise = makeNoise();
  let skin = 0;
  return fill(0.45, time => {
    const phase = turn * (frequency * time + frequency * 0.05 * (1 - Math.exp(-time * 26)));
    skin += (noise() - skin) * 0.3;
    return Math.sin(phase) * Math.exp(-time * 9) * 0.8 + skin * Math.exp(-time * 28) * 0.9;
  });
};

/** Air that is cut; the tone tells how sharply. */
const swish: Instrument = (frequency, held) => {
  const noise = makeNoise();
  let [low, band] = [0, 0];
  return fill(held, time => {
    const share = time / held;
    const center = frequency * (0.6 + 1.2 * Math.sin(Math.PI * share));
    const pull = 2 * Math.sin((Math.PI * Math.min(center, sampleRate / 6)) / sampleRate);
    low += pull * band;
    band += pull * (noise() - low - band * 0.55);
    return band * Math.sin(Math.PI * share) ** 2 * 0.8;
  });
};

/** A dull blow. */
const thump: Instrument = frequency => {
  const noise = makeNoise();
  let soft = 0;
  return fill(0.3, time => {
    soft += (noise() - soft) * 0.3;
    const body = Math.sin(turn * frequency * time * Math.exp(-time * 4));
    const knock = Math.sin(turn * frequency * 4.6 * time) * 0.5;
    return (body * Math.exp(-time * 16) + (soft + knock) * Math.exp(-time * 30)) * 0.9;
  });
};

export const instruments = { harp, bell, flute, strings, bass, wood, drum, swish, thump } satisfies Record<
  string,
  Instrument
>;

export type InstrumentName = keyof typeof instruments;
