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

/** What plays goes on for so many milliseconds: somebody who only passes a place doesn't hear its music. */
const PASSING = 500;

/** Music and effects. A missing file is simply not heard. */
class Sound {
  /** There is none before the first touch: until then browsers stay silent, and making it takes long. */
  private _context?: AudioContext;
  private _effects?: GainNode;
  private _player?: HTMLAudioElement;
  private _musicUrl = "";
  /** The music that the player has. */
  private _loadedUrl = "";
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
    this._musicUrl = url;
    this._musicPlays = true;
    clearTimeout(this._change);
    if (this.player?.paused === false) this._change = setTimeout(() => this.changeMusic(url), PASSING);
    else this.changeMusic(url);
  }

  private changeMusic(url: string): void {
    // until the pictures are there, what has played before goes on
    loader.whenQuiet(() => {
      if (url !== this._musicUrl || !this.player) return;
      if (url !== this._loadedUrl) this.player.src = loader.addressOf(url);
      this._loadedUrl = url;
      if (this._musicPlays) this.startPlayer();
    });
  }

  pauseMusic(): void {
    this._musicPlays = false;
    this._player?.pause();
  }

  resumeMusic(): void {
    if (!this._musicUrl) return;
    this._musicPlays = true;
    this.startPlayer();
  }

  stopMusic(): void {
    this.pauseMusic();
    this._musicUrl = this._loadedUrl = "";
  }

  get musicMuted(): boolean {
    return this._musicMuted;
  }
  set musicMuted(value: boolean) {
    this._musicMuted = value;
    if (this._player) this._player.muted = value;
  }

  get musicVolume(): number {
    return this._musicVolume;
  }
  set musicVolume(value: number) {
    this._musicVolume = value;
    if (this._player) this._player.volume = value;
  }

  /** One element plays all music: phones let only those play that a touch has started. */
  private get player(): HTMLAudioElement | undefined {
    if (this._player || typeof Audio === "undefined") return this._player;
    const { _musicVolume: volume, _musicMuted: muted } = this;
    this._player = Object.assign(new Audio(), { loop: true, volume, muted });
    return this._player;
  }

  private startPlayer(): void {
    // browsers refuse before the first touch; `unlock` tries again then
    this._player?.play().catch(() => undefined);
  }

  // ---- effects

  get soundVolume(): number {
    return this._soundVolume;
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
    const context = this.soundMuted ? undefined : this._context;
    const data = context && (await loader.get<ArrayBuffer | AudioBuffer>(channel.url, { kind: "sound" }));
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

  /** Stops the effects of an address, or all of them. */
  stop(url?: string): void {
    for (const channel of [...channels]) if (!url || channel.url === url) channel.stop();
  }

  // ---- the player's touch

  /** Called while the player touches the page, before which browsers stay silent. */
  unlock(): void {
    if (this._context) {
      // a phone call, for one, puts it to sleep
      if (this._context.state !== "running") void this._context.resume();
      if (this._musicPlays && this._player?.paused) this.startPlayer();
      return;
    }
    if (typeof AudioContext === "undefined") return;
    this._context = new AudioContext();
    this._effects = this._context.createGain();
    this._effects.gain.value = this._soundVolume;
    this._effects.connect(this._context.destination);
    // started once by a touch, the player may play whatever comes later
    if (!this.player?.paused) return;
    this.startPlayer();
    if (!this._musicPlays) this._player?.pause();
  }
}

export const sound = new Sound();
