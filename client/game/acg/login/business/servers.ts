/** A game server as the platform lists it. */
export interface ServerRecord {
  id: number;
  /** Often empty; `nameOfServer` always gives one. */
  name: string;
  /** The system whose players it takes: 1 Android, 2 iOS. */
  mpf: number;
  /** Bits of `SrvItem`: recommended, busy, in maintenance, closed. */
  state: number;
  /** The host of the login server and of the game server. */
  server: string;
  loginPort: number;
  gamePort2: number;
  /** Stands before the id where both are shown. */
  pf: string;
}

/** A page of the server list. */
export interface ServerList {
  data: ServerRecord[];
  /** Servers a page. */
  pagenum: number;
  /** Servers on all pages. */
  total: number;
}

type Raw = { [key: string]: unknown };

const numberOf = (value: unknown): number => Number.parseInt(String(value), 10) || 0;
const textOf = (value: unknown): string => (value === undefined || value === null ? "" : String(value));

/** Reads a reply of the platform, which writes its numbers as texts or not, as it likes. Throws when it is no list. */
export function readServerList(reply: unknown): ServerList {
  const { data, pagenum, total } = reply as Raw;
  if (!Array.isArray(data)) throw new TypeError("the reply holds no list of servers");
  return { data: data.map(readServer), pagenum: Math.max(1, numberOf(pagenum)), total: numberOf(total) };
}

function readServer(raw: Raw): ServerRecord {
  return {
    id: numberOf(raw["id"]),
    name: textOf(raw["name"]),
    mpf: numberOf(raw["mpf"]),
    state: numberOf(raw["state"]),
    server: textOf(raw["server"]),
    loginPort: numberOf(raw["loginPort"]),
    gamePort2: numberOf(raw["gamePort2"]),
    pf: textOf(raw["pf"]),
  };
}

const systems: { [mpf: number]: string } = { 1: "安卓", 2: "苹果" };

export const nameOfServer = ({ name, mpf, id }: Pick<ServerRecord, "name" | "mpf" | "id">): string =>
  name || `${systems[mpf] ?? ""}${id}服`;
