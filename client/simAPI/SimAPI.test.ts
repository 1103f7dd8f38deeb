/*
 * Checks the sorting, requests and clock of SimAPI and the query reading of URLVariables. Requests
 * go over real HTTP to a small local server, which notes what it was asked and answers from a
 * fixed table by path. The sorting and query cases need no server; where a page address is read, a
 * stub supplies it.
 */
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from "vitest";
import { SimAPI } from "./SimAPI";
import { URLVariables } from "./URLVariables";

describe("sortOn", () => {
  it("sorts stably, and turns the order round to descend", () => {
    // Each digit of the result is the place a key had in the input, which tells equal keys apart.
    const sorted = (flags: number, ...keys: (string | number)[]) => {
      const list = keys.map((key, place) => ({ key, place }));
      SimAPI.sortOn(list, "key", flags);
      return list.map(({ place }) => place).join("");
    };
    // Ascending order gives the places 0, 2, 1; turned round that is 1, 2, 0, so the two equal
    // keys swap as well.
    expect(sorted(3, 1, 2, 1)).toBe("120");
    expect(sorted(1, 10, 9, 10, 1)).toBe("3102");
    expect(sorted(0, "b", "a", "B", "10", "9")).toBe("34210");
    expect(sorted(1, "10", "9")).toBe("10");
    expect(sorted(3)).toBe("");
  });
});

describe("sendURLRequest", () => {
  const asked: string[] = [];
  const replies: Record<string, [status: number, text: string]> = {
    "/json": [200, '{"ok":1}'],
    "/text": [200, "33"],
    "/broken": [200, "{broken"],
    "/gone": [404, "{}"],
  };
  let server: Server;
  let host = "";

  beforeAll(async () => {
    server = createServer(async (request, response) => {
      let body = "";
      for await (const part of request) body += part;
      asked.push(`${request.method} ${request.url} ${body}`.trim());
      // The query is cut off before the lookup, and a path without an entry answers 500.
      const [status, text] = replies[request.url!.split("?")[0]] ?? [500, ""];
      response.writeHead(status).end(text);
    });
    // Port 0 lets the system pick a free port, which can be read back once the server listens.
    await new Promise<void>(done => server.listen(0, "127.0.0.1", done));
    host = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  });
  afterAll(() => {
    // Connections that fetch keeps open would otherwise hold up the close.
    server.closeAllConnections();
    server.close();
  });

  it("puts the data into the address or the body", async () => {
    asked.length = 0;
    await SimAPI.sendURLRequest(`${host}/text`, { ver: 33, name: "a&b=龙" }, "text");
    await SimAPI.sendURLRequest(`${host}/json`, '{"a":1}', "json", undefined, undefined, "post");
    expect(asked).toEqual(["GET /text?ver=33&name=a%26b%3D%E9%BE%99&", 'POST /json {"a":1}']);
  });

  it("delivers each outcome once, in the type that was asked for", async () => {
    const outcomes: unknown[] = [];
    const ask = (url: string, type?: string) =>
      SimAPI.sendURLRequest(
        url,
        undefined,
        type,
        reply => outcomes.push(reply),
        message => outcomes.push(typeof message, message.length > 0),
      );
    await ask(`${host}/json`);
    await ask(`${host}/json`, "text");
    expect(outcomes.splice(0)).toEqual([{ ok: 1 }, '{"ok":1}']);
    // The 404 carries valid JSON, so its status alone makes it fail; at the second address no
    // connection comes about.
    for (const url of [`${host}/gone`, "http://127.0.0.1:1/"]) {
      await ask(url);
      expect(outcomes.splice(0)).toEqual(["string", true]);
    }
    await ask(`${host}/broken`);
    expect(outcomes).toEqual(["string", true]);
  });
});

describe("URLVariables", () => {
  afterEach(() => vi.unstubAllGlobals());

  it("reads a query as the platforms write it", () => {
    const read = (query: string) => Object.fromEntries(new URLVariables(query));
    expect(read("a=1&b=x%20y&a=2&k=a=b")).toEqual({ a: "2", b: "x y", k: "a" });
    // The three escapes of n give three characters, since nothing is joined as UTF-8; the
    // incomplete %u00, the plus and the last percent sign stay as they are.
    expect(read("n=%E4%B8%AD&u=%u4e2d%u00&p=1+1%")).toEqual({ n: "\u00e4\u00b8\u00ad", u: "中%u00", p: "1+1%" });
    expect(new URLVariables("__proto__=1").get("__proto__")).toBe("1");
  });

  it("finds a parameter of the page", () => {
    for (const [search, value] of Object.entries({ "?a=1&b=%20=3": "%20", "?a=b": "", "": "" })) {
      vi.stubGlobal("location", { search });
      expect(URLVariables.getQueryString("b")).toBe(value);
    }
  });
});

it("combatTimer is one clock, faster than the engine's", () => {
  expect(SimAPI.combatTimer.scale).toBe(1.2);
  expect(SimAPI.combatTimer).toBe(SimAPI.combatTimer);
});
