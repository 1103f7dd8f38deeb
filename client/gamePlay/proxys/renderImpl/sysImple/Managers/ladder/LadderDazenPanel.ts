/*
 * Shows who stands on the first three places of the ladder and lets the player vote for them. The
 * list of heroes is kept even while the panel is closed, and opening renders from it. New heroes
 * redraw everything, while votes redraw only the counts and buttons. Voting itself, and whether a
 * vote is left, belong to the `ladderManager`.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { kuafujingji1UI } from "#ui/kuafujingji1UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

const places = [0, 1, 2];

/** The picture of the title that belongs to a place. */
function titleOf(place: number): string {
  // Two steps: the place gives the id of a title, and the title its picture. If either row is
  // missing, the result is an empty name.
  const title = QueryTools.findTpl(place, "mydb_tiantititle_tbl")?.id ?? 0;
  return QueryTools.findTpl(title, "mydb_title_tbl")?.titleRes ?? "";
}

/** The hall of heroes: the first three of the ladder, for whom players vote. */
export class LadderDazenPanel extends ManagerBase<kuafujingji1UI> {
  protected override readonly keepsOthers = true;

  private _heroes: readonly netData.pbHeroInfo[] = [];

  static readonly getMe = single(() => create(LadderDazenPanel, kuafujingji1UI));

  showMe(heroes: readonly netData.pbHeroInfo[]): void {
    // Stored before opening, because `afterOpen` renders from this field.
    this._heroes = heroes;
    this.openMe();
  }

  /** Others stand there, or they have other votes. */
  refreshPanel(heroes = this._heroes): void {
    this._heroes = heroes;
    if (this.isOpen) this.render();
  }

  /** The player has voted, or has other votes left. */
  refreshInfo(answer?: netData.pbTianTiThumbRet): void {
    // Only the hero who was voted for is replaced, by a copy with the new count. Without an answer
    // the heroes stay the same, and just the buttons are brought up to date.
    this._heroes = this._heroes.map(hero =>
      answer && hero.display?.onlyId === answer.targetonlyid ? { ...hero, votes: answer.votetime } : hero,
    );
    if (this.isOpen) this.renderVotes();
  }

  override afterOpen(): void {
    this.render();
  }

  private heroOn(place: number): netData.pbHeroInfo | undefined {
    // Places count from 0 and are looked up by `therank`, so the order of the list doesn't matter
    // and a place may be empty.
    return this._heroes.find(({ therank }) => therank === place);
  }

  private render(): void {
    const { box0, box1, box2 } = this._ui;
    [box0, box1, box2].forEach((box, place) => {
      box.dataSource = { title: titleOf(place), hero: this.heroOn(place) };
    });
    this.renderVotes();
  }

  private get buttons(): Button[] {
    const { btnWorship0, btnWorship1, btnWorship2 } = this._ui;
    return [btnWorship0, btnWorship1, btnWorship2];
  }

  private renderVotes(): void {
    const { labWorship0, labWorship1, labWorship2 } = this._ui;
    const labels = [labWorship0, labWorship1, labWorship2];
    for (const place of places) {
      const hero = this.heroOn(place);
      labels[place].text = hero?.votes ?? 0;
      this.buttons[place].disabled = !hero || !SysRef.ladderManager.canVote;
    }
  }

  override mouse_click({ target }: ClickEvent): void {
    // A click elsewhere gives -1, which is no place of the hall.
    const hero = this.heroOn((this.buttons as Container[]).indexOf(target));
    if (hero?.display) SysRef.ladderManager.vote(hero.display.onlyId);
  }
}
