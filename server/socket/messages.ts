import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { Schemas } from "#client/game/acg/netconnection/wire/Schemas";

/** The ids of what the server sends, and what belongs to each. */
export type AnswerId = keyof netData.Answers;
export type Answer<Id extends AnswerId> = netData.Body<netData.Answers[Id]>;

/** A message of the schemas with the comment above it, which begins with the command id that carries it. */
const commentedMessage = /((?:^\/\/.*\n)+)message (\w+)/gm;
const toServer = /^\/\/ "([\d.]+)x*"(?: to the server|, both ways)/;
const fromServer = /^\/\/ "([\d.]+)"(?: from the server|, both ways)/;

const nothing = new Uint8Array(0);

/** The messages of one direction, by their command ids. */
class Direction {
  private readonly _names = new Map<string, string>();

  constructor(
    private readonly _schemas: Schemas,
    private readonly _idOf: RegExp,
  ) {}

  /** Learns the ids that a schema's comments name. */
  learn(schema: string): void {
    for (const [, comment, name] of schema.matchAll(commentedMessage)) {
      const id = comment.match(this._idOf)?.[1];
      if (id) this._names.set(id, `netData.${name}`);
    }
  }

  read(id: string, bytes: Uint8Array = nothing): object {
    const type = this.typeOf(id);
    if (!type && bytes.length) console.warn(`no schema says what "${id}" carries`);
    return type?.decode(bytes) ?? {};
  }

  write(id: string, body: object): Uint8Array {
    const type = this.typeOf(id);
    const problem = type ? type.verify(body) : Object.keys(body).length && "no schema says what it carries";
    if (problem) throw new TypeError(`"${id}": ${problem}`);
    return type?.encode(body).finish() ?? nothing;
  }

  private typeOf(id: string) {
    const name = this._names.get(id);
    return name === undefined ? undefined : this._schemas.find(name);
  }
}

/** Reads and writes what command ids carry, as the schemas say. Ids that no schema names carry nothing. */
export class Messages {
  private readonly _schemas = new Schemas();
  readonly requests = new Direction(this._schemas, toServer);
  readonly answers = new Direction(this._schemas, fromServer);

  constructor(folder: string) {
    for (const file of readdirSync(folder)) {
      const schema = readFileSync(join(folder, file), "utf8");
      this._schemas.add(schema);
      this.requests.learn(schema);
      this.answers.learn(schema);
    }
  }
}
