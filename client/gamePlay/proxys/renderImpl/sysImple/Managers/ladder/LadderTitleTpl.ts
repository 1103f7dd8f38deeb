import { int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** The title of a place: those of the ladder from 0, those of the arena between servers from 100. */
export class LadderTitleTpl extends rowsOf({ rank: int("名次"), id: int("称号") }) {}
