import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { NetActivator } from "#client/game/acg/netconnection/NetActivator";
import type { NetConnectLeader } from "#client/game/acg/netconnection/NetConnectLeader";
import { makeFrame } from "#client/game/acg/netconnection/wire/frames";
import { makePayload } from "#client/game/acg/netconnection/wire/payloads";
import { Schemas } from "#client/game/acg/netconnection/wire/Schemas";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import { Framework } from "#client/vudra/framework/Framework";
import { FrameworkEnvConfiger } from "#client/vudra/framework/FrameworkEnvConfiger";
import { FrameworkEvent } from "#client/vudra/framework/FrameworkEvent";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { create } from "#engine/create";

const folder = join(import.meta.dirname, "../../build/res/protobuf");

/** All schemas of the game, as the client gets them. */
export function readSchemas(): Schemas {
  return new Schemas(readdirSync(folder).map(file => readFileSync(join(folder, file), "utf8")));
}

/** A WebSocket whose other end is the test. */
export class TestSocket {
  static readonly OPEN = 1;
  /** The one that was made last. */
  static last: TestSocket;

  readyState = 0;
  sent: Uint8Array[] = [];
  onopen?: () => void;
  onmessage?: (event: { data: ArrayBuffer }) => void;
  onclose?: (event: { code: number }) => void;
  onerror?: () => void;

  constructor(readonly url: string) {
    TestSocket.last = this;
  }

  send(bytes: Uint8Array): void {
    this.sent.push(bytes.slice());
  }

  close(): void {
    this.readyState = 3;
  }

  // ---- what the server does

  open(): void {
    this.readyState = TestSocket.OPEN;
    this.onopen?.();
  }

  /** Brings bytes to the client as one message. */
  bring(...frames: Uint8Array[]): void {
    this.onmessage?.({ data: Uint8Array.from(frames.flatMap(frame => [...frame])).buffer });
  }

  end(code: number): void {
    this.readyState = 3;
    this.onclose?.({ code });
  }
}

/** The frame of a command with its message. */
export function frameOf(schemas: Schemas, id: string, path?: string, body: object = {}): Uint8Array {
  const message = path ? schemas.find(path)!.encode(body).finish() : new Uint8Array(0);
  return makeFrame(makePayload(id, message));
}

/** Takes every notice that it is told to listen to. */
class Listener extends Leader {
  readonly notices: TotemNotice[] = [];

  override execute(notice: TotemNotice): void {
    this.notices.push(notice);
  }
}

/** Starts the connection's bundle, and one that listens to these notices. */
export function startConnection(names: string[]) {
  Logger.getMe().level = "OFF";
  globalThis.WebSocket = TestSocket as unknown as typeof WebSocket;
  ResourceStored.pbRoot ??= readSchemas();
  let listener!: Listener;
  registerClass(
    "test.listener.Activator",
    class {
      start(context: BundleContext) {
        listener = context.addBundle(create(Listener, context));
      }
      stop() {}
    },
  );
  registerClass("test.netconnection.Activator", NetActivator);
  const framework = create(Framework);
  const configer = new FrameworkEnvConfiger(
    ({ symbolics }) => {
      framework.symbolics = symbolics;
    },
    () => {},
  );
  const bundles = ["netconnection", "listener"].map(name => ({
    symbolicName: `test.${name}`,
    name,
    totem: name,
    activator: `test.${name}.Activator`,
  }));
  configer.parse({ type: "env", bundles });
  framework.dispatchFrameworkEvent(new FrameworkEvent(FrameworkEvent.START));
  framework.dispatchFrameworkEvent(new FrameworkEvent(FrameworkEvent.BUNDLE_LOADED));
  const { totemManager } = framework;
  for (const name of names) totemManager.registerNotice(name, "listener");
  return {
    net: totemManager.getLeaderByTotem("netconnection") as NetConnectLeader,
    /** Delivers what waits, or only the first of it, and gives all notices since the last time. */
    take(most = Number.POSITIVE_INFINITY): TotemNotice[] {
      for (let i = 0; i < most && totemManager.queueLen; i++) totemManager.nextQueue();
      return listener.notices.splice(0);
    },
  };
}
