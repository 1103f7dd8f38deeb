import { readFile } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { isIP } from "node:net";
import { join } from "node:path";
import { root, type Settings } from "../settings";
import { askLater, Files } from "./Files";
import { coverUrl, writePageSettings } from "./pageSettings";
import { commonHeaders, pagePolicy } from "./policy";
import { BusyError, Studio } from "./Studio";
import type { makeServices, Question } from "./services";
import { Versions } from "./Versions";

const mostBytes = 64 * 1024;

const pages = join(root, "build/web");
const resources = join(root, "build/res");
const packed = join(root, "build/packed");
/** Nobody waits longer for a file because it could be smaller; that is seen to now and then, in milliseconds. */
const betweenImprovements = 60_000;
const versionsName = "resCfg/resCfg";

/** All pages lie side by side. */
const pageName = /^\/\w+\.html$/;
/** Where the settings come from on a page that nobody has put them into. */
const settingsFile = /<script\s+src="[^"]*settings\.js"><\/script>/;

/** What browsers ask for without being told its name. */
const otherNames: Record<string, string> = {
  "/": "/index.html",
  "/sheet": "/sheet.html",
  "/favicon.ico": "/icon/gameicon.png",
};

/** Answers the browser: the page and its settings, the resources, and the platform's services. */
export class Site {
  private readonly _versions = new Versions(join(resources, versionsName), versionsName);
  private readonly _files = new Files([pages, resources], packed, url => this._versions.isLasting(url));
  private readonly _improving = setInterval(() => this.improve(), betweenImprovements).unref();
  private readonly _studio = new Studio();

  /** @param _services come when the world has been opened; the page needn't wait for them. */
  constructor(
    private readonly _settings: Settings,
    private readonly _services: Promise<ReturnType<typeof makeServices>>,
  ) {}

  async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      await this.route(request, response);
    } catch (error) {
      if (error instanceof BusyError) return void response.writeHead(503, { "Retry-After": 1 }).end();
      console.error(`${request.method} ${request.url} failed:`, error);
      if (response.headersSent) response.destroy();
      else response.writeHead(500).end();
    }
  }

  /** Makes the files that were sent until now as small as they get. */
  improve(): Promise<void> {
    return this._files.improve();
  }

  close(): void {
    clearInterval(this._improving);
    this._studio.close();
  }

  /** Sends a page with the settings in it, and says what it may load. */
  private async sendPage(path: string, host: string, response: ServerResponse): Promise<void> {
    const text = await readFile(join(pages, path), "utf8").catch(() => undefined);
    if (text === undefined) return void response.writeHead(404).end();
    const settings = writePageSettings(this._settings, this._versions).replaceAll("</", "<\\/");
    const page = text.replace(settingsFile, () => `<script>${settings}</script>`);
    response.setHeader("Content-Security-Policy", pagePolicy(page, host));
    // there is something to look at while the program comes
    response.setHeader("Link", `<${coverUrl(this._versions)}>; rel=preload; as=image; fetchpriority=high`);
    send(response, "text/html; charset=utf-8", page);
  }

  private async route(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = readUrl(request);
    if (!url) return void response.writeHead(400).end();
    const asked = decodeURIComponent(url.pathname);
    const path = otherNames[asked] ?? asked;
    for (const [name, value] of Object.entries(commonHeaders)) response.setHeader(name, value);
    const reading = request.method === "GET" || request.method === "HEAD";
    if (reading && pageName.test(path)) return this.sendPage(path, url.host, response);
    if (reading && this._versions.isOutdated(request.url!)) return void response.writeHead(410).end();
    if (reading && (await this._files.send(path, request, response))) return;
    const drawn = reading && (await this._studio.draw(path.slice(1)));
    if (drawn && (await this._files.sendFile(drawn, request, response, askLater))) return;
    const service = (await this._services)[`${request.method} ${path}`];
    if (!service) return void response.writeHead(404).end();
    if (!reading && isForeign(request, url)) return void response.writeHead(403).end();
    const question = await ask(url, request, response);
    if (!question) return void response.writeHead(413).end();
    const answer = await service(question);
    if (answer === undefined) response.writeHead(403).end();
    else if (typeof answer === "string") send(response, "text/plain; charset=utf-8", answer);
    else send(response, "application/json", JSON.stringify(answer));
  }
}

function send(response: ServerResponse, type: string, content: string | Uint8Array): void {
  response.writeHead(200, { "Content-Type": type, "Cache-Control": "no-cache" }).end(content);
}

/** Nothing when the address can't be read. */
function readUrl({ headers, url }: IncomingMessage): URL | undefined {
  try {
    const read = new URL(`http://${headers.host ?? "127.0.0.1"}${url}`);
    decodeURIComponent(read.pathname);
    return read;
  } catch {
    return undefined;
  }
}

/** Whether a page of somebody else asks, which may read but not do anything in the player's name. */
const isForeign = ({ headers: { origin } }: IncomingMessage, { host }: URL): boolean =>
  origin !== undefined && !origin.endsWith(`//${host}`);

/** Only this machine reaches the world. A web server here adds for whom it asks; what the browser claims stands before that. */
function clientOf({ headers, socket }: IncomingMessage): string {
  const added = String(headers["x-forwarded-for"]).split(",").at(-1)!.trim();
  return isIP(added) ? added : (socket.remoteAddress ?? "");
}

/** Nothing when the request is too long. */
async function ask(url: URL, request: IncomingMessage, response: ServerResponse): Promise<Question | undefined> {
  const parts: Buffer[] = [];
  let length = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    if ((length += part.length) > mostBytes) return undefined;
    parts.push(part);
  }
  return {
    query: url.searchParams,
    body: Buffer.concat(parts).toString(),
    host: url.hostname,
    port: Number(url.port) || (request.headers.referer?.startsWith("https:") ? 443 : 80),
    client: clientOf(request),
    cookies: request.headers.cookie ?? "",
    setCookie: cookie => void response.appendHeader("Set-Cookie", cookie),
  };
}
