/*
 * Sends the server the requests whose ids stand quoted in the client's sources, with bodies made
 * up from the protobuf schemas, and expects nothing to be written to console.error. One player on
 * one server takes them all in turn, so what earlier requests changed is still there for later
 * ones. The test runs twice, the second time after a guild was founded.
 */
import { readFileSync } from "node:fs";
import { Enum, type Field, type Type } from "protobufjs";
import { expect, test, vi } from "vitest";
import { listFiles } from "#builder/files";
import { readSchemas } from "#builder/schemas/step";
import { requests } from "#messages/commands";
import { WealthType } from "#server/feature";
import { allFeatures, filesOf } from "#test/kit/all";
import { ask, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";

startScreens();
const server = joinWorld(...(await allFeatures()));
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 150);
  player.wallet.set(WealthType.YB, 2_000_000);
});

const { messages, enums } = readSchemas(listFiles("content/protobuf").filter(file => file.endsWith(".proto")));
const named = new Set(
  filesOf("client").flatMap(file => readFileSync(file, "utf8").match(/(?<=")\d+\.\d+x*(?=")/g) ?? []),
);

/** What a field can say when its comment names an enumeration: which kind is meant, or what is to be done. */
function kindsOf(type: Type, { comment }: Field): number[] {
  // A comment that begins with "a Foo" or "an Foo" names the enumeration Foo; one nested in the
  // message is found before a global one of the same name.
  const name = comment?.match(/^an? (\w+)/)?.[1];
  const kinds = [...type.nestedArray, ...enums].find(part => part.name === name);
  if (!(kinds instanceof Enum)) return [];
  return Object.entries(kinds.values).flatMap(([name, value]) => (/NONE$/i.test(name) ? [] : value));
}

/** A request of each kind that speaks of one thing. */
function bodiesFor(type: Type, thing: number): object[] {
  const values: { readonly [type: string]: unknown } = { string: "晚霞", bytes: "晚霞", bool: true };
  const fields = type.fieldsArray.filter(({ repeated, resolvedType }) => !repeated && !resolvedType);
  const body = Object.fromEntries(fields.map(({ name, type }) => [name, values[type] ?? thing]));
  const kind = fields.find(field => kindsOf(type, field).length);
  // With kinds 1 and 2 and thing 7 this gives two bodies, whose other numbers are 7; without a
  // kind, an empty body and a full one.
  return kind ? kindsOf(type, kind).map(value => ({ ...body, [kind.name]: value })) : [{}, body];
}

test.each([false, true])(
  "each request that the client names is answered as its schema says, in a guild: %s",
  inGuild => {
    if (inGuild) ask("6.2", { szClanName: "长风阁", szNotice: "来吧", levLimit: 1 });
    const failed = vi.spyOn(console, "error");
    // some names have no sender any more
    vi.spyOn(console, "warn").mockReturnValue();
    const { heroes, bag } = server.player;
    const things = [heroes.all[0].cardonlyid, bag.all[0].i64ItemID];
    const ids = Object.keys(requests).filter(id => named.has(id));
    for (const id of ids) {
      const type = messages.find(({ name }) => name === requests[id]);
      if (!type) ask(id);
      else for (const thing of things) for (const body of bodiesFor(type, thing)) ask(id, body as never);
    }
    // Without this, a pattern that finds no ids would let the test pass with nothing asked.
    expect(ids.length).toBeGreaterThan(300);
    expect(failed.mock.calls).toEqual([]);
  },
);
