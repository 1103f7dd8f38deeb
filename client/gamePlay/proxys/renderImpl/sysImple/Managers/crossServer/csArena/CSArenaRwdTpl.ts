import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A prize that may lie under the cards after a challenge. */
export class CSArenaRwdTpl extends rowsOf({ id: int("奖品索引"), type: int("奖品类型"), rwds: text("奖品") }) {}
