/*
 * Gives the rows of the chapter rules a class.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { gemChapter } from "#client/gamePlay/rules/gemDungeon";

export class GemChapterTpl extends rowsOf(gemChapter) {}
