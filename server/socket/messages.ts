import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { plainId } from "#client/game/acg/netconnection/wire/payloads";
import { Schemas } from "#client/game/acg/netconnection/wire/Schemas";
import { answers, requests } from "#messages/commands";

/** The ids of what the server sends, and what belongs to each. */
export type AnswerId = keyof netData.Answers;
export type Answer<Id extends AnswerId> = netData.Body<netData.Answers[Id]>;

const nothing = new Uint8Array(0);

/** The messages of one direction, by their command ids. */
class Direction {
  private readonly _names = new Map<string, string>();

  constructor(
    private readonly _schemas: Schemas,
    names: Readonly<Record<string, string>>,
  ) {
    for (const [id, name] of Object.entries(names)) if (name) this._names.set(plainId(id), `netData.${name}`);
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
  private readonly _schemas: Schemas;
  readonly requests: Direction;
  readonly answers: Direction;

  constructor(folder: string) {
    this._schemas = new Schemas(readdirSync(folder).map(file => readFileSync(join(folder, file), "utf8")));
    this.requests = new Direction(this._schemas, requests);
    this.answers = new Direction(this._schemas, answers);
  }
}
