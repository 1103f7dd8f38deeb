/** Names of the connection's notices. */
export class NCNotice {
  /** The tag on every notice that comes from the connection; those that wait are dropped when another takes its place. */
  static readonly KEY = "NetConnectLeader";
  /** A request to the server: the notice's type is the command id. */
  static readonly SEND_SESSION_TO_SERVER = "sendSessionToServer";
  /** Opens a connection: ip, port, btNeedPreLogin. */
  static readonly CLICENT_TRY_CONNECT = "tryConnectServer";
  /** Begins the connection that will be opened next, beside the present one: ip, port. */
  static readonly PREPARE_CONNECTION = "prepareConnection";
  static readonly SOCKET_RE_CONNECT = "socket_re_connect";
}
