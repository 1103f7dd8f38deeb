import { beforeEach, expect, test, vi } from "vitest";

/** What the browser is told, in order. */
const heard: string[] = [];

class TestAudio {
  static made = 0;
  src = "";
  paused = true;
  constructor() {
    TestAudio.made += 1;
  }
  async play() {
    heard.push(`play ${this.src}`);
    this.paused = false;
  }
  pause() {
    heard.push("pause");
    this.paused = true;
  }
}

class TestContext {
  static made = 0;
  state = "running";
  destination = {};
  constructor() {
    TestContext.made += 1;
  }
  createGain = () => ({ gain: { value: 1 }, connect: () => undefined });
  decodeAudioData = async (data: ArrayBuffer) => ({ length: data.byteLength });
  createBufferSource() {
    const source = {
      onended: () => undefined,
      connect: () => undefined,
      stop: () => source.onended(),
      start: () => sources.push(source),
    };
    return source;
  }
}
const sources: { onended(): void }[] = [];

vi.stubGlobal("Audio", TestAudio);
vi.stubGlobal("AudioContext", TestContext);

let sound: typeof import("./sound")["sound"];
beforeEach(async () => {
  vi.useRealTimers();
  vi.resetModules();
  ({ sound } = await import("./sound"));
  const { loader } = await import("../load/Loader");
  loader.source = { ...loader.source, bytes: async () => new ArrayBuffer(4) };
  heard.length = sources.length = TestAudio.made = TestContext.made = 0;
});

test("one player plays all music, from the first touch on, and pauses stay pauses", () => {
  vi.useFakeTimers();
  sound.playMusic("town.mp3");
  sound.playMusic("boss.mp3");
  vi.runAllTimers();
  sound.playMusic("boss.mp3");
  expect(heard).toEqual(["play town.mp3", "play boss.mp3", "play boss.mp3"]);
  sound.pauseMusic();
  sound.unlock();
  sound.unlock();
  expect(heard.slice(3)).toEqual(["pause", "play boss.mp3", "pause"]);
  sound.stopMusic();
  sound.resumeMusic();
  expect([heard.slice(6), TestAudio.made]).toEqual([["pause"], 1]);
});

test("who only passes a place doesn't hear its music", () => {
  vi.useFakeTimers();
  for (const place of ["hunt.mp3", "town.mp3", "hunt.mp3"]) sound.playMusic(place);
  vi.runAllTimers();
  expect(new Set(heard)).toEqual(new Set(["play hunt.mp3"]));
});

test("effects are heard after the first touch, and each channel ends once", async () => {
  const done = vi.fn();
  sound.play("gold.mp3", done);
  await vi.waitFor(() => expect(done).toHaveBeenCalledOnce());
  expect(TestContext.made).toBe(0);

  sound.unlock();
  const channel = sound.play("gold.mp3", done);
  const other = sound.play("gold.mp3", done);
  await vi.waitFor(() => expect(sources).toHaveLength(2));
  sources[0].onended();
  expect([channel.stopped, other.stopped, done.mock.calls.length]).toEqual([true, false, 2]);
  sound.stop("gold.mp3");
  expect([other.stopped, done.mock.calls.length]).toEqual([true, 2]);
});
