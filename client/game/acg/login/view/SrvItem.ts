import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Box } from "#engine/controls/Box";
import type { Button } from "#engine/controls/Button";
import type { Picture } from "#engine/Picture";
import { nameOfServer, type ServerRecord } from "../business/servers";
import { fitSize } from "./fitSize";

const NAME_SIZE = 26;
/** What the lamp takes of the button's width, and as much on the other side. */
const BESIDE_NAME = 140;

/** A server in the list: its state and its name. */
export class SrvItem extends Box<ServerRecord> {
  // bits of a server's state
  /** Runs smoothly, and is recommended. */
  static readonly REC = 1;
  static readonly HOT = 2;
  static readonly MAINTAIN = 4;
  static readonly OFF = 8;

  static getSrvName(server: ServerRecord): string {
    return nameOfServer(server);
  }

  /** The picture that shows a server's state. */
  static getSrvStateRes({ state }: ServerRecord): string {
    if (state & SrvItem.OFF) return getFullResUrl("uiAtlasClip", "denglu", "art_fu4.png");
    if (state & SrvItem.MAINTAIN) return getFullResUrl("uiAtlasClip", "denglu", "art_fu3.png");
    if (state & SrvItem.REC) return getFullResUrl("uiAtlasClip", "denglu", "art_fu1.png");
    return getFullResUrl("uiAtlasClip", "denglu", "art_fu2.png");
  }

  protected override showData(server?: ServerRecord): void {
    if (!server) return;
    this.getChildByName<Picture>("imgState")!.skin = SrvItem.getSrvStateRes(server);
    const button = this.getChildByName<Button>("btnName")!;
    button.label = SrvItem.getSrvName(server);
    button.labelSize = fitSize(button.label, button.width - BESIDE_NAME, NAME_SIZE);
  }
}
