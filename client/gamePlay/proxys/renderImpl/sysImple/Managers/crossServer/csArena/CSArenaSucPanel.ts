/*
 * Supplies the effect, sound and guide with which the shared result panel presents a win; opening,
 * cards and closing are all inherited from that panel.
 */
import { create } from "#engine/create";
import { kfltjiesuan1UI } from "#ui/kfltjiesuan1UI";
import { single } from "../../Others/single";
import { EventSoundRes } from "../../sound/EventSoundRes";
import { CSArenaRetPanel } from "./CSArenaRetPanel";

/** A challenge was won. */
export class CSArenaSucPanel extends CSArenaRetPanel {
  protected override readonly look = { effect: "1012", sound: EventSoundRes.SUCCESS, guide: 1301 };

  static readonly getMe = single(() => create(CSArenaSucPanel, kfltjiesuan1UI));
}
