/** Names of the events of the socket. */
export class SocketEvent {
  /** A payload has come and waits to be taken. */
  static readonly SOCKET_BYTES_UPDATE = "socket_bytes_update";
  static readonly SOCKET_CONNECT = "socket_bytes_connect";
  /** With the browser's close event. */
  static readonly SOCKET_CLOSE = "socket_bytes_close";
  static readonly SOCKET_IO_ERROR = "socket_io_error";
}
