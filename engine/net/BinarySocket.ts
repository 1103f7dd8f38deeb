import { EventDispatcher } from "../EventDispatcher";

/**
 * A WebSocket for bytes, one connection at a time. Events: "open", "message" with the bytes, "close" with the browser's
 * close event, "error".
 */
export class BinarySocket extends EventDispatcher {
  private _socket?: WebSocket;

  get connected(): boolean {
    return this._socket?.readyState === WebSocket.OPEN;
  }

  /** Opens a connection in place of the one before, which is not heard of again. */
  connect(url: string): void {
    this.close();
    let socket: WebSocket;
    try {
      socket = new WebSocket(url);
    } catch {
      // an address that the browser refuses
      this.event("error");
      return;
    }
    this._socket = socket;
    socket.binaryType = "arraybuffer";
    const pass = (type: string, data?: unknown): void => {
      if (this._socket === socket) this.event(type, data);
    };
    socket.onopen = () => pass("open");
    socket.onmessage = ({ data }) => {
      if (typeof data !== "string") pass("message", new Uint8Array(data));
    };
    socket.onclose = event => pass("close", event);
    socket.onerror = () => pass("error");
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
