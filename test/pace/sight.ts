/*
 * Reads from the running game what a player could notice or tap, and gives it as plain data with
 * places in page pixels. The function given to evaluate runs inside the browser, so it can't reach
 * variables of this module, and its imports are types only. It first gathers the visible nodes,
 * then picks dots, buttons and the quest from them, keeping those that a tap would reach. While
 * there is no stage, or when anything throws, the result is undefined.
 */
import type { ACGRender } from "#client/game/acg/render/ACGRender";
import type { Container } from "#engine/Container";
import type { LittleFairy } from "#sys/Managers/guide/LittleFairy";
import type { SysRef } from "#sys/SysRef";
import type { Page } from "#test/kit/browser";

/** Something that can be tapped, by its place on the page. */
export interface Target {
  name: string;
  text: string;
  x: number;
  y: number;
}

/** What catches a newcomer's eye. */
export interface Sight {
  /** Where the hand of the guide points. */
  hand?: Target;
  /** What has a red dot. */
  dots: Target[];
  buttons: Target[];
  /** The quest that the town shows. */
  quest?: Target;
  /** A battle is on the screen. */
  fights: boolean;
  /** The player is to give himself a name. */
  namesHimself: boolean;
}

/** Looks at the page; nothing while it loads. */
export const look = (page: Page): Promise<Sight | undefined> =>
  page
    .evaluate((): Sight | undefined => {
      // Classes are looked up by their full names at run time; before the page has a registry,
      // this gives undefined.
      const find = <Class>(name: string) => globalThis.classes?.(name) as unknown as Class | undefined;
      const stage = find<typeof ACGRender>("game.acg.render.ACGRender")?.displayMaster?.getGameStage().getStage();
      if (!stage) return undefined;
      const managers = "gamePlay.proxys.renderImpl.sysImple";
      // From stage units to page pixels: with a stage 750 wide in a window of 375, the factor is
      // 0.5 and x 300 becomes 150.
      const scale = innerWidth / stage.width;

      const seen: Container[] = [];
      for (const open = [stage as Container]; open.length; ) {
        const node = open.pop()!;
        // Skipping a hidden node skips all that is below it, since its children are pushed only
        // after this check.
        if (!node.visible || node.alpha === 0) continue;
        seen.push(node);
        open.push(...node.children);
      }
      const textOf = (node: Container): string => {
        const own = ["text", "label", "html"].map(name => Reflect.get(node, name));
        // An empty own text counts as found but is falsy, so the search goes on among the visible
        // children, depth first.
        const text = own.find(value => typeof value === "string" || typeof value === "number");
        return text
          ? String(text)
          : (node.children
              .filter(({ visible }) => visible)
              .map(textOf)
              .find(Boolean) ?? "");
      };
      const describe = (node: Container): Target => {
        const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
        const name = `${node.name || node.parent?.name || "?"}`;
        return { name, text: textOf(node).slice(0, 20), x: x * scale, y: y * scale };
      };
      // A node is free when a hit test at its middle finds something related to it, inside or
      // around it; a window lying over it would be hit instead. The test takes stage units, so
      // nothing is scaled here.
      const isFree = (node: Container): boolean => {
        const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
        const hit = stage.hitTest(x, y);
        return Boolean(hit && hit !== stage && (node.contains(hit) || hit.contains(node)));
      };
      const named = (pattern: RegExp): Container[] =>
        seen.filter(node => pattern.test(node.name ?? "") && isFree(node));

      const sysRef = find<typeof SysRef>(`${managers}.SysRef`);
      const guide = sysRef?.guideManager?.curGuide;
      const fairy = find<typeof LittleFairy>(`${managers}.Managers.guide.LittleFairy`)?.getMe();
      // When the fairy isn't on the stage, the hand is taken to be in the middle, a little above
      // half the height.
      const at = fairy?.onStage ? fairy.localToGlobal({ x: 0, y: 0 }) : { x: stage.width / 2, y: 0.45 * stage.height };
      const field = sysRef?.combatChlgManager?.curField;
      return {
        hand: guide?.curProg?.waitingOper
          ? { name: `guide ${guide.guideID}`, text: "", x: at.x * scale, y: at.y * scale }
          : undefined,
        dots: seen
          .filter(node => String(Reflect.get(node, "skin")).includes("img_tip") && node.parent && isFree(node.parent))
          .map(node => describe(node.parent!)),
        buttons: named(/^(btn|imgClose|imgReturn|boxHuntTreasure)/).map(describe),
        quest: named(/^boxTask$/).map(box => {
          // The description inside the box is preferred to the first text found in it, and isn't
          // cut to 20 characters.
          const task = seen.find(node => node.name === "labDesc" && box.contains(node));
          return { ...describe(box), text: textOf(task ?? box) };
        })[0],
        fights: Boolean(field?.isOpen && field.combating),
        namesHimself: seen.some(({ name }) => name === "inputName"),
      };
    })
    .catch(() => undefined);
