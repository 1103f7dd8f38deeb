/*
 * Runs the framework with small test leaders in place of real bundles and checks the start order,
 * notices, totems and services. startBundles builds a fresh framework from a table of makers, and
 * the two events it dispatches start the bundles before it returns. The leaders write what they do
 * into the shared array happened, which the tests often empty after starting so that only later
 * events count. Time moves only when pass drives the engine's timer, so a test decides exactly how
 * many frames have gone by.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { environment } from "#client/game/acg/environment";
import { create } from "#engine/create";
import { onReport } from "#engine/report";
import { timer } from "#engine/Timer";
import { registerClass } from "../tools/classes";
import { Logger } from "../tools/log/Logger";
import { Bundle } from "./Bundle";
import { BundleContext } from "./BundleContext";
import { Framework } from "./Framework";
import { FrameworkEnvConfiger } from "./FrameworkEnvConfiger";
import { FrameworkEvent } from "./FrameworkEvent";
import type { IBundleActivator } from "./IBundleActivator";
import { Leader } from "./Leader";
import { ServiceQuest } from "./ServiceQuest";
import { TotemNotice } from "./TotemNotice";
import { WebGameRuntime } from "./WebGameRuntime";

/** What happened, in order. */
let happened: string[] = [];
let errors: unknown[] = [];
/**
 * Not reset between tests: the timer is shared by them all, and its time must keep growing.
 */
let now = 0;
let reportBefore: (error: unknown) => void;

/** Lets so many milliseconds pass, in frames of 16 ms. */
function pass(ms: number): void {
  // Rounds up to whole frames: pass(32) makes two and pass(20) would make two as well.
  for (const end = now + ms; now < end; ) timer.update((now += 16));
}

/**
 * Works only while beforeEach has console.log mocked, and looks just at the first argument of each
 * call.
 */
const logged = (text: string): boolean => vi.mocked(console.log).mock.calls.some(([line]) => line.includes(text));

class TestLeader extends Leader {
  constructor(
    context: BundleContext,
    level: number,
    private readonly _names: string[] = [],
  ) {
    super(context, level);
  }

  override getLeaderNoticeList() {
    return this._names;
  }

  override initializeLeader() {
    happened.push(`start ${this.getSymbolicName()}`);
    // Sent during the leader's own start, which shows whether notices are held back until the
    // others have started too.
    this.send("hello", this.getSymbolicName());
  }

  override execute(notice: TotemNotice) {
    happened.push(`${this.getName()}: ${notice.getName()} ${notice.getBody()}`);
  }
}

/** Makes a class that activates a bundle in the given way. */
function activator(start: (context: BundleContext) => Bundle): new () => IBundleActivator {
  return class {
    start(context: BundleContext) {
      context.addBundle(start(context));
    }
    stop() {}
  };
}

let environments = 0;

/** Starts a framework with bundles of its own; each is named by its totem, with a letter for the second of a totem. */
function startBundles(makers: Record<string, (context: BundleContext) => Bundle>): Framework {
  // Registered classes outlive a single test, so a new prefix keeps the activators of one
  // framework from meeting those of another.
  const prefix = `test${environments++}`;
  const framework = create(Framework);
  const configer = new FrameworkEnvConfiger(
    ({ symbolics }) => {
      framework.symbolics = symbolics;
    },
    () => {},
  );
  const bundles = Object.entries(makers).map(([name, make]) => {
    registerClass(`${prefix}.${name}.Activator`, activator(make));
    const symbolicName = `${prefix}.${name}`;
    // The part before the hyphen is the totem: a, a-high and a-equal all belong to totem a, while
    // their names stay different.
    return { symbolicName, name, totem: name.split("-")[0], activator: `${symbolicName}.Activator` };
  });
  configer.parse({ type: "env", bundles });
  framework.dispatchFrameworkEvent(new FrameworkEvent(FrameworkEvent.START));
  // Must follow START, which counts the requirements; this event installs the activators and
  // starts the bundles.
  framework.dispatchFrameworkEvent(new FrameworkEvent(FrameworkEvent.BUNDLE_LOADED));
  return framework;
}

beforeEach(() => {
  happened = [];
  errors = [];
  // Several tests look for debug lines, which a higher level would leave out.
  Logger.getMe().level = "ALL";
  for (const output of ["log", "warn", "error"] as const) vi.spyOn(console, output).mockImplementation(() => {});
  // Collects errors that the program reports instead of throwing; the former receiver is kept so
  // that afterEach can put it back.
  reportBefore = onReport(error => errors.push(error));
});

afterEach(() => {
  vi.restoreAllMocks();
  onReport(reportBefore);
});

describe("the program's environment", () => {
  it("starts its ten bundles in the order of their requirements, and delivers notices only then", () => {
    // Registers a test leader under each activator name that the environment gives, before the
    // framework starts and looks those names up.
    for (const [name, Class] of Object.entries(environment.activators)) {
      const listens = { "game.acg.bootstrap": ["hello"], "game.acg.netconnection": ["hello"] }[name];
      registerClass(
        `${name}.${Class}`,
        activator(context => create(TestLeader, context, 0, listens ?? [])),
      );
    }
    globalThis.gameArgs = { log: "ALL", debug: "true", urlVal: "?sign=verysecret" };
    const framework = Framework.getInstance(WebGameRuntime);
    framework.start(new BundleContext());
    const order = [
      "game.acg.netconnection",
      "game.acg.login",
      "game.display.master",
      "game.resource.loader",
      "game.acg.bootstrap",
      "game.acg.avatar",
      "game.acg.map",
      "game.acg.render",
      "game.acg.logic",
      "game.acg.demo",
    ];
    expect(happened).toEqual(order.map(name => `start ${name}`));
    // The order differs from the start order because a bundle enters its totem only after those
    // that waited for it have started. So login stands before netconnection, and demo, started
    // last, stands before resource, whose start set off that chain.
    expect([...framework.totemManager.leaders.keys()]).toEqual(
      "login netconnection display demo logic Render map avatar boot resource".split(" "),
    );
    expect(framework.bundleManager.bundlesLevel.map(({ level }) => level)).toEqual([5, 5, 5, 4, 3, 3, 2, 1, 1, 0]);

    happened = [];
    pass(32);
    // The bootstrap bundle starts fifth and still hears the hello of the first, since delivery
    // waits until the starting is over. Each notice reaches both listeners before the next one is
    // taken.
    expect(happened.slice(0, 4)).toEqual([
      "game.acg.netconnection: hello game.acg.netconnection",
      "ACG_Bootstrap: hello game.acg.netconnection",
      "game.acg.netconnection: hello game.acg.login",
      "ACG_Bootstrap: hello game.acg.login",
    ]);
    // Ten bundles each sent one hello, and two of them listen: 10 × 2 = 20.
    expect(happened).toHaveLength(20);
    expect(errors).toEqual([]);

    expect(Framework.getInstance()).toBe(framework);
    expect([framework.isDebug, framework.cmdDebug, framework.serverType]).toEqual([true, false, "cpp"]);
    framework.printProperties();
    // The name of the property must appear in the printed list, but the signature within its value
    // must not.
    expect([logged("system.urlVal"), logged("verysecret")]).toEqual([true, false]);
  });

  it("refuses a wrong environment and the second bundle of a name", () => {
    const failed = vi.fn();
    const parsed = vi.fn();
    const configer = new FrameworkEnvConfiger(parsed, failed);
    configer.parse({ type: "other", first: "a", bundles: [] });
    expect(parsed).not.toHaveBeenCalled();
    const [first, second] = ["x", "y"].map(totem => ({ symbolicName: "a", totem }));
    configer.parse({ type: "env", bundles: [first, second] });
    // The first entry of a name is kept, and the second is reported.
    expect(configer.symbolics.get("a")?.totem).toBe("x");
    // Compares the error code and only the first seven characters, so details that follow in the
    // message do not matter.
    expect(failed.mock.calls.map(([code, text]) => [code, text.slice(0, 7)])).toEqual([
      [11911, "错误的配置文件"],
      [11911, "模块代号重复！"],
    ]);
  });
});

describe("notices", () => {
  it("of level 0 run at once, others in their turn, and an error keeps nobody from hearing", () => {
    class Broken extends TestLeader {
      override execute(notice: TotemNotice) {
        super.execute(notice);
        throw new Error("broken");
      }
    }
    const framework = startBundles({
      a: context => create(Broken, context, 0, ["x"]),
      b: context => create(TestLeader, context, 0, ["x"]),
    });
    happened = [];
    const a = framework.totemManager.leaders.get("a")!;
    a.send("x", 1);
    // The last argument is the level. With 0 this notice overtakes the one sent just before it,
    // and a notice nobody listens to changes nothing.
    a.send("x", 2, undefined, 0);
    a.send("unknown");
    expect(happened).toEqual(["a: x 2", "b: x 2"]);
    pass(16);
    expect(happened.slice(2)).toEqual(["a: x 1", "b: x 1"]);
    // The broken leader throws once for each of the two notices; both errors are reported, and b
    // still hears both.
    expect(errors).toHaveLength(2);
  });

  it("take about a frame's time each frame", () => {
    let time = 0;
    // The clock moves only when Slow handles a notice, by as many milliseconds as the body says,
    // so the cost of each notice is exact.
    vi.spyOn(performance, "now").mockImplementation(() => time);
    const made: number[] = [];
    class Slow extends TestLeader {
      override execute(notice: TotemNotice) {
        time += notice.getBody<number>();
        made.push(1);
      }
    }
    const framework = startBundles({ a: context => create(Slow, context, 0, ["x"]) });
    const a = framework.totemManager.leaders.get("a")!;
    const perFrame = () => {
      made.length = 0;
      pass(16);
      return made.length;
    };
    for (let i = 0; i < 10; i++) a.send("x", 5);
    // At 5 ms each, three notices use 15 ms and a fourth may still begin; after it 20 ms are used
    // and the frame ends. Ten notices therefore take 4, 4 and 2, and the fourth frame finds
    // nothing.
    expect([perFrame(), perFrame(), perFrame(), perFrame()]).toEqual([4, 4, 2, 0]);
    for (const cost of [40, 1, 1]) a.send("x", cost);
    // A notice that costs 40 ms is not cut short but ends its frame alone; the two cheap ones
    // share the next.
    expect([perFrame(), perFrame()]).toEqual([1, 2]);
  });

  it("wait while the framework sleeps, and so do updates", () => {
    // Only setTimeout is faked, which is what wakes the framework from its sleep; frames still
    // come from pass.
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    const update = vi.fn();
    class Updated extends TestLeader {
      override update = update;
    }
    const framework = startBundles({ a: context => create(Updated, context, 0, ["x", "y"]) });
    const a = framework.totemManager.leaders.get("a")!;
    a.send("x");
    framework.sleep(500);
    happened = [];
    update.mockClear();
    // Twenty frames go by, yet neither the waiting notice nor an update may run.
    pass(320);
    expect([happened.length, update.mock.calls.length]).toEqual([0, 0]);
    vi.advanceTimersByTime(500);
    vi.useRealTimers();
    pass(3200);
    // The notice sent before the sleep was kept, and it is delivered once in all the 200 frames;
    // its body was never given.
    expect(happened).toEqual(["a: x undefined"]);
    // Updates come about every 30 ms, so some 107 are expected. A precision of -1 allows a
    // difference of less than 5, that is 102 to 111.
    expect(update.mock.calls.length).toBeCloseTo(3200 / 30, -1);
  });

  it("are refused from a bundle that is not active", () => {
    const framework = startBundles({ a: context => create(TestLeader, context, 0, ["x"]) });
    const context = new BundleContext(undefined, "nobody");
    context.framework = framework;
    happened = [];
    // Level 0 would run at once, so an empty list afterwards shows a refusal and not a delay.
    context.sendNotice(new TotemNotice("x", 1, undefined, undefined, 0));
    expect(logged("不能使用方法[sendNotice]模块未注册或已停止！")).toBe(true);
    const a = framework.totemManager.leaders.get("a")!;
    // A dead leader is refused by its own send, with a message that differs from that of the
    // context.
    a.die();
    a.send("x", 1, undefined, 0);
    expect(happened).toEqual([]);
    expect(logged("不能使用方法[send]模块已停止！")).toBe(true);
  });
});

describe("a totem", () => {
  it("is led by the highest of its leaders, the first among equals, and by the next when that one dies", () => {
    const framework = startBundles({
      a: context => create(TestLeader, context, 1, ["x"]),
      "a-high": context => create(TestLeader, context, 5, ["x"]),
      "a-equal": context => create(TestLeader, context, 5, ["x", "y"]),
    });
    const { totemManager } = framework;
    const led = () => totemManager.leaders.get("a")?.getName();
    const order = [led()];
    for (let i = 0; i < 3; i++) {
      // Each round kills the present leader and has the totem choose again: level 5 first, then
      // the other level 5 that started later, then level 1, then nobody.
      totemManager.leaders.get("a")!.die();
      totemManager.updateLeaders();
      order.push(led());
    }
    expect(order).toEqual(["a-high", "a-equal", "a", undefined]);
    happened = [];
    // With all three dead the notice finds no receiver, although each of them had listened for x.
    totemManager.sendTotemNotice(new TotemNotice("x", 0, "", "", 0));
    expect(happened).toEqual([]);
  });

  it("serves its other bundles through its leader", () => {
    class Follower extends Bundle {
      override getNoticeList() {
        return ["x"];
      }
      override run(notice: TotemNotice) {
        happened.push(`${this.getName()} follows ${notice.getName()}`);
      }
    }
    class Plain extends Leader {}
    // One follower starts before the leader and one after it, so the test shows that both ways of
    // joining a totem work.
    const framework = startBundles({
      "a-early": context => new Follower(context),
      a: context => create(Plain, context),
      "a-late": context => new Follower(context),
    });
    framework.totemManager.sendTotemNotice(new TotemNotice("x", 0, "", "", 0));
    expect(happened).toEqual(["a-early follows x", "a-late follows x"]);
  });
});

describe("services", () => {
  it("answer on a later pass, once, with the leader as owner", () => {
    class Adder extends Leader {
      private _bonus = 100;
      override getLeaderSerivceList() {
        // The method is handed over unbound; it can read the bonus only if it is called with the
        // leader as this.
        return [{ alias: "add", service: this.add }];
      }
      private add(quest: ServiceQuest) {
        const [a, b] = quest.getArgs() as number[];
        happened.push("asked");
        this.context.result(quest, a + b + this._bonus);
        // A second result for the same quest must not bring a second answer.
        this.context.result(quest, 0);
      }
    }
    const framework = startBundles({
      a: context => create(Adder, context),
      b: context => create(TestLeader, context, 0),
    });
    const { context } = framework.totemManager.leaders.get("b")!;
    pass(16);
    happened = [];
    const answered = (value: number) => happened.push(`answer ${value}`);
    const call = () => context.call(new ServiceQuest("add", answered, context, [1, 2]));
    call();
    // An equal quest made before the first has run: together they lead to one call of the service
    // and one answer.
    call();
    // Moves the queue on by hand, without a frame. The service has run by then, but its answer
    // must still be waiting.
    framework.bundleManager.nextQueue();
    expect(happened).toEqual(["asked"]);
    pass(32);
    // 1 + 2 from the arguments plus the bonus of 100 gives 103.
    expect(happened).toEqual(["asked", "answer 103"]);
    // A name that nobody registered is reported on console.error when its turn comes.
    context.call(new ServiceQuest("unknown", answered, context));
    pass(32);
    expect(vi.mocked(console.error).mock.calls[0][0]).toContain("调用的函数未注册！");
  });
});
