import { ByteArray } from "#client/simAPI/ByteArray";
import { Logger } from "#client/vudra/tools/log/Logger";
import { SocketEvent } from "../../../events/SocketEvent";
import { FrameReader, makeFrame } from "../../../wire/frames";
import { BaseSocket } from "./BaseSocket";

/** A connection that carries payloads, each in a frame. */
export class BytesSocket extends BaseSocket {
  /** Payloads that have come and were not taken yet, the oldest first. */
  private _decodeBytes: Uint8Array[] = [];
  /** Frames that go out with the next message. */
  private _outputBa = new ByteArray();
  private _frames = new FrameReader(
    payload => this.receive(payload),
    problem => Logger.getMe().error(problem),
  );

  /** The oldest payload that has come, or null. */
  getByte(): Uint8Array | null {
    return this._decodeBytes.shift() ?? null;
  }

  getByteLength(): number {
    return this._decodeBytes.length;
  }

  override reset(): void {
    super.reset();
    this._decodeBytes = [];
    this._outputBa = new ByteArray();
    this._frames.reset();
  }

  protected override addPayload(payload: Uint8Array): void {
    this._outputBa.writeArrayBuffer(makeFrame(payload));
  }

  override send(): void {
    this._socket.send(this._outputBa._byteView_);
    // the socket may still read the old one
    this._outputBa = new ByteArray();
  }

  protected override resolveSocketData(message: Uint8Array): void {
    this._frames.read(message);
  }

  private receive(payload: Uint8Array): void {
    // the payload before it may have ended the connection
    if (!this.connected) return;
    this._decodeBytes.push(payload);
    this.event(SocketEvent.SOCKET_BYTES_UPDATE);
  }
}
