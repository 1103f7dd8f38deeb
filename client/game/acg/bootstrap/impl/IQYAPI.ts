import { buildSetting } from "#client/pf/buildSettings";
import type { Order } from "#client/pf/PfApi";
import { LoginInfo } from "../../login/business/LoginInfo";

/** Tells a video portal, in whose pages the game runs in a frame, what its player does. */
export class IQYAPI {
  static sendRecharge({ money, extra }: Order): void {
    const { appID: game_id, qid: user_id, sid: server_id } = LoginInfo;
    const values = { game_id, user_id, server_id, money, extra_param: extra ?? "" };
    const pairs = Object.entries(values).map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
    IQYAPI.send(pairs.join("&"));
  }

  static sendSelectSrv(): void {
    IQYAPI.count("server");
  }

  static sendCreateRole(): void {
    IQYAPI.count("role");
  }

  static sendEnterMap(): void {
    IQYAPI.count("start");
  }

  static sendCollect(): void {
    IQYAPI.send({ position: "game_collect", data: "show" });
  }

  static sendShare(): void {
    IQYAPI.send({ position: "game_share", data: "show" });
  }

  private static count(msg: string): void {
    IQYAPI.send({ type: "dataCount", msg });
  }

  /** The browser delivers it only to the page that is really around the game. */
  private static send(message: unknown): void {
    const origins = buildSetting("portalOrigins").split(",").filter(Boolean);
    for (const origin of origins) window.parent.postMessage(message, origin);
  }
}
