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
    source.start();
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

/** Music and effects. A missing file is simply not heard. */
class Sound {
  private _context?: AudioContext;
  private _effects?: GainNode;
  private _music?: HTMLAudioElement;
  private _musicUrl = "";
  private _musicVolume = 0.9;
  private _soundVolume = 1;
  private _musicMuted = false;
  soundMuted = false;

  /** The one piece of music; the same one goes on playing. */
  playMusic(url: string): void {
    if (url === this._musicUrl) return this.resumeMusic();
    this.stopMusic();
    this._musicUrl = url;
    if (typeof Audio === "undefined" || !url) return;
    this._music = new Audio(loader.addressOf(url));
    this._music.loop = true;
    this._music.volume = this._musicVolume;
    this._music.muted = this._musicMuted;
    this.resumeMusic();
  }

  pauseMusic(): void {
    this._music?.pause();
  }

  resumeMusic(): void {
    // browsers refuse sound before the first touch; `unlock` tries again then
    this._music?.play().catch(() => undefined);
  }

  stopMusic(): void {
    this._music?.pause();
    this._music = undefined;
    this._musicUrl = "";
  }

  get musicUrl(): string {
    return this._musicUrl;
  }

  set musicMuted(value: boolean) {
    this._musicMuted = value;
    if (this._music) this._music.muted = value;
  }
  get musicMuted(): boolean {
    return this._musicMuted;
  }

  set musicVolume(value: number) {
    this._musicVolume = value;
    if (this._music) this._music.volume = value;
  }

  set soundVolume(value: number) {
    this._soundVolume = value;
    if (this._effects) this._effects.gain.value = value;
  }

  /** Plays an effect once. The channel ends by itself, with `done`, also when there is nothing to hear. */
  play(url: string, done?: () => void): SoundChannel {
    const channel = new SoundChannel(url, done);
    channels.add(channel);
    void this.start(channel);
    return channel;
  }

  private async start(channel: SoundChannel): Promise<void> {
    const context = this.context();
    const data =
      context && !this.soundMuted && (await loader.get<ArrayBuffer | AudioBuffer>(channel.url, { kind: "sound" }));
    if (!context || !data || channel.stopped) return channel.end();
    try {
      const buffer = data instanceof ArrayBuffer ? await context.decodeAudioData(data.slice(0)) : data;
      loader.keep(channel.url, buffer);
      if (channel.stopped) return;
      const source = context.createBufferSource();
      source.buffer = buffer;
      source.connect(this._effects!);
      channel.begin(source);
    } catch {
      channel.end();
    }
  }

  private context(): AudioContext | undefined {
    if (this._context || typeof AudioContext === "undefined") return this._context;
    this._context = new AudioContext();
    this._effects = this._context.createGain();
    this._effects.gain.value = this._soundVolume;
    this._effects.connect(this._context.destination);
    return this._context;
  }

  /** Stops the effects of an address, or all of them. */
  stop(url?: string): void {
    for (const channel of [...channels]) if (!url || channel.url === url) channel.stop();
  }

  /** Called at the player's first touch, before which browsers stay silent. */
  unlock(): void {
    void this._context?.resume();
    if (this._music?.paused) this.resumeMusic();
  }
}

export const sound = new Sound();
