/*
 * Plays music and effects through a small audio context that makes no sound but writes down what
 * starts and stops. The loader gives back a file's address as its bytes, and decoding turns them
 * into the buffer's name, so `heard` can tell which tune came or went. Fake timers drive the
 * delays of the music, and the tests move `currentTime` by hand. `beforeEach` loads the modules
 * anew, so no tune or context is left from the test before.
 */
import { beforeEach, expect, test, vi } from "vitest";

class TestParam {
  value = 1;
  /**
   * Takes the new value at once, so fades need no time here.
   */
  setTargetAtTime(value: number) {
    this.value = value;
  }
}

class TestNode {
  gain = new TestParam();
  constructor(readonly context: TestContext) {}
  /**
   * Gives back its target, as the real one does, because `Tune.play` chains two calls.
   */
  connect = (to: unknown) => to;
}

class TestSource extends TestNode {
  buffer?: { name: string };
  loop = false;
  loopStart = 0;
  loopEnd = 0;
  from = 0;
  onended = () => {};
  start(_when: number, from: number) {
    sources.push(this);
    this.from = from;
    // Only music loops, so effects go to `sources` but not to `heard`.
    if (this.loop) heard.push(`${this.buffer!.name} from ${from.toFixed(2)}`);
  }
  stop() {
    if (this.loop) heard.push(`${this.buffer!.name} ends`);
    else this.onended();
  }
}

/** A second of silence, then a tone. */
const samples = Float32Array.from({ length: 220 }, (_, i) => (i < 100 ? 0 : 0.5));

class TestContext {
  static made = 0;
  state = "running";
  currentTime = 0;
  destination = {};
  constructor() {
    TestContext.made += 1;
    // Lets a test reach the context that `unlock` makes.
    context = this;
  }
  createGain = () => new TestNode(this);
  createBufferSource = () => new TestSource(this);
  async decodeAudioData(data: ArrayBuffer) {
    const name = new TextDecoder().decode(data);
    return { name, duration: 2.2, sampleRate: 100, getChannelData: () => samples };
  }
}
let context: TestContext;
const sources: TestSource[] = [];
/** The music, as it comes and goes. */
const heard: string[] = [];

vi.stubGlobal("AudioContext", TestContext);
vi.stubGlobal("DynamicsCompressorNode", TestNode);

let sound: typeof import("./sound")["sound"];
beforeEach(async () => {
  vi.useFakeTimers();
  vi.resetModules();
  // Both imports come after the reset, so `sound` and this test share one new loader.
  ({ sound } = await import("./sound"));
  const { loader } = await import("../load/Loader");
  loader.source = { ...loader.source, bytes: async url => new TextEncoder().encode(url).buffer };
  // Music needn't wait for a quiet line here.
  loader.whenQuiet = run => run();
  heard.length = sources.length = TestContext.made = 0;
});
/**
 * Longer than the 500 ms for which the old music goes on.
 */
const wait = (ms = 600) => vi.advanceTimersByTimeAsync(ms);

test("music begins with the first touch, goes round without its ends, and keeps its place while it pauses", async () => {
  sound.playMusic("town.mp3");
  await wait();
  expect(TestContext.made).toBe(0);
  sound.unlock();
  await wait();
  expect(heard).toEqual(["town.mp3 from 0.00"]);
  // The file lasts 2.2 seconds; a round takes the 2 whole ones, from 0.1 to 2.1.
  expect(sources[0].loopEnd - sources[0].loopStart).toBe(2);
  context.currentTime = 5.5;
  sound.pauseMusic();
  // A touch while the context runs must not wake paused music.
  sound.unlock();
  await wait();
  expect(heard.splice(0)).toEqual(["town.mp3 from 0.00", "town.mp3 ends"]);
  sound.playMusic("town.mp3");
  // After 5.5 seconds in rounds of 2, the place is 5.5 % 2 = 1.5.
  expect(heard.splice(0)).toEqual(["town.mp3 from 1.50"]);
  sound.stopMusic();
  // `stopMusic` has forgotten the address, so there is nothing to resume.
  sound.resumeMusic();
  await wait();
  expect(heard).toEqual(["town.mp3 ends"]);
});

test("who only passes a place doesn't hear its music, and a pause stays a pause", async () => {
  sound.unlock();
  sound.playMusic("hunt.mp3");
  await wait();
  // The second call replaces the first one's timer, and the hunt's tune, still playing, isn't
  // begun again.
  for (const place of ["town.mp3", "hunt.mp3"]) sound.playMusic(place);
  await wait();
  expect(heard.splice(0)).toEqual(["hunt.mp3 from 0.00"]);
  sound.playMusic("town.mp3");
  sound.pauseMusic();
  // The timer set by `playMusic` runs out during the pause and must start nothing.
  await wait();
  expect(heard.splice(0)).toEqual(["hunt.mp3 ends"]);
  sound.resumeMusic();
  await wait();
  expect(heard).toEqual(["town.mp3 from 0.00"]);
});

test("during a phone call nothing can wake the sound, and no touch fails for that", async () => {
  sound.unlock();
  let asked = 0;
  const resume = async (): Promise<void> => {
    asked++;
    // Were this rejection not caught in `unlock`, it would count as an unhandled error.
    throw new Error("Failed to start the audio device");
  };
  Object.assign(context, { state: "interrupted", resume });
  sound.unlock();
  await wait();
  expect(asked).toBe(1);
});

test("effects are heard after the first touch, and each channel ends once", async () => {
  vi.useRealTimers();
  const done = vi.fn();
  sound.play("gold.mp3", done);
  await vi.waitFor(() => expect(done).toHaveBeenCalledOnce());
  expect(TestContext.made).toBe(0);

  sound.unlock();
  const channel = sound.play("gold.mp3", done);
  const other = sound.play("gold.mp3", done);
  // A hundred silent samples at 100 a second make 1 second to skip.
  await vi.waitFor(() => expect(sources).toHaveLength(2));
  // past the silence
  expect(sources[0].from).toBe(1);
  sources[0].onended();
  expect([channel.stopped, other.stopped, done.mock.calls.length]).toEqual([true, false, 2]);
  sound.stop("gold.mp3");
  // `stop` marks the channel before it stops the source, so the `onended` that follows doesn't
  // call `done` a third time.
  expect([other.stopped, done.mock.calls.length]).toEqual([true, 2]);
});
