import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { tujianUI } from "#ui/tujianUI";
import { partsOf } from "../../Others/ListCell";
import type { Card } from "../cardBase/Card";
import { linkCards } from "../cardBase/rosterOrder";
import { popIn } from "../runtime/popIn";
import { CardCamp } from "../type/CardCamp";
import { CardLibraCell } from "./CardLibraCell";
import { entriesOf, showHero } from "./libraryHeroes";

/** What stands above and below the groups. */
const AROUND = 579;

interface Group {
  title: string;
  heroes: Card[];
}

/** The page of the library: the heroes of a camp in their groups. */
export class LibraryPage {
  /** Sections are made as camps need them, and serve all camps. */
  private readonly _sections: CardLibraCell[] = [];

  constructor(
    private readonly _ui: tujianUI,
    /** Asks for the heroes of another camp. */
    turned: () => void,
  ) {
    _ui.tabBelong.selectHandler = index => {
      if (index < 0) return;
      turned();
      popIn(this._sections.flatMap(({ cards, visible }) => (visible ? cards.cells : [])));
      _ui.pCards.scrollTo(0);
    };
  }

  /** Fits the page to its frame, and begins with the first camp. */
  open(height: number): void {
    const { _ui: ui } = this;
    ui.height = height;
    ui.pCards.height = height - AROUND;
    ui.tabBelong.selectedIndex = 0;
  }

  /** The next opening turns to the first camp anew. */
  close(): void {
    this._ui.tabBelong.selectedIndex = -1;
  }

  /** @param lastGroup later groups wait until there is a hero of the one before */
  show(lastGroup: number): void {
    const groups = groupsOf(CardCamp.campArr[this._ui.tabBelong.selectedIndex], lastGroup);
    for (const [index, { title, heroes }] of groups.entries()) this.section(index).show(title, heroes);
    for (const [index, section] of this._sections.entries()) section.visible = index < groups.length;
  }

  private section(index: number): CardLibraCell {
    return (this._sections[index] ??= this._ui.boxCard.addChild(create(CardLibraCell)));
  }

  /** Shows on which camps' tabs there is something to claim. */
  showDots(camps: ReadonlySet<number>): void {
    const { items } = this._ui.tabBelong;
    for (const [index, camp] of CardCamp.campArr.entries())
      partsOf<{ tip: Container }>(items[index]).tip.visible = camps.has(camp);
  }
}

/** The groups of a camp. Its heroes can be paged through, those with the most stars first. */
function groupsOf(camp: number, lastGroup: number): Group[] {
  const heroes = entriesOf(camp).map(entry => ({ entry, hero: showHero(entry) }));
  linkCards(heroes.map(({ hero }) => hero).sort((a, b) => b.Star - a.Star));
  const groups = new Map<number, Group>();
  for (const { entry, hero } of heroes.sort((a, b) => a.entry.group - b.entry.group || a.entry.order - b.entry.order)) {
    if (entry.group > lastGroup) continue;
    const group = groups.get(entry.group) ?? { title: entry.groupName, heroes: [] };
    group.heroes.push(hero);
    groups.set(entry.group, group);
  }
  return [...groups.values()];
}
