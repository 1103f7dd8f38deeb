import type { AddressInfo } from "node:net";
import { connect, createServer, type Server, type Socket } from "node:net";
import { setTimeout as sleep } from "node:timers/promises";

/** How often the line sends, in milliseconds. */
const beat = 5;
const packet = 1500;
/** What the near end of a connection takes in before it lets the far end wait. */
const buffer = 64 * 1024;
/** When nothing has come for so long, in milliseconds, the page has what it wants. */
const pause = 2000;

/** What a connection has on its way down. */
interface Stream {
  waiting: Buffer[];
  size: number;
  from: Socket;
  to: Socket;
}

/** A slow line to a server on this machine. All its connections share what it carries, and it counts their bytes. */
export class Line {
  /** The bytes that have come down. */
  bytes = 0;
  private readonly _server: Server;
  private _streams: Stream[] = [];
  private _credit = 0;
  private _last = performance.now();
  private readonly _timer = setInterval(() => this.send(), beat);

  /**
   * @param port of the server
   * @param _rate in bytes a second
   * @param _delay there and back, in milliseconds
   */
  private constructor(
    port: number,
    private readonly _rate: number,
    private readonly _delay: number,
  ) {
    this._server = createServer({ noDelay: true }, client => this.join(client, connect({ port, noDelay: true })));
  }

  static async open(port: number, rate: number, delay: number): Promise<Line> {
    const line = new Line(port, rate, delay);
    await new Promise<void>(resolve => line._server.listen(0, "127.0.0.1", resolve));
    return line;
  }

  get address(): string {
    return `http://127.0.0.1:${(this._server.address() as AddressInfo).port}/`;
  }

  /** Resolves when nothing has come down for a while. */
  async rest(): Promise<void> {
    for (let before = -1; before !== this.bytes; await sleep(pause)) before = this.bytes;
  }

  close(): void {
    clearInterval(this._timer);
    this._server.close();
    for (const { from, to } of this._streams) for (const socket of [from, to]) socket.destroy();
    this._streams = [];
  }

  private join(client: Socket, server: Socket): void {
    // greeting each other takes the two ends one way there and back
    const open = performance.now() + this._delay;
    const later = (run: () => void): void =>
      void setTimeout(run, Math.max(0, open - performance.now()) + this._delay / 2);
    client.on("data", data => later(() => server.write(data)));
    client.on("close", () => later(() => server.destroy()));
    const stream: Stream = { waiting: [], size: 0, from: server, to: client };
    this._streams.push(stream);
    server.on("data", data => {
      stream.waiting.push(data);
      stream.size += data.length;
      if (stream.size > buffer) server.pause();
    });
    server.on("close", () => {
      const end = (): void => {
        if (stream.size && this._streams.includes(stream)) setTimeout(end, beat);
        else later(() => this.leave(stream));
      };
      end();
    });
    for (const socket of [client, server]) socket.on("error", () => socket.destroy());
  }

  private leave(stream: Stream): void {
    stream.to.destroy();
    this._streams = this._streams.filter(other => other !== stream);
  }

  /** Sends what the line can carry since the last beat, a packet of each connection in turn. */
  private send(): void {
    const now = performance.now();
    this._credit = Math.min(this._credit + ((now - this._last) * this._rate) / 1000, this._rate / 10);
    this._last = now;
    while (this._credit > 0) {
      const stream = this._streams.find(({ size }) => size > 0);
      if (!stream) return;
      this._streams = [...this._streams.filter(other => other !== stream), stream];
      const part = this.take(stream);
      this._credit -= part.length;
      this.bytes += part.length;
      setTimeout(() => stream.to.write(part), this._delay / 2);
    }
  }

  private take(stream: Stream): Buffer {
    const [first] = stream.waiting;
    const part = first.subarray(0, packet);
    if (part.length === first.length) stream.waiting.shift();
    else stream.waiting[0] = first.subarray(packet);
    stream.size -= part.length;
    if (stream.size <= buffer) stream.from.resume();
    return part;
  }
}
