import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import type { LastingEffect } from "../Others/LastingEffect";
import { EventSoundRes } from "../sound/EventSoundRes";

/** Victory or defeat, with its effect, its sound and its banner. The panel tells what it has brought. */
export function announceEnd(hasWon: boolean, effect: LastingEffect, place: Container, banner: Picture): void {
  SendMsgTools.dropGains();
  effect.play(place, hasWon ? "1012" : "1013", "texiao", "loop");
  SysRef.soundCtrl.playEffectSound(hasWon ? EventSoundRes.SUCCESS : EventSoundRes.FAILED);
  banner.skin = getFullResUrl("uiCommon", hasWon ? "bg_shengli.png" : "bg_shibai.png");
}

/** The badges of two tiers slide in when the fight has led from one to the other. */
export function slideIn(...badges: Container[]): void {
  for (const badge of badges) {
    Tween.completeAll(badge);
    Tween.from(badge, { x: 117 }, 600);
  }
}
