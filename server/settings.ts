import { join } from "node:path";

/** What can be set from outside when the local world starts. */
export interface Settings {
  /** 0 takes any free port. */
  port: number;
  /** The file that keeps accounts and players. */
  data: string;
  /** The number by which a client shows that it belongs to this world; its page gets the same one. */
  checkCode: number;
  /** Lets everyone in under any account name, without a login. Only for automated tests. */
  internal: boolean;
  /**
   * The channel that the page names; by default one without a platform, on which the game has accounts of its own. One
   * that the client has no adapter for, such as "OPEN", stands for a platform that offers everything: sharing, following,
   * live streams. There the page's address names the account, `?username=...`, and the world has to be `internal`.
   */
  channel: string;
  /** Accounts that may run the developers' commands; "*" for everybody. */
  developers: readonly string[];
  /** Milliseconds between two heartbeats. Pages whose time flies need more of them. */
  beat: number;
}

/** Channels with accounts of the game's own: nobody can tell there whether a player has shared or followed something. */
const ownChannels: readonly string[] = ["TELMARO", "TELMARO_TEST"];

export const hasPlatform = ({ channel }: Settings): boolean => !ownChannels.includes(channel);

export const root = join(import.meta.dirname, "..");

export const defaults: Settings = {
  port: 8080,
  data: join(root, "data/world.db"),
  checkCode: 33,
  internal: false,
  channel: "TELMARO",
  developers: [],
  beat: 20_000,
};

export function readSettings(env: NodeJS.ProcessEnv): Settings {
  const port = Number(env.PORT || defaults.port);
  if (!Number.isInteger(port) || port < 0 || port > 65_535)
    throw new Error(`PORT is ${env.PORT}; set it to a number up to 65535`);
  return {
    port,
    data: env.DATA || defaults.data,
    checkCode: Number(env.CHECK_CODE || defaults.checkCode),
    internal: env.INTERNAL === "1",
    channel: env.CHANNEL || defaults.channel,
    developers: env.DEVELOPERS?.split(",") ?? defaults.developers,
    beat: defaults.beat,
  };
}
