import { EventDispatcher } from "../EventDispatcher";

/** A prepared connection is given up when nobody has used it for so long, in milliseconds: it could die without a word. */
const freshness = 20_000;

/**
 * A WebSocket for bytes, one connection at a time. Events: "open", "message" with the bytes, "close" with the browser's
 * close event, "error".
 */
export class BinarySocket extends EventDispatcher {
  private _socket?: WebSocket;
  /** A connection that nobody has asked for yet. */
  private _next?: { url: string; socket: WebSocket; early: MessageEvent[] };

  get connected(): boolean {
    return this._socket?.readyState === WebSocket.OPEN;
  }

  /** Begins the connection to which `connect` will go over, beside the present one. */
  prepare(url: string): void {
    this._next?.socket.close();
    const socket = open(url);
    if (!socket) return;
    // nobody has asked for it yet, so nobody need know
    socket.onerror = () => {};
    // what the server says at once is heard by who goes over to it
    const early: MessageEvent[] = [];
    socket.onmessage = message => early.push(message);
    this._next = { url, socket, early };
    setTimeout(() => {
      if (this._next?.socket !== socket) return;
      this._next = undefined;
      socket.close();
    }, freshness);
  }

  /** Opens a connection in place of the one before, which is not heard of again. */
  connect(url: string): void {
    this.close();
    const next = this._next;
    this._next = undefined;
    const isReady = next?.url === url && next.socket.readyState <= WebSocket.OPEN;
    if (!isReady) next?.socket.close();
    const socket = isReady ? next.socket : open(url);
    if (!socket) return void this.event("error");
    this._socket = socket;
    const pass = (type: string, data?: unknown): void => {
      if (this._socket === socket) this.event(type, data);
    };
    socket.onopen = () => pass("open");
    socket.onmessage = ({ data }) => {
      if (typeof data !== "string") pass("message", new Uint8Array(data));
    };
    socket.onclose = event => pass("close", event);
    socket.onerror = () => pass("error");
    const early = isReady ? next.early : [];
    if (this.connected)
      queueMicrotask(() => {
        pass("open");
        for (const message of early) socket.onmessage?.(message);
      });
  }

  /** Sends the bytes as one message; without a connection they are lost. */
  send(bytes: Uint8Array<ArrayBuffer>): void {
    if (this.connected) this._socket!.send(bytes);
  }

  /** Ends the connection without any further event. */
  close(): void {
    const socket = this._socket;
    this._socket = undefined;
    socket?.close();
  }
}

/** Nothing when the browser refuses the address. */
function open(url: string): WebSocket | undefined {
  try {
    const socket = new WebSocket(url);
    socket.binaryType = "arraybuffer";
    return socket;
  } catch {
    return undefined;
  }
}
