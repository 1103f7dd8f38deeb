import { loader } from "../load/Loader";

/** One effect that is playing. */
export class SoundChannel {
  stopped = false;
  private _source?: AudioBufferSourceNode;

  constructor(
    readonly url: string,
    private readonly _done?: () => void,
  ) {}

  /** @internal */
  begin(source: AudioBufferSourceNode): void {
    this._source = source;
    source.onended = () => this.end();
    source.start(0, silenceBefore(source.buffer!));
  }

  stop(): void {
    if (this.stopped) return;
    this.stopped = true;
    channels.delete(this);
    this._source?.stop();
  }

  /** @internal */
  end(): void {
    if (this.stopped) return;
    this.stopped = true;
    channels.delete(this);
    this._done?.();
  }
}

const channels = new Set<SoundChannel>();

/** Seconds until there is something to hear in an effect: packing puts silence at the front, which would delay a tap's sound. */
const silences = new WeakMap<AudioBuffer, number>();

function silenceBefore(buffer: AudioBuffer): number {
  const known = silences.get(buffer);
  if (known !== undefined) return known;
  const samples = buffer.getChannelData(0);
  const loudest = samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const first = samples.findIndex(value => Math.abs(value) > loudest / 20);
  const silence = Math.max(0, first) / buffer.sampleRate;
  silences.set(buffer, silence);
  return silence;
}

/** Seconds in which music comes and goes. */
const FADE = 0.4;
/** Where a round of music begins, in seconds: past the silence at the front. */
const ROUND_START = 0.1;

/**
 * A piece of music, which keeps its place while it is paused. Its round takes whole seconds; the rest of the file is its
 * beginning once more, so that the round closes without a break wherever a browser lets the file begin.
 */
class Tune {
  private _playing?: { source: AudioBufferSourceNode; fader: GainNode };
  /** How far it is, while it is paused. */
  private _place = 0;
  /** When the tune would have begun had it never been paused. */
  private _begun = 0;

  constructor(
    readonly url: string,
    private readonly _buffer: AudioBuffer,
    private readonly _out: AudioNode,
  ) {}

  play(): void {
    if (this._playing) return;
    const { context } = this._out;
    const source = context.createBufferSource();
    const fader = context.createGain();
    const loopEnd = ROUND_START + Math.floor(this._buffer.duration);
    Object.assign(source, { buffer: this._buffer, loop: true, loopStart: ROUND_START, loopEnd });
    source.connect(fader).connect(this._out);
    fader.gain.value = 0;
    fader.gain.setTargetAtTime(1, context.currentTime, FADE / 5);
    source.start(0, this._place);
    this._begun = context.currentTime - this._place;
    this._playing = { source, fader };
  }

  pause(): void {
    if (!this._playing) return;
    const { source, fader } = this._playing;
    const { currentTime } = this._out.context;
    fader.gain.setTargetAtTime(0, currentTime, FADE / 5);
    source.stop(currentTime + FADE);
    this._place = (currentTime - this._begun) % Math.floor(this._buffer.duration);
    this._playing = undefined;
  }
}

/** What plays goes on for so many milliseconds: somebody who only passes a place doesn't hear its music. */
const PASSING = 500;

/** An effect that a slow line brings so many milliseconds late fits nothing any more. */
const LATE = 1000;

/** Music and effects. A missing file is simply not heard. */
class Sound {
  /** There is none before the first touch: until then browsers stay silent, and making it takes long. */
  private _context?: AudioContext;
  private _effects?: GainNode;
  private _music?: GainNode;
  private _tune?: Tune;
  private _musicUrl = "";
  private _change?: ReturnType<typeof setTimeout>;
  private _musicPlays = false;
  private _musicVolume = 0.9;
  private _soundVolume = 1;
  private _musicMuted = false;
  /** True: new effects end at once, unheard. */
  soundMuted = false;

  // ---- music

  /** The one piece of music; the same one goes on playing. */
  playMusic(url: string): void {
    if (!url) return this.stopMusic();
    if (url === this._musicUrl) return this.resumeMusic();
    const isHeard = this._tune && this._musicPlays;
    this._musicUrl = url;
    this._musicPlays = true;
    clearTimeout(this._change);
    this._change = setTimeout(() => this.startMusic(), isHeard ? PASSING : 0);
  }

  /** New music comes after the pictures; until then, what has played before goes on. */
  private startMusic(): void {
    const url = this._musicUrl;
    if (!this._musicPlays) return;
    if (this._tune?.url === url) this._tune.play();
    else if (loader.find(url)) void this.changeMusic(url);
    else if (this._context) loader.whenQuiet(() => void this.changeMusic(url));
  }

  private async changeMusic(url: string): Promise<void> {
    const isWanted = (): boolean => this._musicPlays && url === this._musicUrl && url !== this._tune?.url;
    const buffer = isWanted() && (await this.fetch(url, 5));
    if (!buffer || !isWanted()) return;
    this._tune?.pause();
    this._tune = new Tune(url, buffer, this._music!);
    this._tune.play();
  }

  pauseMusic(): void {
    this._musicPlays = false;
    this._tune?.pause();
  }

  resumeMusic(): void {
    if (!this._musicUrl) return;
    this._musicPlays = true;
    this.startMusic();
  }

  stopMusic(): void {
    this.pauseMusic();
    this._musicUrl = "";
    this._tune = undefined;
  }

  get musicMuted(): boolean {
    return this._musicMuted;
  }
  set musicMuted(value: boolean) {
    this._musicMuted = value;
    this.setVolumes();
  }

  get musicVolume(): number {
    return this._musicVolume;
  }
  set musicVolume(value: number) {
    this._musicVolume = value;
    this.setVolumes();
  }

  // ---- effects

  get soundVolume(): number {
    return this._soundVolume;
  }
  set soundVolume(value: number) {
    this._soundVolume = value;
    this.setVolumes();
  }

  private setVolumes(): void {
    if (this._effects) this._effects.gain.value = this._soundVolume;
    if (this._music) this._music.gain.value = this._musicMuted ? 0 : this._musicVolume;
  }

  /** Plays an effect once. The channel ends by itself, with `done`, also when there is nothing to hear. */
  play(url: string, done?: () => void): SoundChannel {
    const channel = new SoundChannel(url, done);
    channels.add(channel);
    void this.start(channel);
    return channel;
  }

  private async start(channel: SoundChannel): Promise<void> {
    const asked = performance.now();
    const buffer = this.soundMuted ? undefined : await this.fetch(channel.url);
    if (buffer) loader.keep(channel.url, buffer);
    if (!buffer || channel.stopped || performance.now() - asked > LATE) return channel.end();
    const source = this._context!.createBufferSource();
    source.buffer = buffer;
    source.connect(this._effects!);
    channel.begin(source);
  }

  /** The samples of a file; nothing before the first touch, or when it can't be had. */
  private async fetch(url: string, priority?: number): Promise<AudioBuffer | undefined> {
    if (!this._context) return undefined;
    const data = await loader.get<ArrayBuffer | AudioBuffer>(url, { kind: "sound", priority });
    if (!(data instanceof ArrayBuffer)) return data;
    return this._context.decodeAudioData(data.slice(0)).catch(() => undefined);
  }

  /** Stops the effects of an address, or all of them. */
  stop(url?: string): void {
    for (const channel of [...channels]) if (!url || channel.url === url) channel.stop();
  }

  // ---- the player's touch

  /** Called while the player touches the page, before which browsers stay silent. */
  unlock(): void {
    if (this._context) {
      // a phone call, for one, puts it to sleep; until that is over, it can't be woken
      if (this._context.state !== "running") this._context.resume().catch(() => {});
      return;
    }
    if (typeof AudioContext === "undefined") return;
    this._context = new AudioContext();
    this._effects = this._context.createGain();
    this._music = this._context.createGain();
    // many blows at once are more than a speaker can take
    const limiter = new DynamicsCompressorNode(this._context, { threshold: -8, knee: 6, ratio: 20, release: 0.15 });
    limiter.connect(this._context.destination);
    for (const gain of [this._effects, this._music]) gain.connect(limiter);
    this.setVolumes();
    this.startMusic();
  }
}

export const sound = new Sound();
