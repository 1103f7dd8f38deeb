import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import { Button } from "#engine/controls/Button";
import { type SoundChannel, sound } from "#engine/host/sound";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { ManagerBase } from "../ManagerBase";
import { EventSoundRes } from "./EventSoundRes";

/** What an instance's row says of its music. */
interface Instance {
  readonly mapActType: number;
  readonly bgm?: string;
}

const HUNT_MUSIC = "BG_login.mp3";
const TOWN_MUSIC = "BG_zhucheng.mp3";
/** The same effect isn't started twice within so many milliseconds. */
const PAUSE = 500;

const isSilent = (name: string): boolean => !name || name === "0";

const musicUrl = (name: string): string => (isSilent(name) ? "" : getFullResUrl("sound", name));

/** The native app shell has its effects in another format. */
const effectUrl = (name: string): string => {
  const url = getFullResUrl("sound", name);
  return globalThis.appShell ? url.replace(".mp3", ".wav") : url;
};

/** Plays all music and effects: it chooses the music, keeps effects from piling up, and is silent when nobody listens. */
export class SoundCtrl extends ManagerBase {
  private _musicOn = true;
  private _effectsOn = true;
  /** Nobody sees the page; what changes meanwhile is heard when he is back. */
  private _isHidden = false;
  /** The music that was started last. */
  private _track = "";
  /** When each effect was started last. */
  private readonly _recent = new Map<string, number>();
  /** The effect beside which no other of its kind may play; a voice, mostly. */
  private _exclusive = "";
  private _storyVoice = "";

  override initManager(): void {
    stage.on("click", this, this.clicked);
    stage.on("mouseup", this, this.wake);
    stage.on("focus", this, this.resumeMusic).on("blur", this, this.fallSilent);
    stage.on("visibility", this, (visible: boolean) => {
      this._isHidden = !visible;
      if (visible) this.resumeMusic();
      else this.fallSilent();
    });
  }

  // ---- music

  /** Plays the named music, else that of an instance, else that of the hunt or the town. */
  checkPlayBGM(instance?: Instance, name = instance?.bgm): void {
    const track = name ?? (SysRef.combatInfoManager?.autoHunting ? HUNT_MUSIC : TOWN_MUSIC);
    if (!this._musicOn || track === this._track) return;
    this._track = track;
    if (!this._isHidden) sound.playMusic(musicUrl(track));
  }

  stopMusic(): void {
    this._track = "";
    sound.stopMusic();
  }

  set enableBGM(on: boolean) {
    if (on === this._musicOn) return;
    this._musicOn = on;
    sound.musicMuted = !on;
    if (!on) sound.pauseMusic();
    else if (this._track) this.resumeMusic();
    else this.checkPlayBGM();
  }

  private resumeMusic(): void {
    if (this._musicOn && this._track && !this._isHidden) sound.playMusic(musicUrl(this._track));
  }

  /** Browsers are silent until the player touches the page; what should play by then begins with the touch. */
  private wake(): void {
    if (this._musicOn) sound.unlock();
  }

  private fallSilent(): void {
    sound.pauseMusic();
    sound.stop();
  }

  // ---- effects

  /** Plays an effect once, if it is to be heard. An exclusive one ends the exclusive one before it. */
  playEffectSound(name: string, exclusive = false): SoundChannel | undefined {
    if (!this._effectsOn || this._isHidden) return undefined;
    if (exclusive && this._exclusive) {
      sound.stop(effectUrl(this._exclusive));
      this._recent.delete(name);
      this._exclusive = "";
    }
    if (isSilent(name)) return undefined;
    if (exclusive) this._exclusive = name;
    const last = this._recent.get(name);
    if (last !== undefined && timer.now - last <= PAUSE) return undefined;
    this._recent.set(name, timer.now);
    return sound.play(effectUrl(name), () => {
      if (exclusive && name === this._exclusive) this._exclusive = "";
    });
  }

  /** Plays a line of a story, which ends when the story goes on. */
  playStoryEffSound(name: string): SoundChannel | undefined {
    this._storyVoice = name;
    return this.playEffectSound(name);
  }

  checkStopLastStorySound(): void {
    if (!isSilent(this._storyVoice)) sound.stop(effectUrl(this._storyVoice));
    this._storyVoice = "";
  }

  set enableSE(on: boolean) {
    if (on === this._effectsOn) return;
    this._effectsOn = on;
    sound.soundMuted = !on;
    if (!on) sound.stop();
  }

  private clicked({ target }: ClickEvent): void {
    if (target instanceof Button) this.playEffectSound(EventSoundRes.UI_BTN_CLICK);
  }
}

provideManager("soundCtrl", SoundCtrl);
