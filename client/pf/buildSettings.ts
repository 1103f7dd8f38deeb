import { GameArgs } from "#client/vudra/tools/GameArgs";

/** What the builds for the hosts set beside the game's other settings. Lists are parted by commas. */
interface BuildSettings {
  /** The ids of the rewarded videos, in the order of `AdPos`. */
  adUnits: string;
  /** Ad units of the players whose SDK says that it shows the videos of `adAppID2`. */
  adUnits2: string;
  adAppID2: string;
  /** The account of the customer service. */
  serviceQQ: string;
  /** The one application on the web that looks after the notch without `dealSA`. */
  safeAreaApp: string;
  /** The pages in which a video portal may show the game. */
  portalOrigins: string;
  /** Where a portal takes payments, without a path. */
  portalPayHost: string;
  /** Where the older order service lies at the platform's host. */
  orderFolder: string;
  /** The two applications whose players get rewards for recharging. */
  perkApps: string;
}

/** A setting of the build; empty where it has none. */
export const buildSetting = (name: keyof BuildSettings): string => String(GameArgs.args?.[name] ?? "");
