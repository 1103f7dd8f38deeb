/*
 * Gives the shared result panel the effect, sound and guide of a defeat; the cards and all other
 * behaviour come from CSArenaRetPanel.
 */
import { create } from "#engine/create";
import { kfltjiesuanUI } from "#ui/kfltjiesuanUI";
import { single } from "../../Others/single";
import { EventSoundRes } from "../../sound/EventSoundRes";
import { CSArenaRetPanel } from "./CSArenaRetPanel";

/** A challenge was lost. */
export class CSArenaFailPanel extends CSArenaRetPanel {
  protected override readonly look = { effect: "1013", sound: EventSoundRes.FAILED, guide: 1300 };

  static readonly getMe = single(() => create(CSArenaFailPanel, kfltjiesuanUI));
}
