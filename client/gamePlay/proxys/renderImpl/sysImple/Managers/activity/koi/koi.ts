import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";

// What the lottery's screens share.

/** The lottery among the activities. */
export const KOI = 237;
export const rules = 1099;

const places = { for: 100, most: 6 } as const;

/** How many can win when so many numbers were sold, and how many more bring another place; 0 when all are open. */
export function placesFor(sold: number): { open: number; toNext: number } {
  const open = Math.min(Math.floor(sold / places.for) + 1, places.most);
  return { open, toNext: open === places.most ? 0 : places.for - (sold % places.for) };
}

export const mostPlaces = places.most;

/** Asks a service of the lottery; when it can't be reached, the player is told so. */
export function askService<Reply>(path: string, failure: string, take: (reply: Reply) => void): void {
  const tellFailure = (): void => SendMsgTools.message(failure);
  const { dataHost } = GameArgs;
  if (!dataHost) return tellFailure();
  const { appID: appid, sid: svrid, loginRole: name } = LoginInfo;
  const body = JSON.stringify({ appid, guid: String(world.data.OnlyId), svrid, name });
  void SimAPI.sendURLRequest(dataHost + path, body, "json", take, tellFailure, "post");
}
